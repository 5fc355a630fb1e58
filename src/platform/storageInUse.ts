/** In a browser, only one tab can open the database. The message is shown to the listener. */
export class StorageInUseError extends Error {
  override name = 'StorageInUseError';
  constructor() {
    super('Sonivex is already open in another tab. Close it there, then try again here.');
  }
}
