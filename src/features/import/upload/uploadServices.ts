import { createAccountClient } from '@/core/client/accountClient';
import { systemClock } from '@/core/clock';
import { openAudioPlayer } from '@/platform/audio';
import { discardLocalFile, pickLocalFile } from '../localFiles';
import { readAudioDuration } from './audioDuration';
import type { UploadServices } from './audioUpload';
import { createUploadCalls } from './uploadCalls';
import { PICKED_AUDIO_TYPES } from './uploadFile';
import { uploadLocalFile } from './uploadLocalFile';

/** What an upload needs of the phone, and of the service in the name of this account. */
export const createUploadServices = (userId: string): UploadServices => ({
  pickFile: () => pickLocalFile(PICKED_AUDIO_TYPES),
  readDuration: (uri) => readAudioDuration(uri, { clock: systemClock, openPlayer: openAudioPlayer }),
  discardCopy: discardLocalFile,
  sendFile: ({ uri, mimeType }, uploadUrl, onProgress) => uploadLocalFile(uri, uploadUrl, mimeType, onProgress),
  ...createUploadCalls(createAccountClient(userId), systemClock),
});
