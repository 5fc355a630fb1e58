import { HeaderShownContext } from 'expo-router/react-navigation';
import { createContext, useCallback, useContext, useEffect, useRef, useState, type ReactNode } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import type { Size } from './layout/length';
import { useAppTheme } from './ThemeProvider';

const LIFT_MS = 1000;

type TransitionEvent = { data: { closing: boolean } };
type StackScreenNavigation = {
  addListener: (type: 'transitionStart' | 'transitionEnd', listener: (event: TransitionEvent) => void) => () => void;
  getState: () => { routes: readonly { key: string }[] };
};

type StackScreenSurfaceProps = { navigation: StackScreenNavigation; route: { key: string }; children: ReactNode };

const LiftContext = createContext<(() => void) | null>(null);

/** Lifts the current screen before another one slides over it. Null outside a stack screen. */
export function useLiftStackScreen(): (() => void) | null {
  return useContext(LiftContext);
}

/** Android's screens slide as plain sheets; a platform that rounds its screens gives their radius here. */
function getScreenCornerRadius(_screen: Size): number {
  return 0;
}

/** The background of every screen in a stack. It is "lifted" while another screen slides over it or away from it. */
export function StackScreenSurface({ navigation, route, children }: StackScreenSurfaceProps) {
  const { colors } = useAppTheme();
  const { isLifted, lift } = useLift(navigation, route.key);
  const hasStackHeader = useContext(HeaderShownContext);
  const borderRadius = isLifted ? getScreenCornerRadius(Dimensions.get('screen')) : 0;
  return (
    <View style={styles.fill}>
      <View
        style={[
          styles.fill,
          { backgroundColor: colors.background },
          hasStackHeader && styles.readAfterHeader,
          borderRadius > 0 && { borderRadius, overflow: 'hidden' },
        ]}
      >
        <LiftContext value={lift}>{children}</LiftContext>
      </View>
    </View>
  );
}

export function useLift(navigation: StackScreenNavigation, routeKey: string) {
  const [isLifted, setIsLifted] = useState(false);
  const isHeld = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const lift = useCallback(() => {
    setIsLifted(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setIsLifted(isHeld.current), LIFT_MS);
  }, []);

  useEffect(() => {
    const unsubscribeStart = navigation.addListener('transitionStart', ({ data }) => {
      const { routes } = navigation.getState();
      const position = routes.findIndex(({ key }) => key === routeKey);
      const isCovered = position >= 0 && position < routes.length - 1;
      if (!data.closing || !isCovered) return;
      isHeld.current = true;
      setIsLifted(true);
    });
    const unsubscribeEnd = navigation.addListener('transitionEnd', ({ data }) => {
      if (data.closing) return;
      isHeld.current = false;
      clearTimeout(timer.current);
      setIsLifted(false);
    });
    return () => {
      unsubscribeStart();
      unsubscribeEnd();
      clearTimeout(timer.current);
    };
  }, [navigation, routeKey]);

  return { isLifted, lift };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** The stack's own header can't have `readFirst`. So the page moves aside by that pixel. */
  readAfterHeader: { paddingLeft: StyleSheet.hairlineWidth },
});
