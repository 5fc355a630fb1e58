import { File, UploadTask, UploadType } from 'expo-file-system';
import { toByteCount } from '@/media-services/offline/toByteCount';

export type LocalUploadTask = {
  cancel: () => void;
  /** Resolves with any answer, also a refusal. Rejects if there was none, and after `cancel`. */
  result: Promise<{ status: number }>;
};

/**
 * Sends a file to a signed address. The phone reads it piece by piece while it sends, so a large file needs no memory.
 * The address alone gives the right to send: the account's token must not go there.
 */
export function uploadLocalFile(
  uri: string,
  address: string,
  mimeType: string,
  onProgress: (bytesSent: number, totalBytes: number) => void,
): LocalUploadTask {
  const task = new UploadTask(new File(uri), address, {
    headers: { 'Content-Type': mimeType },
    httpMethod: 'PUT',
    mimeType,
    onProgress: ({ bytesSent, totalBytes }) => onProgress(toByteCount(bytesSent), toByteCount(totalBytes)),
    sessionType: 'background',
    uploadType: UploadType.BINARY_CONTENT,
  });
  return { cancel: () => task.cancel(), result: task.uploadAsync() };
}
