import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { usePlayerOverlayPresence } from '@/playback/player/usePlayer';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import { getYoutubeMiniVideoHeight } from '@/ui/layout/miniPlayerLayout';
import { getShellOverlayContentInset } from '@/ui/layout/shellBars';
import {
  isShellChromeHiddenNavigationState,
  playerOverlayRouteIsInsideTabs,
  type RouteTree,
} from '@/ui/layout/shellRoutes';
import { ContentOverlayInsetsProvider, useInsetsOrNone } from '@/ui/screenInsets';

/**
 * Tells a page how much of it the tab bar and the player cover while it is in front. Behind another page it keeps that
 * space: a page that was scrolled to its end would otherwise get shorter, and come back at another place.
 */
export function PageInset({ route, children }: { route: RouteTree['routes'][number]; children: ReactNode }) {
  const inset = useShellInset(playerOverlayRouteIsInsideTabs(route.name));
  const isChromeHidden = isShellChromeHiddenNavigationState({ routes: [route] });
  return <ContentOverlayInsetsProvider bottom={isChromeHidden ? 0 : inset}>{children}</ContentOverlayInsetsProvider>;
}

/** The height at the window's bottom that the tab bar and the player cover. */
export function useShellInset(isInsideTabs: boolean): number {
  const { navigationPlacement } = useLayoutEnvironment();
  const player = useVisiblePlayers();
  return getShellOverlayContentInset(
    isInsideTabs && navigationPlacement === 'bottom',
    player.isEpisodeVisible,
    useMiniVideoHeight(player),
    navigationPlacement === 'floating',
  );
}

/** The height of the video above the mini player; 0 while the player is inside an episode's page. */
function useMiniVideoHeight(player: ReturnType<typeof useVisiblePlayers>): number {
  const { width } = useWindowDimensions();
  const { navigationPlacement, windowClass } = useLayoutEnvironment();
  const sideInsets = useInsetsOrNone();
  if (!player.isMiniVideoVisible || player.isDocked) return 0;
  const options = { navigation: navigationPlacement, sideInsets };
  return getYoutubeMiniVideoHeight(width, player.isClipReviewVisible, windowClass, options);
}

/** Which parts of the player are visible. */
export function useVisiblePlayers() {
  const { clipReviewVisible, episodePlayerVisible } = usePlayerOverlayPresence();
  const { docked } = usePlayerDock();
  return {
    isEpisodeVisible: episodePlayerVisible,
    isClipReviewVisible: clipReviewVisible,
    /** The full player covers the app. */
    isOpen: usePlayerSurface('playerOpen'),
    isMiniVideoVisible: usePlayerSurface('youtubeMiniVideoVisible'),
    /** The player is inside an episode's page and covers nothing. */
    isDocked: docked,
  };
}
