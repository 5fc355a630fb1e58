import { clearInitialURL, getInitialURL, getLinkingURL } from 'expo-linking';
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
  // The router itself waits only 150 ms for the first link, and would then open Home.
  if (initial)
    return answerWithin(systemClock, FIRST_LINK_MS, takeFirstLink).then(
      (link) => (link && toAppPath(link)) || '/',
      () => '/',
    );
  clearInitialURL(); // otherwise this link would also open the next screens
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
 * The tapped link that opens the screens; null if there is none. Each tap gives its link once, also if the screens are
 * built anew. `getInitialURL` would give it again each time, but it waits until the screens are in front: if the player
 * or the car has kept the script running, the phone knows the link no earlier.
 */
async function takeFirstLink(): Promise<string | null> {
  await getInitialURL();
  const link = getLinkingURL();
  clearInitialURL();
  return link;
}
