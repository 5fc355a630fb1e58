/*
 * Builds the stack that holds the tabs and the content pages, and puts AppShell around it. The
 * stack's layout hands its navigation state to the shell, while the screen listeners record in
 * leadsToTabs where the current transition is heading. That state lives here because the listeners
 * write it and the shell both reads and corrects it. Each page is wrapped, from the outside in, by
 * a surface, an inset and a page frame.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PlayerDockProvider } from '@/navigation/PlayerDockProvider';
import { Stack } from '@/platform/Stack';
import { usePortraitLockOptions } from '@/ui/layout/environment';
import { playerOverlayNavigationStateIsInsideTabs, playerOverlayRouteIsInsideTabs } from '@/ui/layout/shellRoutes';
import { getStackAnimation, useAppMotion } from '@/ui/MotionProvider';
import { StackScreenSurface } from '@/ui/StackScreenSurface';
import { PAGES_WITH_HEADER } from './appStackScreens';
import { AppShell } from './AppShell';
import { withoutDoubleTaps } from './oneAppStack';
import { PageFrame } from './PageFrame';
import { PageInset } from './shellInset';
import { StackHeader } from './StackHeader';

/** The app below the modal pages: the tabs, and every content page over them. */
export function AppShellLayout() {
  return (
    <PlayerDockProvider>
      <AppShellStack />
    </PlayerDockProvider>
  );
}

function AppShellStack() {
  const { reduceMotion } = useAppMotion();
  const portraitLock = usePortraitLockOptions();
  /** Whether the last transition led to the tabs. The player starts to move with the page, not after it. */
  const [leadsToTabs, setLeadsToTabs] = useState<boolean | null>(null);
  return (
    <Stack
      layout={({ children, state }) => (
        <AppShell leadsToTabs={leadsToTabs} setLeadsToTabs={setLeadsToTabs} state={state}>
          {children}
        </AppShell>
      )}
      screenLayout={({ children, navigation, route }) => (
        <StackScreenSurface navigation={navigation} route={route}>
          <PageInset route={route}>
            <PageFrame>{children}</PageFrame>
          </PageInset>
        </StackScreenSurface>
      )}
      screenListeners={({ navigation, route }) => ({
        transitionStart: ({ data }) => {
          // An event with closing set belongs to the page that is leaving. Its route name would
          // report the place being left, not the destination, so it is ignored.
          if (!data.closing) setLeadsToTabs(playerOverlayRouteIsInsideTabs(route.name));
        },
        // A swipe back that is let go may already have reported the page below as the destination.
        // The page on top stays in the state, so reading the state restores the right value.
        gestureCancel: () => setLeadsToTabs(playerOverlayNavigationStateIsInsideTabs(navigation.getState())),
      })}
      screenOptions={{
        ...portraitLock,
        animation: getStackAnimation(reduceMotion),
        contentStyle: styles.transparent,
        fullScreenGestureEnabled: false,
        // Takes effect only on screens whose own options turn headerShown on, since it is off by
        // default here.
        header: ({ back }) => <StackHeader canGoBack={Boolean(back)} isOverGlass />,
        headerShown: false,
        headerTransparent: true,
        title: '',
      }}
      UNSTABLE_router={withoutDoubleTaps as never}
    >
      {PAGES_WITH_HEADER.map(({ name, options }) => (
        <Stack.Screen key={name} name={name} options={options} />
      ))}
    </Stack>
  );
}

const styles = StyleSheet.create({ transparent: { backgroundColor: 'transparent' } });
