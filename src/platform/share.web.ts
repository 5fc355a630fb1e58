// Headless Chromium has no share sheet: what was shared is kept where a test can read it.
const shared: object[] = ((globalThis as any).__shared ??= []);
export async function shareText(message: string, title?: string) {
  shared.push({ message, title });
}
export async function shareFile(uri: string, options: { mimeType?: string; dialogTitle?: string } = {}) {
  shared.push({ uri, ...options });
}
export const canShareFiles = async () => true;
