import { useFonts } from 'expo-font';
import type { ErrorBoundaryProps } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { useEffect, type ReactNode } from 'react';
import { DeviceEventEmitter, Keyboard, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { QueryClientProvider } from '@tanstack/react-query';
import { bindQueryFocusManager, queryClient } from '@/core/client/queryClient';
import { setDamagedDatabaseAside } from '@/core/database/appDatabase';
import { AppDatabaseProvider } from '@/core/database/AppDatabaseProvider';
import { DamagedDatabaseError } from '@/core/database/damagedDatabase';
import { LanguageProvider } from '@/core/language/LanguageProvider';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { StorageInUseError } from '@/platform/storageInUse';
import { MediaRuntimeBoundary } from '@/runtime/MediaRuntimeBoundary';
import { startMediaRuntime, stopMediaRuntime } from '@/runtime/mediaRuntimeHost';
import { mediaRuntimeReady } from '@/runtime/ready';
import { interFaces } from '@/ui/fonts';
import { KeyboardShortcutsProvider } from '@/ui/keyboard/KeyboardShortcutsProvider';
import { MotionProvider } from '@/ui/MotionProvider';
import { AfterFirstScreen } from '@/ui/rendering/AfterFirstScreen';
import { SheetLayer } from '@/ui/sheet/NativeSheet';
import { ThemeProvider } from '@/ui/ThemeProvider';
import { AppNotices, AppServices, NextScreenPreparation } from './AppServices';
import { KeyboardShortcutsHelp } from './keyboard/KeyboardShortcutsHelp';
import { RootNavigator } from './navigation/RootNavigator';
import { AuthReadyBoundary, SPLASH_FADE } from './start/AuthReadyBoundary';
import { initializeCrashReporting, recordCrash } from './start/crashReporting';
import { LayoutEnvironmentProvider } from './start/LayoutEnvironmentProvider';
import { forgetReplies } from './start/PageErrorBoundary';
import { RootErrorScreen } from './start/RootErrorScreen';

SplashScreen.preventAutoHideAsync().catch(() => undefined);
SplashScreen.setOptions(SPLASH_FADE);

/**
 * The root of all screens. The splash screen stays until fonts, database, language, media root and account are ready.
 * They load side by side.
 */
export function RootLayout() {
  const [areFontsLoaded, fontError] = useFonts(interFaces);

  useEffect(() => {
    // Android closes the keyboard with the screens and tells nobody. In new screens it would still count as visible.
    if (Keyboard.isVisible()) DeviceEventEmitter.emit('keyboardDidHide');
    startMediaRuntime();
    initializeCrashReporting().catch((error) => noteFailure('start: crash reports', error));
    return bindQueryFocusManager();
  }, []);

  // If the fonts can't be loaded, the app uses the phone's own font.
  const canShowText = areFontsLoaded || fontError !== null;
  return (
    <WindowProviders>
      <DataProviders>{canShowText && <App />}</DataProviders>
    </WindowProviders>
  );
}

function App() {
  return (
    <MediaRuntimeBoundary>
      <AuthReadyBoundary>
        <AppServices>
          <RootNavigator />
          <KeyboardShortcutsHelp />
          <AfterFirstScreen>
            <AppNotices />
          </AfterFirstScreen>
          <AfterFirstScreen>
            <NextScreenPreparation />
          </AfterFirstScreen>
        </AppServices>
      </AuthReadyBoundary>
    </MediaRuntimeBoundary>
  );
}

function WindowProviders({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>
        <LayoutEnvironmentProvider>
          <MotionProvider>{children}</MotionProvider>
        </LayoutEnvironmentProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

function DataProviders({ children }: { children: ReactNode }) {
  return (
    <QueryClientProvider client={queryClient}>
      <AppDatabaseProvider>
        <LanguageProvider>
          <ThemeProvider>
            <KeyboardShortcutsProvider>
              <SheetLayer>{children}</SheetLayer>
            </KeyboardShortcutsProvider>
          </ThemeProvider>
        </LanguageProvider>
      </AppDatabaseProvider>
    </QueryClientProvider>
  );
}

/** Takes the place of the whole app when a screen, or the media root behind it, has crashed. */
export function ErrorBoundary({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => {
    // The app may have crashed before anything hid the splash screen.
    SplashScreen.hideAsync().catch(() => undefined);
    recordCrash(error).catch(() => undefined);
  }, [error]);

  const startAnew = async () => {
    const isDatabaseDamaged = error instanceof DamagedDatabaseError;
    if (isDatabaseDamaged) await setDamagedDatabaseAside();
    // After the crash of a screen the media root still runs. It must not stop, so that the episode plays on.
    if (isDatabaseDamaged || mediaRuntimeReady.getState().error) stopMediaRuntime();
    forgetReplies();
    await retry();
  };
  return <RootErrorScreen description={describeCrash(error)} retry={startAnew} />;
}

function describeCrash(error: Error): string {
  if (error instanceof StorageInUseError) return error.message;
  return i18n.t(
    error instanceof DamagedDatabaseError ? 'common.damagedDatabaseDescription' : 'common.unexpectedErrorDescription',
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
