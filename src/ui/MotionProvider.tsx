import { createContext, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';
import { AccessibilityInfo } from 'react-native';
import { ReducedMotionConfig, ReduceMotion, useReducedMotion } from 'react-native-reanimated';

export const MotionContext = createContext({ reduceMotion: false });

/** Follows the phone's reduced-motion setting while the app runs. */
export function MotionProvider({ children }: { children: ReactNode }) {
  const [reduceMotion, setReduceMotion] = useState(false);
  const wasReducedAtStart = useReducedMotion();

  useEffect(() => {
    let isMounted = true;
    AccessibilityInfo.isReduceMotionEnabled().then(
      (isReduced) => {
        if (isMounted) setReduceMotion(isReduced);
      },
      () => {},
    );
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setReduceMotion);
    return () => {
      isMounted = false;
      subscription.remove();
    };
  }, []);

  const value = useMemo(() => ({ reduceMotion }), [reduceMotion]);
  return (
    <MotionContext value={value}>
      {/* The animation library reads the setting only once, at the start. So it always animates, and our flag decides. */}
      {wasReducedAtStart && <ReducedMotionConfig mode={ReduceMotion.Never} />}
      {children}
    </MotionContext>
  );
}

export function useAppMotion() {
  return useContext(MotionContext);
}

export function getStackAnimation(reduceMotion: boolean) {
  return reduceMotion ? 'none' : 'slide_from_right';
}
