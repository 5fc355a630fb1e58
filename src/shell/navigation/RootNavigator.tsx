/*
 * Sets up the outermost navigator, in which the whole app stack is the single screen "(root)" and
 * the modal pages open above it. The app's colours are passed on to the navigation theme, the
 * status bar and the system background. Effects that concern navigation as a whole also run here:
 * incoming links, the back key, and closing a swiped row when the page changes.
 */
import { StatusBar } from 'expo-status-bar';
import * as SystemUI from 'expo-system-ui';
import { useNavigationContainerRef, useRouter } from 'expo-router';
import { DarkTheme, DefaultTheme, ThemeProvider, type Theme } from 'expo-router/react-navigation';
import { useEffect, useMemo } from 'react';
import { subscribeBackKey } from '@/platform/backKey';
import { getStackAnimation, useAppMotion } from '@/ui/MotionProvider';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { usePortraitLockOptions } from '@/ui/layout/environment';
import { closeOpenSwipeableRow } from '@/ui/rows/openSwipeableRow';
import { ContentOverlayInsetsProvider } from '@/ui/screenInsets';
import type { ThemeColors } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useVisibleLinks } from '../links/useVisibleLinks';
import { LegacyCookieCleanup } from '../start/LegacyCookieCleanup';
import { PageFrame } from './PageFrame';
import { RootStack } from './RootStack';
import { StackHeader } from './StackHeader';

/** Pages that open above the app stack. Each draws a sheet of its own, and the app stays visible behind it. */
const MODAL_PAGES = [
  'sign-in',
  'signin',
  'you',
  'settings',
  'settings/general',
  'settings/notifications',
  'settings/developer',
  'settings/android-auto',
  'account',
  'connections',
  'help',
  'about',
  'diagnostics',
  'home-customize',
  'episodes/[id]/chat',
  'lists/new',
  'lists/[id]/edit',
  'clip-review',
];

/**
 * Replaces the stack's defaults, which would give a modal page an opaque background, a transition
 * and a header. The background must stay transparent or the app behind the sheet disappears.
 */
const TRANSPARENT_MODAL = {
  presentation: 'transparentModal',
  animation: 'none',
  gestureEnabled: false,
  headerShown: false,
  contentStyle: { backgroundColor: 'transparent' },
} as const;

/**
 * The base theme supplies what is not set here, such as the fonts. Its colours are replaced as a
 * whole, so a colour left out would be missing and not inherited.
 */
function createNavigationTheme(colors: ThemeColors, isDark: boolean): Theme {
  const base = isDark ? DarkTheme : DefaultTheme;
  return {
    ...base,
    dark: isDark,
    colors: {
      background: colors.background,
      border: colors.border,
      card: colors.card,
      notification: colors.accent,
      primary: colors.accent,
      text: colors.foreground,
    },
  };
}

/**
 * The "(root)" screen gets a dialog provider but no page frame. A page that fails in the app stack
 * is therefore caught by its own frame, and the tabs and the player around it remain.
 */
export function RootNavigator() {
  const { colors, isDark } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const portraitLock = usePortraitLockOptions();
  const router = useRouter();
  const container = useNavigationContainerRef();
  // Keeps the same theme object until the colours or the mode change. A new object on each render
  // would make every reader of the theme context render again.
  const navigationTheme = useMemo(() => createNavigationTheme(colors, isDark), [colors, isDark]);

  useVisibleLinks();
  useEffect(() => {
    // The key identifies one opened page, so two episodes on the same route still count as
    // different pages. Before there is a current route, it is undefined.
    const getPage = () => (container.getCurrentRoute() as { key: string } | undefined)?.key;
    let page = getPage();
    return container.addListener('state', () => {
      // The state also changes when the page in front stays, for example when only its parameters
      // change. Comparing keys leaves a swiped row open in that case.
      const next = getPage();
      if (next !== page) closeOpenSwipeableRow();
      page = next;
    });
  }, [container]);
  // The check keeps the key from sending a back action that no navigator could handle. What the
  // subscription returns serves as the effect's cleanup.
  useEffect(() => subscribeBackKey(() => router.canGoBack() && router.back()), [router]);
  // The system's background lies outside the React views, so it has to be set again whenever the
  // theme's colour changes. A failure is ignored, since it affects only that colour.
  useEffect(() => {
    SystemUI.setBackgroundColorAsync(colors.background).catch(() => undefined);
  }, [colors.background]);

  return (
    <ThemeProvider value={navigationTheme}>
      <ContentOverlayInsetsProvider bottom={0}>
        <LegacyCookieCleanup />
        <StatusBar style={isDark ? 'light' : 'dark'} />
        <RootStack
          // The pages of the app stack have frames of their own.
          screenLayout={({ children, route }) =>
            route.name === '(root)' ? (
              <ConfirmDialogProvider>{children}</ConfirmDialogProvider>
            ) : (
              <PageFrame>{children}</PageFrame>
            )
          }
          screenOptions={{
            ...portraitLock,
            animation: getStackAnimation(reduceMotion),
            contentStyle: { backgroundColor: colors.background },
            fullScreenGestureEnabled: false,
            // The "(root)" screen and the modal pages declared below all turn the header off, so
            // it is not drawn on them.
            header: ({ back }) => <StackHeader canGoBack={Boolean(back)} />,
            headerTransparent: true,
          }}
        >
          <RootStack.Screen name="(root)" options={{ headerShown: false }} />
          {MODAL_PAGES.map((name) => (
            <RootStack.Screen key={name} name={name} options={TRANSPARENT_MODAL} />
          ))}
        </RootStack>
      </ContentOverlayInsetsProvider>
    </ThemeProvider>
  );
}
