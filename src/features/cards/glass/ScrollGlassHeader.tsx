import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { AppText } from '@/ui/AppText';
import { NAV_GAP } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { pageLayers } from '@/ui/layers';
import { useAppMotion } from '@/ui/MotionProvider';
import { readFirst } from '@/ui/readFirst';
import { useInsetsOrNone, useNativeHeaderBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { getFadeProgress } from './glassFade';
import { GlassLayer } from './GlassLayer';

type ScrollGlassHeaderProps = {
  /** The offset of the content below. */
  scrollY: SharedValue<number>;
  blurTarget: BlurTarget;
  /** The offsets between which glass and title appear. */
  fadeStart?: number;
  fadeEnd?: number;
  title?: string;
  /** Usually round header buttons. */
  actions?: ReactNode;
  showBottomBorder?: boolean;
};

/**
 * The top bar of a page whose large title scrolls with its content. Transparent at first, then glass with a small
 * title.
 */
export function ScrollGlassHeader({
  scrollY,
  blurTarget,
  fadeStart = 24,
  fadeEnd = 72,
  title,
  actions,
  showBottomBorder,
}: ScrollGlassHeaderProps) {
  const { reduceMotion } = useAppMotion();
  const height = useNativeHeaderBottom();
  const { left, right } = useInsetsOrNone();

  const glassStyle = useAnimatedStyle(() => ({
    opacity: getFadeProgress(scrollY.get(), fadeStart, fadeEnd, reduceMotion),
  }));
  const titleStyle = useAnimatedStyle(() => {
    const progress = getFadeProgress(scrollY.get(), fadeStart, fadeEnd, reduceMotion);
    return { opacity: progress, transform: [{ translateY: reduceMotion ? 0 : 4 * (1 - progress) }] };
  });

  return (
    <View style={[styles.band, { height }]}>
      <GlassLayer blurTarget={blurTarget} fadeStyle={glassStyle} showBottomBorder={showBottomBorder} />
      <View style={[styles.bar, { left, right }]}>
        <DetailTopNavBar>
          <Animated.View aria-hidden style={[styles.titleSlot, titleStyle]}>
            {!!title && (
              <AppText maxFontSizeMultiplier={1.3} numberOfLines={1} variant="label">
                {title}
              </AppText>
            )}
          </Animated.View>
          {actions != null && <View style={styles.actions}>{actions}</View>}
        </DetailTopNavBar>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: NAV_GAP },
  band: {
    ...readFirst,
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: pageLayers.header,
  },
  bar: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  titleSlot: { flex: 1, justifyContent: 'center', minWidth: 0, paddingHorizontal: spacing.sm, pointerEvents: 'none' },
});
