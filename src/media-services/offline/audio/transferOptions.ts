import type { TransferOptions } from '@/platform/downloads';
import type { ActiveDownload, DownloadContext } from '../downloadContext';
import { mediaRequestOptions } from '../mediaRequestOptions';
import { followProgress } from './audioProgress';
import { waitForRecording } from './recordingVersion';

/** `getActive` is called only once the transfer runs: its record is made with these options. */
export const createTransferOptions = (context: DownloadContext, getActive: () => ActiveDownload): TransferOptions => ({
  ...mediaRequestOptions(),
  onProgress: (progress) => followProgress(context, getActive(), progress),
  canGoOn: () => waitForRecording(getActive()),
});
