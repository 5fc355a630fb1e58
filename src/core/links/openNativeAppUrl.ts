import { openURL } from 'expo-linking';

/** Hands a link to whichever app takes it; when none does, nothing happens. */
export async function openNativeAppUrl(url: string): Promise<void> {
  await openURL(url).catch(() => undefined);
}
