import { addEventListener } from 'expo-linking';
import { useEffect } from 'react';
import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';

/** The router opens the page of each link. This closes what would cover it. */
export function useVisibleLinks(): void {
  const { closePlayerAndQueue } = usePlayerOverlay();
  useEffect(() => {
    const subscription = addEventListener('url', ({ url }) => {
      if (!isPendingOAuthRedirect(url)) closePlayerAndQueue();
    });
    return () => subscription.remove();
  }, [closePlayerAndQueue]);
}
