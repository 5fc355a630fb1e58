/*
 * Fetches an episode's transcript or one translation and keeps it as a JSON file among the app's
 * documents. An answer without data ends in an error before anything is written. Otherwise
 * `storeText` replaces the file and reports its path and size.
 */
import type { ServiceClient } from '@/core/client/typedClient';
import type { LanguageValue } from '@/core/client/records/common';
import type { OfflineTextFile } from './offlineRecords';
import { DownloadFailure, toDownloadFailure } from './downloadFailure';
import { replaceDocumentFile, resolveDocumentFile } from './offlineFiles';
import { getOfflineTextPath, getOfflineTranslationPath } from './offlinePaths';

type StoredText = { path: string; size: number };

/** Summary and transcript. */
export async function downloadTranscript(
  apiClient: ServiceClient,
  episodeId: string,
  token: string | null,
): Promise<StoredText> {
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/transcripts', {
    params: { path: { episodeId }, query: { token, unzip: true } },
  });
  if (!data) throw new DownloadFailure('downloads.errors.textUnavailable');
  return storeText(getOfflineTextPath(episodeId), data);
}

export async function downloadTranslation(
  apiClient: ServiceClient,
  episodeId: string,
  lang: LanguageValue,
): Promise<StoredText> {
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/translations/{lang}', {
    params: { path: { episodeId, lang }, query: { unzip: true } },
  });
  if (!data) throw new Error(`${lang} translation is unavailable`);
  return storeText(getOfflineTranslationPath(episodeId, lang), data);
}

async function storeText(path: string, text: OfflineTextFile): Promise<StoredText> {
  try {
    await replaceDocumentFile(path, (file) => file.write(JSON.stringify(text)));
  } catch (cause) {
    throw toDownloadFailure(cause);
  }
  // Measured after writing, so it is the file's size in bytes, not the length of the string.
  return { path, size: resolveDocumentFile(path).size };
}
