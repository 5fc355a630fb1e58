import { getDocumentAsync } from 'expo-document-picker';
import type { PickedDocument } from './documentPicker';
import { putFile, toUri } from './web/fileStore';

export async function pickDocument(type: string[]): Promise<PickedDocument | null> {
  // Without `base64: false`, the whole file would become a text in memory.
  const { assets } = await getDocumentAsync({ base64: false, type });
  const picked = assets?.[0];
  if (!picked) return null;
  const path = `/cache/picked-${crypto.randomUUID()}`;
  const { file, mimeType, name, size } = picked;
  return { copy: () => putFile(path, file!), mimeType, name, size, uri: toUri(path) };
}
