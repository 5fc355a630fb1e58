import { BlurTargetView } from 'expo-blur';
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, type View } from 'react-native';
import { CoverableView } from '@/platform/CoverableView';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import { getYoutubeMiniVideoHeight } from '@/ui/layout/miniPlayerLayout';
import { getShellOverlayContentInset } from '@/ui/layout/shellBars';
import {
  isShellChromeHiddenNavigationState,
  playerOverlayNavigationStateIsInsideTabs,
  type NavigationState,
} from '@/ui/layout/shellRoutes';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { ContentOverlayInsetsProvider, useInsetsOrNone } from '@/ui/screenInsets';
import { ToastPlacement } from '@/ui/toast/ToastPlacement';
import { FloatingTabBar } from './FloatingTabBar';
import { PlayerOverlays } from './PlayerOverlays';
import { usePlayerPresence } from './usePlayerPresence';

type AppShellProps = {
  /** Of the app stack. */
  state: NavigationState;
  leadsToTabs: boolean | null;
  setLeadsToTabs: (leadsToTabs: boolean) => void;
  children: ReactNode;
};

/** Draws over the app stack what belongs to no page of it, and tells the pages how much that covers. */
export function AppShell({ state, leadsToTabs, setLeadsToTabs, children }: AppShellProps) {
  const blurTarget = useRef<View>(null);
  const { navigationPlacement, verticalBarEdge } = useLayoutEnvironment();
  const player = usePlayerPresence();
  const isChromeHidden = isShellChromeHiddenNavigationState(state);
  const isStateInsideTabs = !isChromeHidden && playerOverlayNavigationStateIsInsideTabs(state);
  const insideTabs = !isChromeHidden && navigationPlacement === 'bottom' && (leadsToTabs ?? isStateInsideTabs);

  const settle = useEffectEvent(() => setLeadsToTabs(isStateInsideTabs));
  const isAppInFront = useIsFocused();
  // A player that appears, and an app that comes out from under a modal page, begin where the app stands.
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
        player.isClipReviewVisible,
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
        {!isChromeHidden && navigationPlacement !== 'bottom' && (
          <FloatingTabBar blurTarget={blurTarget} verticalBarEdge={verticalBarEdge} />
        )}
      </CoverableView>
      {!isChromeHidden && <PlayerOverlays blurTarget={blurTarget} insideTabs={insideTabs} />}
      <OverlayHost />
    </ContentOverlayInsetsProvider>
  );
}

/** The video above the mini player; none while the player stands inside an episode's page. */
function useMiniVideoHeight(player: ReturnType<typeof usePlayerPresence>): number {
  const { width } = useWindowDimensions();
  const { navigationPlacement, windowClass } = useLayoutEnvironment();
  const sideInsets = useInsetsOrNone();
  if (!player.isMiniVideoVisible || player.isDocked) return 0;
  const options = { navigation: navigationPlacement, sideInsets };
  return getYoutubeMiniVideoHeight(width, player.isClipReviewVisible, windowClass, options);
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
