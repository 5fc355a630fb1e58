import { openBrowserAsync as openWindow } from 'expo-web-browser';
import { toSitePage } from './web/sitePage';

export { maybeCompleteAuthSession, openAuthSessionAsync } from 'expo-web-browser';

export const openBrowserAsync = (address: string) => openWindow(toSitePage(address));
