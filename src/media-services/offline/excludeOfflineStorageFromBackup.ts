/** Called before downloads are written. Does nothing here: the Android app has no backups. */
export const excludeOfflineStorageFromBackup = async (): Promise<true> => true;
