import type { FileSharingOptions } from './share';

/** A browser's share sheet can't be driven by a test: what was shared is kept where one can read it. */
const shared: object[] = [];
Object.assign(globalThis, { __shared: shared });

export async function shareText(message: string, title?: string): Promise<void> {
  shared.push({ message, title });
}

export async function shareFile(uri: string, options: FileSharingOptions = {}): Promise<void> {
  shared.push({ uri, ...options });
}

export const canShareFiles = async (): Promise<boolean> => true;
