/*
 * Lays out what surrounds the app stack: the pages as a blur target, the tab bar of wider windows,
 * the player surfaces and the overlay host. One derived flag, insideTabs, decides both the inset
 * that pages and toasts keep free at the bottom and the place of the player. It follows the last
 * reported transition, or the navigation state if there is none. On routes with hidden chrome the
 * inset is 0, and neither the floating tab bar nor the player is rendered.
 */
import { BlurTargetView } from 'expo-blur';
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CoverableView } from '@/platform/CoverableView';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import { getPlayerOverlayBottom } from '@/ui/layout/shellBars';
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
import { useShellInset, useVisiblePlayers } from './shellInset';

type AppShellProps = {
  /** The state of the app stack. */
  state: RouteTree;
  /**
   * Null as long as no transition has reported a destination; the navigation state then decides.
   */
  leadsToTabs: boolean | null;
  setLeadsToTabs: (leadsToTabs: boolean) => void;
  children: ReactNode;
};

/** Draws the tab bar and the player over the app stack. */
export function AppShell({ state, leadsToTabs, setLeadsToTabs, children }: AppShellProps) {
  // Wraps only the pages. The tab bar and the player receive this ref and lie outside the view, so
  // they never become part of what they blur.
  const blurTarget = useRef<View>(null);
  const { navigationPlacement, verticalBarEdge } = useLayoutEnvironment();
  const player = useVisiblePlayers();
  const isChromeHidden = isShellChromeHiddenNavigationState(state);
  const isStateInsideTabs = !isChromeHidden && playerOverlayNavigationStateIsInsideTabs(state);
  // The fallback applies to null only, so a false from a transition wins over a state that is
  // inside the tabs. With leadsToTabs false and isStateInsideTabs true, the result is false.
  const insideTabs = !isChromeHidden && navigationPlacement === 'bottom' && (leadsToTabs ?? isStateInsideTabs);

  // An effect event reads isStateInsideTabs from the latest render. As a dependency of the effect
  // below, that value would overrule the transition at each change of page.
  const settle = useEffectEvent(() => setLeadsToTabs(isStateInsideTabs));
  const isAppInFront = useIsFocused();
  // When the player appears, or a modal page above the app closes, the last transition no longer counts: use the page
  // in front.
  useEffect(() => {
    if (!isAppInFront || !(player.isEpisodeVisible || player.isClipReviewVisible)) return;
    // The frame's delay lets a render that is already under way finish before the state is read.
    // If a dependency changes first, the cleanup cancels the frame.
    const frame = requestAnimationFrame(() => settle());
    return () => cancelAnimationFrame(frame);
  }, [isAppInFront, player.isEpisodeVisible, player.isClipReviewVisible]);

  const shellInset = useShellInset(insideTabs);
  // The hook above has to run on every render, so the case of hidden chrome is applied to its
  // result instead of skipping the call.
  const overlayInset = isChromeHidden ? 0 : shellInset;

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
  // The strip reaches up to where the player stands outside the tabs, hence the false that is
  // passed for its height.
  const { bottom } = useInsetsOrNone();
  return (
    <View style={[styles.belowMiniPlayer, { height: getPlayerOverlayBottom(bottom, false) }]}>
      <BottomNavigationBackground color={colors.background} />
    </View>
  );
}

const styles = StyleSheet.create({
  belowMiniPlayer: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  fill: { flex: 1 },
});
