import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useLastNotices } from '@/features/discovery/home/lastNotices';
import { useAppMotion } from '@/ui/MotionProvider';

export const SPLASH_FADE = { duration: 280, fade: true };

/**
 * Shows the app once it is known who is signed in, and what the last start left for the first page: so that page is drawn
 * once, in its place. The splash screen fades after the first frame is drawn.
 */
export function AuthReadyBoundary({ children }: { children: ReactNode }) {
  const { initialized } = useAuth();
  const { hasReadFirstPage } = useSettings();
  const [lastNotices] = useLastNotices();
  const { reduceMotion } = useAppMotion();
  const isSplashHidden = useRef(false);
  const [hasStarted, setStarted] = useState(false);
  // Another account reads its first page later. The app stays then.
  if (!hasStarted && initialized && hasReadFirstPage && lastNotices) setStarted(true);

  useEffect(() => {
    if (!hasStarted || isSplashHidden.current) return;
    isSplashHidden.current = true;
    SplashScreen.setOptions(reduceMotion ? { duration: 0, fade: false } : SPLASH_FADE);
    SplashScreen.hideAsync().catch(() => undefined);
  }, [hasStarted, reduceMotion]);

  return hasStarted ? children : null;
}
