import { createAccountClient } from '@/core/client/accountClient';
import { systemClock } from '@/core/clock';
import { openAudioPlayer } from '@/platform/audio';
import { getDocumentAsync } from '@/platform/documentPicker';
import { discardLocalFile, getLocalFileSize } from '../localFiles';
import { readAudioDuration } from './audioDuration';
import type { UploadServices } from './audioUpload';
import { createUploadCalls } from './uploadCalls';
import { PICKED_AUDIO_TYPES, type PickedFile } from './uploadFile';
import { uploadLocalFile } from './uploadLocalFile';

/** What an upload needs of the phone, and of the service in the name of this account. */
export const createUploadServices = (userId: string): UploadServices => ({
  pickFile,
  readDuration: (uri) => readAudioDuration(uri, { clock: systemClock, openPlayer: openAudioPlayer }),
  discardCopy: discardLocalFile,
  sendFile: ({ uri, mimeType }, uploadUrl, onProgress) => uploadLocalFile(uri, uploadUrl, mimeType, onProgress),
  ...createUploadCalls(createAccountClient(userId), systemClock),
});

async function pickFile(): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync({ copyToCacheDirectory: true, multiple: false, type: PICKED_AUDIO_TYPES });
  const picked = assets?.[0];
  return picked ? { ...picked, size: picked.size ?? getLocalFileSize(picked.uri) } : null;
}
