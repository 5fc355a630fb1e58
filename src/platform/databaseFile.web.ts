import { deleteDatabaseAsync } from 'expo-sqlite';

/** A browser's engine can't rename its files. */
export const setDatabaseFileAside = (name: string): Promise<void> => deleteDatabaseAsync(name);
