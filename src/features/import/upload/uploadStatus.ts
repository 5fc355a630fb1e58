import type { TFunction } from 'i18next';
import { formatPlaybackTime } from '@/playback/playbackItem';
import type { AudioUploadState } from './audioUpload';

const BYTES_PER_MB = 1024 * 1024;

/** What the form says about the file, or about the files that it takes. */
export function getUploadStatus(t: TFunction, state: AudioUploadState): string {
  switch (state.step) {
    case 'failed':
      return t(`upload.errors.${state.error}`);
    case 'empty':
      return t('upload.fileRules');
    case 'metadata':
      return t('upload.readingMetadata');
    case 'uploading':
      return t('upload.uploadProgress', { progress: Math.round(state.progress * 100) });
    case 'uploaded':
      return t('upload.ready', {
        duration: formatPlaybackTime(state.stored.duration),
        size: `${(state.file.size / BYTES_PER_MB).toFixed(1)} MB`,
      });
  }
}
