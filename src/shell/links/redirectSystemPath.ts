import { Linking } from 'react-native';
import { answerWithin } from '@/core/answerWithin';
import { systemClock } from '@/core/clock';
import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';

const APP_SCHEME = /^(?!https?:)[a-z][a-z\d+.-]*:\/*/i;
const FIRST_LINK_MS = 3000;

type SystemPath = { initial: boolean; path: string };

/**
 * Turns a link into a path within the app. If the router got the whole address, it would decode the query twice. Null
 * makes the router ignore the link: an open sign-in session of the in-app browser waits for it, or it is no address.
 */
export function redirectSystemPath({ initial, path }: SystemPath): string | null | Promise<string> {
  if (initial) return readFirstLink().then((link) => toAppPath(link ?? path) ?? '/');
  return isPendingOAuthRedirect(path) ? null : toAppPath(path);
}

/** Null for an invalid web address: the router would throw and end the app. Any app on the phone can send one. */
const toAppPath = (link: string) => (/^https?:/i.test(link) && !isUrl(link) ? null : link.replace(APP_SCHEME, '/'));

function isUrl(address: string): boolean {
  try {
    return Boolean(new URL(address));
  } catch {
    return false;
  }
}

/**
 * The link that opens the screens. If the player or the car has kept the script running, the phone knows the link only
 * once the screens are in front. The router waits 150 ms for it and would then open Home.
 */
const readFirstLink = () => answerWithin(systemClock, FIRST_LINK_MS, () => Linking.getInitialURL()).catch(() => null);
