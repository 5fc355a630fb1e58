import { BlurView, type BlurTint } from 'expo-blur';
import type { RefObject } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { supportsBoxShadow } from '../drawing/boxShadow';
import { elevations } from '../layers';
import { useAppTheme } from '../ThemeProvider';
import { glassHighlightInset, PLAYER_BLUR_INTENSITY, playerMaterial } from './playerMaterial';

/** The content that a frosted surface blurs: a `BlurTargetView` of expo-blur. */
export type BlurTarget = RefObject<View | null>;

/** For the surface itself. The glass inside it is clipped to its shape. */
export function usePlayerGlassShadow() {
  const { isDark } = useAppTheme();
  return supportsBoxShadow()
    ? { boxShadow: playerMaterial[isDark ? 'dark' : 'light'].boxShadow }
    : { elevation: elevations.playerGlass };
}

type PlayerGlassProps = {
  blurTarget?: BlurTarget;
  /** One radius, or the corners that are round. */
  borderRadius: number | Pick<ViewStyle, 'borderTopRightRadius' | 'borderBottomRightRadius'>;
  /** A pressed surface has a stronger edge. */
  borderColor?: string;
};

/** Frosted glass. It fills a floating surface behind its content. */
export function PlayerGlass({ blurTarget, borderRadius, borderColor }: PlayerGlassProps) {
  const { colors, isDark } = useAppTheme();
  const material = playerMaterial[isDark ? 'dark' : 'light'];
  const corners = typeof borderRadius === 'number' ? { borderRadius } : borderRadius;
  return (
    <View style={[styles.fill, styles.clip, corners]}>
      <GlassBlur blurTarget={blurTarget} />
      <View style={[styles.fill, { backgroundColor: colors.card, opacity: material.tintOpacity }]} />
      <View style={[styles.fill, styles.border, corners, { borderColor: borderColor ?? material.borderColor }]} />
      <View style={[glassHighlightInset, corners, { borderColor: material.highlightColor }]} />
    </View>
  );
}

/** Only the blur, without the glass's tint and border. */
export function GlassBlur({ blurTarget }: { blurTarget?: BlurTarget }) {
  const { colors, isDark } = useAppTheme();
  return (
    <Frost
      blurReductionFactor={3}
      blurTarget={blurTarget}
      color={colors.card}
      intensity={PLAYER_BLUR_INTENSITY}
      tint={isDark ? 'systemMaterialDark' : 'systemMaterialLight'}
    />
  );
}

const FIRST_ANDROID_WITH_BLUR = 31;
const hasBlur = () => Platform.OS !== 'android' || Number(Platform.Version) >= FIRST_ANDROID_WITH_BLUR;

type FrostProps = {
  blurTarget?: BlurTarget;
  blurReductionFactor?: number;
  /** Of the surface, with six digits. Where the phone has no blur, it covers the sharp texts behind. */
  color: string;
  intensity: number;
  tint: BlurTint;
};

/** Blurs what lies behind; fills its parent. */
export function Frost({ color, ...blur }: FrostProps) {
  if (!hasBlur()) return <View style={[styles.fill, { backgroundColor: `${color}F0` }]} />;
  return <BlurView {...blur} blurMethod={blur.blurTarget ? 'dimezisBlurViewSdk31Plus' : 'none'} style={styles.fill} />;
}

const styles = StyleSheet.create({
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  clip: { overflow: 'hidden' },
  border: { borderWidth: StyleSheet.hairlineWidth },
});
