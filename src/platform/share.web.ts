import type { FileSharingOptions } from './share';
import { browserUrl } from './web/fileStore';

/** What was shared so far, for tests: they can't look into a share sheet. */
const shared: object[] = [];
Object.assign(globalThis, { __shared: shared });

/** The browser's own share sheet, where it has one. */
export async function shareText(message: string, title?: string): Promise<void> {
  shared.push({ message, title });
  // Rejects when the sheet is closed again, which is no failure.
  await navigator.share?.({ text: message, title }).catch(() => {});
}

/** Saves the file among the browser's downloads. */
export async function shareFile(uri: string, options: FileSharingOptions = {}): Promise<void> {
  shared.push({ uri, ...options });
  const link = document.createElement('a');
  link.href = browserUrl(uri);
  link.download = decodeURIComponent(uri.slice(uri.lastIndexOf('/') + 1));
  link.click();
}

export const canShareFiles = async (): Promise<boolean> => true;
