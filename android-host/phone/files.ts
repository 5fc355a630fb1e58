import { existsSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import FileSystem, { getInfoAsync, phone } from '../../test/expoFileSystemNative';

/** A file that another app hands over. Some apps send it through a pipe, whose size nobody knows before its end. */
export type OfferedDocument = { name: string; mimeType: string; content: string | Uint8Array; isPipe?: boolean };

/** The phone's file picker, with what the listener will pick in it. */
export const filePicker = {
  choice: null as OfferedDocument | null,
  /** Whether the other app still has the picked document. */
  hasDocument: () => Object.values(phone.documents).every(existsSync),
};

function getDocumentAsync() {
  const { choice } = filePicker;
  if (!choice) return { canceled: true, assets: null };
  const { content, isPipe, mimeType, name } = choice;
  const uri = `content://documents/${encodeURIComponent(name)}`;
  phone.documents[uri] = join(mkdtempSync(join(tmpdir(), 'documents-')), name);
  writeFileSync(phone.documents[uri], content);
  return { canceled: false, assets: [{ lastModified: 0, mimeType, name, size: isPipe ? null : content.length, uri }] };
}

export const fileStubs = { FileSystem, ExponentFileSystem: { getInfoAsync }, ExpoDocumentPicker: { getDocumentAsync } };
