import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { InlineNotice } from '../InlineNotice';
import { appLayers, elevations } from '../layers';
import { NO_INSETS, useWindowSafeAreaInsets } from '../layout/environment';
import { useAppMotion } from '../MotionProvider';
import { spacing } from '../theme';

export const TOAST_FADE = 200;
const RISE = 16;

type ToastHostProps = { bottom: number; message: string; visible: boolean };

/** Draws the toast. The provider announces its text, so screen readers ignore the box. */
export function ToastHost({ bottom, message, visible }: ToastHostProps) {
  const insets = useWindowSafeAreaInsets() ?? NO_INSETS;
  const { reduceMotion } = useAppMotion();
  const progress = useSharedValue(0);

  useEffect(() => {
    progress.set(withTiming(visible ? 1 : 0, { duration: TOAST_FADE, easing: Easing.out(Easing.cubic) }));
  }, [progress, visible]);

  const fade = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: reduceMotion ? 0 : (1 - progress.get()) * RISE }],
  }));

  return (
    <View style={styles.layer}>
      <Animated.View
        aria-hidden
        style={[
          styles.box,
          {
            bottom: bottom > 0 ? insets.bottom + bottom + spacing.xs : Math.max(insets.bottom, spacing.md),
            left: insets.left + spacing.md,
            right: insets.right + spacing.md,
          },
          fade,
        ]}
        testID="toast"
      >
        <InlineNotice accessibilityLiveRegion="none" message={message} style={styles.notice} tone="info" />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  box: { alignItems: 'center', elevation: elevations.toast, position: 'absolute', zIndex: appLayers.notice },
  notice: { maxWidth: 480, width: '100%' },
});
