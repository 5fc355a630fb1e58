import type { FileSharingOptions } from './share';
import { browserUrl } from './web/fileStore';

/** Everything that was shared. For tests, which can't see the share sheet. */
const shared: object[] = [];
Object.assign(globalThis, { __shared: shared });

/** Opens the browser's share sheet if it has one. */
export async function shareText(message: string, title?: string): Promise<void> {
  shared.push({ message, title });
  // Rejects when the listener closes the sheet, which is no failure.
  await navigator.share?.({ text: message, title }).catch(() => {});
}

/** Saves the file as a download of the browser. */
export async function shareFile(uri: string, options: FileSharingOptions = {}): Promise<void> {
  shared.push({ uri, ...options });
  const link = document.createElement('a');
  link.href = browserUrl(uri);
  link.download = decodeURIComponent(uri.slice(uri.lastIndexOf('/') + 1));
  link.click();
}

export const canShareFiles = async (): Promise<boolean> => true;
