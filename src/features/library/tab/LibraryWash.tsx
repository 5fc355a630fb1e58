import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { along } from '@/features/cards/detail/collapse';
import { BackdropDrawing } from '@/ui/drawing/BackdropDrawing';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { RadialGlow } from '@/ui/header/RadialGlow';
import { getContentRelativeFocusX } from '@/ui/layout/readableColumn';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { useAppTheme } from '@/ui/ThemeProvider';
import { WASH_BLEED } from './headerGeometry';

const looks = {
  dark: { top: '#16252D', middle: '#141A23', glow: '#5EA8B8', peak: 0.18 },
  light: { top: '#EDE0CF', middle: '#F6EFE5', glow: '#DFAA70', peak: 0.22 },
};

/** The colours of the Library: one drawing over the header and what lies below it, of which each shows its part. */
export function LibraryWash({ top, headerHeight }: { top: number; headerHeight: number }) {
  const { colors, isDark } = useAppTheme();
  const insets = useInsetsOrNone();
  const id = useDrawingId('library-wash');
  const look = looks[isDark ? 'dark' : 'light'];
  return (
    <BackdropDrawing
      style={{ bottom: undefined, height: headerHeight + WASH_BLEED, top }}
      version={`${insets.left} ${insets.right}`}
    >
      {(width) => (
        <>
          <Defs>
            <LinearGradient id={`${id}-base`} x1="0" x2="0" y1="0" y2="1">
              <Stop offset={0} stopColor={look.top} stopOpacity={1} />
              <Stop offset={0.48} stopColor={look.middle} stopOpacity={0.92} />
              <Stop offset={0.78} stopColor={colors.background} stopOpacity={0.28} />
              <Stop offset={1} stopColor={colors.background} stopOpacity={0} />
            </LinearGradient>
          </Defs>
          <Rect fill={`url(#${id}-base)`} height="100%" width="100%" />
          <RadialGlow
            color={look.glow}
            cx={getContentRelativeFocusX(width, insets, 0.14)}
            cy={0.04}
            id={`${id}-glow`}
            middle={[0.58, 0.34]}
            peak={look.peak}
            rx={1.05}
            ry={0.88}
          />
        </>
      )}
    </BackdropDrawing>
  );
}

type LibraryWashBleedProps = { headerHeight: number; progress: SharedValue<number> };

/** The part of the wash below the header. It lies under the list and leaves with it. */
export function LibraryWashBleed({ headerHeight, progress }: LibraryWashBleedProps) {
  const style = useAnimatedStyle(() => {
    const offset = Math.min(progress.get(), headerHeight);
    return { opacity: along(offset, 1, 0, 48, 80), transform: [{ translateY: -offset }] };
  });
  return (
    <Animated.View style={[styles.bleed, { top: headerHeight }, style]}>
      <View style={styles.fill}>
        <LibraryWash headerHeight={headerHeight} top={-headerHeight} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bleed: {
    height: WASH_BLEED,
    left: 0,
    overflow: 'hidden',
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
  },
  fill: { flex: 1 },
});
