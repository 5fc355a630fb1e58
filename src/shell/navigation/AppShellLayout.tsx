import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Stack } from '@/platform/Stack';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { useMainNavigationPlacement, usePortraitLockOptions } from '@/ui/layout/environment';
import { getShellOverlayContentInset } from '@/ui/layout/shellBars';
import {
  isShellChromeHiddenNavigationState,
  playerOverlayNavigationStateIsInsideTabs,
  type NavigationState,
} from '@/ui/layout/shellRoutes';
import { getStackAnimation, useAppMotion } from '@/ui/MotionProvider';
import { ContentOverlayInsetsProvider } from '@/ui/screenInsets';
import { StackScreenSurface } from '@/ui/StackScreenSurface';
import { ToastPlacement } from '@/ui/toast/ToastPlacement';
import { APP_STACK_SCREENS } from './appStackScreens';
import { StackHeader } from './StackHeader';

/** The app below the modal pages: the tabs, every content page over them, and the chrome that belongs to no page. */
export function AppShellLayout() {
  const { reduceMotion } = useAppMotion();
  const portraitLock = usePortraitLockOptions();
  return (
    <Stack
      layout={({ children, state }) => <AppShell state={state as NavigationState}>{children}</AppShell>}
      screenLayout={({ children, navigation, route }) => (
        <StackScreenSurface navigation={navigation} route={route}>
          <ConfirmDialogProvider>{children}</ConfirmDialogProvider>
        </StackScreenSurface>
      )}
      screenOptions={{
        ...portraitLock,
        animation: getStackAnimation(reduceMotion),
        contentStyle: styles.transparent,
        fullScreenGestureEnabled: false,
        header: ({ back }) => <StackHeader canGoBack={Boolean(back)} />,
        headerTransparent: true,
      }}
    >
      {APP_STACK_SCREENS.map(({ name, ...options }) => (
        <Stack.Screen key={name} name={name} options={options} />
      ))}
    </Stack>
  );
}

function AppShell({ children, state }: { children: React.ReactNode; state: NavigationState }) {
  const blurTarget = useRef<View>(null);
  const placement = useMainNavigationPlacement();
  const isChromeHidden = isShellChromeHiddenNavigationState(state);
  const isInsideTabs = !isChromeHidden && placement === 'bottom' && playerOverlayNavigationStateIsInsideTabs(state);
  const overlayInset = isChromeHidden
    ? 0
    : getShellOverlayContentInset(isInsideTabs, false, false, 0, placement === 'floating');

  return (
    <ContentOverlayInsetsProvider bottom={overlayInset}>
      <ToastPlacement bottom={overlayInset} />
      <View ref={blurTarget} style={styles.fill}>
        {children}
      </View>
    </ContentOverlayInsetsProvider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, transparent: { backgroundColor: 'transparent' } });
