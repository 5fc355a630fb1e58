import { BlurTargetView } from 'expo-blur';
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { CoverableView } from '@/platform/CoverableView';
import { usePlayerOverlayPresence } from '@/playback/player/usePlayer';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import { getYoutubeMiniVideoHeight } from '@/ui/layout/miniPlayerLayout';
import { getPlayerOverlayBottom, getShellOverlayContentInset } from '@/ui/layout/shellBars';
import {
  isShellChromeHiddenNavigationState,
  playerOverlayNavigationStateIsInsideTabs,
  type RouteTree,
} from '@/ui/layout/shellRoutes';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { AfterFirstScreen } from '@/ui/rendering/AfterFirstScreen';
import { ContentOverlayInsetsProvider, useInsetsOrNone } from '@/ui/screenInsets';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ToastPlacement } from '@/ui/toast/ToastPlacement';
import { BottomNavigationBackground } from './BottomTabBar';
import { FloatingTabBar } from './FloatingTabBar';
import { PlayerOverlays } from './PlayerOverlays';

type AppShellProps = {
  /** The state of the app stack. */
  state: RouteTree;
  leadsToTabs: boolean | null;
  setLeadsToTabs: (leadsToTabs: boolean) => void;
  children: ReactNode;
};

/** Draws the tab bar and the player over the app stack, and tells the pages how much space they cover. */
export function AppShell({ state, leadsToTabs, setLeadsToTabs, children }: AppShellProps) {
  const blurTarget = useRef<View>(null);
  const { navigationPlacement, verticalBarEdge } = useLayoutEnvironment();
  const player = useVisiblePlayers();
  const isChromeHidden = isShellChromeHiddenNavigationState(state);
  const isStateInsideTabs = !isChromeHidden && playerOverlayNavigationStateIsInsideTabs(state);
  const insideTabs = !isChromeHidden && navigationPlacement === 'bottom' && (leadsToTabs ?? isStateInsideTabs);

  const settle = useEffectEvent(() => setLeadsToTabs(isStateInsideTabs));
  const isAppInFront = useIsFocused();
  // When the player appears, or a modal page above the app closes, the last transition no longer counts: use the page
  // in front.
  useEffect(() => {
    if (!isAppInFront || !(player.isEpisodeVisible || player.isClipReviewVisible)) return;
    const frame = requestAnimationFrame(() => settle());
    return () => cancelAnimationFrame(frame);
  }, [isAppInFront, player.isEpisodeVisible, player.isClipReviewVisible]);

  const miniVideoHeight = useMiniVideoHeight(player);
  const overlayInset = isChromeHidden
    ? 0
    : getShellOverlayContentInset(
        insideTabs,
        player.isEpisodeVisible,
        miniVideoHeight,
        navigationPlacement === 'floating',
      );

  return (
    <ContentOverlayInsetsProvider bottom={overlayInset}>
      <ToastPlacement bottom={overlayInset} />
      <CoverableView isCovered={player.isOpen && !isChromeHidden} style={styles.fill}>
        <BlurTargetView ref={blurTarget} style={styles.fill}>
          {children}
        </BlurTargetView>
        {!insideTabs && navigationPlacement === 'bottom' && overlayInset > 0 && <BelowMiniPlayer />}
        {!isChromeHidden && navigationPlacement !== 'bottom' && (
          <FloatingTabBar blurTarget={blurTarget} verticalBarEdge={verticalBarEdge} />
        )}
      </CoverableView>
      {!isChromeHidden && (
        <AfterFirstScreen>
          <PlayerOverlays blurTarget={blurTarget} insideTabs={insideTabs} />
        </AfterFirstScreen>
      )}
      <OverlayHost />
    </ContentOverlayInsetsProvider>
  );
}

/** Without the tab bar, half a line of text would show between the mini player and the window's edge. */
function BelowMiniPlayer() {
  const { colors } = useAppTheme();
  const { bottom } = useInsetsOrNone();
  return (
    <View style={[styles.belowMiniPlayer, { height: getPlayerOverlayBottom(bottom, false) }]}>
      <BottomNavigationBackground color={colors.background} />
    </View>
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
function useVisiblePlayers() {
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

const styles = StyleSheet.create({
  belowMiniPlayer: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  fill: { flex: 1 },
});
