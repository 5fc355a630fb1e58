import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useAppMotion } from '@/ui/MotionProvider';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { DetailHeaderTone } from '../tint/detailHeaderTint';
import { ListHeaderGradient } from '../tint/ListHeaderGradient';
import type { ListType } from '../tint/listHeaderTint';
import { along } from './collapse';
import { CollapsibleHeaderGlass } from './CollapsibleHeaderGlass';
import { DetailCoverWash } from './DetailCoverWash';

type CollapsibleHeaderBackdropProps = {
  artworkColor?: string | null;
  blurTarget: BlurTarget;
  compact: boolean;
  expandedHeight: number;
  /** Another factor of the glass's opacity, for pages where a pinned toolbar replaces it. */
  glassVisibility?: SharedValue<number>;
  listKind?: ListType;
  progress: SharedValue<number>;
  progressEnd: number;
  /** The middle of the expanded cover. */
  ringCenterX?: number;
  ringCenterY?: number;
  tone: DetailHeaderTone | 'list';
};

/**
 * Lies behind everything in a collapsing header: a wash in the cover's colour that gives way to glass as the header
 * shrinks. The wash keeps its height; the header clips it.
 */
export function CollapsibleHeaderBackdrop({
  artworkColor = null,
  blurTarget,
  compact,
  expandedHeight,
  glassVisibility,
  listKind = 'Episodes',
  progress,
  progressEnd,
  ringCenterX,
  ringCenterY,
  tone,
}: CollapsibleHeaderBackdropProps) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const restingAt = reduceMotion ? (compact ? 1 : 0) : null;
  const washStyle = useAnimatedStyle(() => ({
    opacity: along(restingAt ?? progress.get() / progressEnd, 1, 0, 0.42, 0.86),
  }));
  const glassStyle = useAnimatedStyle(() => {
    if (!glassVisibility) return { opacity: along(restingAt ?? progress.get() / progressEnd, 0, 1, 0.36, 1) };
    return { opacity: along(progress.get() / progressEnd, 0, 1, 0.36, 1) * glassVisibility.get() };
  });
  return (
    <>
      <Animated.View renderToHardwareTextureAndroid style={[styles.wash, { height: expandedHeight }, washStyle]}>
        <View style={[styles.fill, { backgroundColor: colors.background }]} />
        {tone === 'list' ? (
          <ListHeaderGradient kind={listKind} />
        ) : (
          <DetailCoverWash
            artworkColor={artworkColor}
            ringCenterX={ringCenterX}
            ringCenterY={ringCenterY}
            tone={tone}
          />
        )}
      </Animated.View>
      <Animated.View style={[styles.fill, glassStyle]}>
        <CollapsibleHeaderGlass artworkColor={artworkColor} blurTarget={blurTarget} listKind={listKind} tone={tone} />
      </Animated.View>
    </>
  );
}

const fill = { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 } as const;
const styles = StyleSheet.create({
  fill: { ...fill, bottom: 0 },
  wash: { ...fill, overflow: 'hidden' },
});
