import type { UploadEpisode } from '@/core/client/records/imports';
import type { PickedFile } from '../localFiles';

/** 500 MB. A file of exactly this size is accepted. */
export const MAX_UPLOAD_BYTES = 500 * 1024 * 1024;

type Extension = UploadEpisode['audioType'];

const mimeTypes: Record<Extension, string> = { m4a: 'audio/mp4', mp3: 'audio/mpeg', wav: 'audio/wav' };
const isSupported = (extension: string): extension is Extension => Object.hasOwn(mimeTypes, extension);

/** What the phone's file picker may show. Some phones know WAV files only as "audio/x-wav". */
export const PICKED_AUDIO_TYPES = ['audio/mpeg', 'audio/wav', 'audio/x-wav', 'audio/mp4', 'audio/x-m4a'];

/** An audio file that may be uploaded. */
export type UploadAudioFile = PickedFile & { extension: Extension; mimeType: string };

/** Throws an error whose message is the key of the text that says why: see `getUploadErrorKey`. */
export function prepareUploadAudioFile({ mimeType, size, ...file }: PickedFile): UploadAudioFile {
  const { name } = file;
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase();
  if (!isSupported(extension)) throw new Error('unsupported-file');
  if (!Number.isFinite(size) || size <= 0) throw new Error('invalid-size');
  if (size > MAX_UPLOAD_BYTES) throw new Error('file-too-large');
  const isAudioType = mimeType?.startsWith('audio/') === true;
  return { extension, mimeType: isAudioType ? mimeType : mimeTypes[extension], size, ...file };
}

/** The title that an upload begins with: the file's name without its extension. */
export function getUploadTitle(fileName: string): string {
  return (
    fileName
      .replace(/\.[^.]+$/, '')
      .replaceAll('_', ' ')
      .trim() || 'Untitled audio'
  );
}

const fileErrors = ['unsupported-file', 'invalid-size', 'file-too-large'] as const;
/** The keys of the texts in "upload.errors". */
export type UploadErrorKey = (typeof fileErrors)[number] | 'metadata-failed' | 'upload-failed';

export function getUploadErrorKey(failure: unknown): UploadErrorKey {
  const message = failure instanceof Error ? failure.message : '';
  const fileError = fileErrors.find((key) => key === message);
  return fileError ?? (message.startsWith('metadata') ? 'metadata-failed' : 'upload-failed');
}
