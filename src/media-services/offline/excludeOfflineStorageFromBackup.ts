/** Asked before downloads are written, for systems that copy documents into backups. Android's are off for this app. */
export const excludeOfflineStorageFromBackup = async (): Promise<true> => true;
