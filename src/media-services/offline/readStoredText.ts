import { parseJson, readStringProperty } from '@/core/content/readProperty';
import { resolveDocumentFile } from './offlineFiles';
import type { OfflineTextFile } from './offlineRecords';

/** The text or translation that a download keeps at `path`. Rejects if the file is gone or damaged. */
export async function readStoredText(path: string): Promise<Pick<OfflineTextFile, 'summary' | 'text'>> {
  const content = parseJson(await resolveDocumentFile(path).text());
  const summary = readStringProperty(content, 'summary');
  const text = readStringProperty(content, 'text');
  if (summary === null || text === null) throw new Error('The stored text is damaged');
  return { summary, text };
}
