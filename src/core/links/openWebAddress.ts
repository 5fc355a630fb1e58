import { openURL } from 'expo-linking';
import { readWebAddress } from './webAddress';

/** Opens a page in the browser; throws when the address leads to none, or no browser can be had. */
export async function openWebAddress(address: string | null | undefined): Promise<void> {
  const page = readWebAddress(address);
  if (!page) throw new Error('Not the address of a web page');
  await openURL(page);
}
