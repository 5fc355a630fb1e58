import type { TFunction } from 'i18next';
import { getLanguageLabel } from '@/core/language/languageLabel';
import type { DownloadProgress } from '@/media-services/offline/offlineRecords';

/** Null unless the audio is under way and its size is known. */
export function getAudioPercent(progress: DownloadProgress | null): number | null {
  if (progress?.asset !== 'audio' || progress.totalBytes <= 0) return null;
  return Math.min(100, Math.floor((progress.bytesWritten / progress.totalBytes) * 100));
}

export function describeDownloadStage(progress: DownloadProgress | null, t: TFunction): string {
  const item = describeItem(progress, t);
  const { itemCount, itemIndex } = progress ?? {};
  if (itemIndex === undefined || itemCount === undefined) return item;
  return t('downloads.itemProgress', { count: itemCount, index: itemIndex, item });
}

function describeItem(progress: DownloadProgress | null, t: TFunction): string {
  switch (progress?.asset) {
    case 'text':
      return t('downloads.downloadingText');
    case 'translation':
      return t('downloads.downloadingTranslation', { language: getLanguageLabel(progress.language ?? '') });
    case 'audio':
      return t(getAudioPercent(progress) === 100 ? 'downloads.saving' : 'downloads.downloadingAudio');
    case 'saving':
      return t('downloads.saving');
    default:
      return t('downloads.preparing');
  }
}
