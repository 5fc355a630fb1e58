import { File } from 'expo-file-system';
import { pickDocument, type PickedDocument } from '@/platform/documentPicker';
import { decodeWesternText, isWesternXml } from './westernText';

/** A file that the listener has picked. Call `copy` before reading it at `uri`, and `discardLocalFile` afterwards. */
export type PickedFile = PickedDocument & { size: number };

/** Gives null if the listener picks nothing. */
export async function pickLocalFile(types: string[]): Promise<PickedFile | null> {
  const picked = await pickDocument(types);
  if (!picked) return null;
  // Some apps don't know the size of what they hand over, or say 0.
  if (!picked.size) await picked.copy();
  return { ...picked, size: picked.size || getLocalFileSize(picked.uri) };
}

/** Bytes of a file on this device, such as the copy that the document picker made. */
const getLocalFileSize = (uri: string): number => new File(uri).size;

/** The text of a file. An XML file says in its first line if it isn't UTF-8. */
export async function readLocalFileText(uri: string): Promise<string> {
  const file = new File(uri);
  const text = await file.text();
  return isWesternXml(text) ? decodeWesternText(await file.bytes()) : text;
}

/** Deletes a picked copy once it was used. If that fails, the phone empties its cache itself. */
export function discardLocalFile(uri: string): void {
  try {
    new File(uri).delete();
  } catch {
    // It is gone already, or the phone removes it later.
  }
}
