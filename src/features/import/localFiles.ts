import { File } from 'expo-file-system';

/** Bytes of a file on this device, such as the copy that the document picker made. */
export const getLocalFileSize = (uri: string): number => new File(uri).size;

export const readLocalFileText = (uri: string): Promise<string> => new File(uri).text();

/** Deletes a picked copy once it was used. If that fails, the phone empties its cache itself. */
export function discardLocalFile(uri: string): void {
  try {
    new File(uri).delete();
  } catch {
    // It is gone already, or the phone removes it later.
  }
}
