import { File } from 'expo-file-system';
import { defaultDatabaseDirectory } from 'expo-sqlite';

/** Renames a damaged database, so that a new one is created. No connection may be open. */
export async function setDatabaseFileAside(name: string): Promise<void> {
  const directory = `file://${defaultDatabaseDirectory}`;
  new File(directory, name).moveSync(new File(directory, `damaged-${name}`), { overwrite: true });
}
