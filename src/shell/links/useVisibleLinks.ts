import { useEffect } from 'react';
import { Linking } from 'react-native';
import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';

/** Closes the player and the queue when a link arrives, since they would cover the page that it opens. */
export function useVisibleLinks(): void {
  const { closePlayerAndQueue } = usePlayerOverlay();
  useEffect(() => {
    // Expo's own listener also reports every message of a frame in a browser, such as YouTube's.
    const subscription = Linking.addEventListener('url', ({ url }) => {
      if (!isPendingOAuthRedirect(url)) closePlayerAndQueue();
    });
    return () => subscription.remove();
  }, [closePlayerAndQueue]);
}
