import { noteFailure } from '@/core/noteFailure';
import { openURL } from 'expo-linking';

/** Opens a link in the app that takes it. When no app does, nothing happens. */
export async function openNativeAppUrl(url: string): Promise<void> {
  await openURL(url).catch((error) => noteFailure('open a link', error));
}
