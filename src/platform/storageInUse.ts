/** A browser lets only one page hold the app's database. The message is for the listener. */
export class StorageInUseError extends Error {
  override name = 'StorageInUseError';
  constructor() {
    super('Sonivex is already open in another tab. Close it there, then try again here.');
  }
}
