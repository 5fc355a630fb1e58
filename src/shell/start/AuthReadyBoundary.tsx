import * as SplashScreen from 'expo-splash-screen';
import { useEffect, useRef, type ReactNode } from 'react';
import { useAuth } from '@/core/session/AuthProvider';
import { useAppMotion } from '@/ui/MotionProvider';

export const SPLASH_FADE = { duration: 280, fade: true };

/** Shows the app once it is known who is signed in. The splash screen fades after the first frame is drawn. */
export function AuthReadyBoundary({ children }: { children: ReactNode }) {
  const { initialized } = useAuth();
  const { reduceMotion } = useAppMotion();
  const isSplashHidden = useRef(false);

  useEffect(() => {
    if (!initialized || isSplashHidden.current) return;
    isSplashHidden.current = true;
    SplashScreen.setOptions(reduceMotion ? { duration: 0, fade: false } : SPLASH_FADE);
    SplashScreen.hideAsync().catch(() => undefined);
  }, [initialized, reduceMotion]);

  return initialized ? children : null;
}
