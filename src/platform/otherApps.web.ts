/*
 * Opens addresses once `toSitePage` has converted them; a request for Android settings always
 * rejects.
 */
import { openURL } from 'expo-linking';
import { toSitePage } from './web/sitePage';

export const openInOtherApp = (address: string) => openURL(toSitePage(address));

export async function openAndroidSettings(): Promise<void> {
  throw new Error('A browser has no settings of Android');
}
