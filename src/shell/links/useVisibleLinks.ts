import { useEffect } from 'react';
import { Linking } from 'react-native';
import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';

/** The router opens the page of each link. This closes what would cover it. */
export function useVisibleLinks(): void {
  const { closePlayerAndQueue } = usePlayerOverlay();
  useEffect(() => {
    // Not Expo's: in a browser that one hears every message of a frame, such as YouTube's.
    const subscription = Linking.addEventListener('url', ({ url }) => {
      if (!isPendingOAuthRedirect(url)) closePlayerAndQueue();
    });
    return () => subscription.remove();
  }, [closePlayerAndQueue]);
}
