import { type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import { AppPressable } from '@/ui/AppPressable';
import { AppText, type AppTextProps } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { PLAYER_CAPTION_BLOCK_HEIGHT, PLAYER_CAPTION_LINE_HEIGHT } from '@/ui/layout/playerStackLayout';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Where the strip stands: between title and seek bar, above split controls, or in one line under a video. */
export type PlayerCaptionVariant = 'stack' | 'context' | 'line';

const heights: Record<PlayerCaptionVariant, number> = {
  stack: PLAYER_CAPTION_BLOCK_HEIGHT,
  context: 128,
  line: PLAYER_CAPTION_LINE_HEIGHT,
};

type CaptionFrameProps = {
  variant: PlayerCaptionVariant;
  testID: string;
  /** Without it the strip is plain text. */
  onPress?: () => void;
  busy?: boolean;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  children: ReactNode;
};

/** The strip has one height in all its states, so that the controls below it never move. */
export function CaptionFrame({
  variant,
  testID,
  onPress,
  busy = false,
  children,
  ...accessibility
}: CaptionFrameProps) {
  const { colors } = useAppTheme();
  const frame = [styles.frame, { backgroundColor: colors.cardSecondary, height: heights[variant] }];
  if (!onPress) {
    return (
      <View accessible style={frame} testID={testID} {...accessibility}>
        {children}
      </View>
    );
  }
  return (
    <AppPressable
      accessibilityState={{ busy }}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => [frame, pressed && styles.pressed]}
      testID={testID}
      {...accessibility}
    >
      {children}
    </AppPressable>
  );
}

export function CaptionIcon({ icon: Icon, color }: { icon: AppIcon; color?: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.icon}>
      <Icon color={color ?? colors.muted} size={17} />
    </View>
  );
}

/** Least space above and below several lines. */
const MARGINS = 7;

/**
 * How many lines of a text fit, since the frame does not grow with the phone's text size. `texts` is the height of other
 * lines above and below, at text size 1 like `lineHeight`. `gaps` is the height of what doesn't grow with them.
 */
export function useCaptionLines(
  variant: PlayerCaptionVariant,
  lineHeight: number,
  { texts = 0, gaps = 0 } = {},
): number {
  const scale = useTextScale(growth.half);
  const height = variant === 'line' ? heights.line : heights[variant] - MARGINS;
  return Math.max(0, Math.floor(((height - gaps) / scale - texts) / lineHeight));
}

export function CaptionText({ style, ...props }: AppTextProps & { style?: StyleProp<TextStyle> }) {
  return <AppText maxFontSizeMultiplier={growth.half} style={style} variant="caption" {...props} />;
}

/** What a tap on the strip does, at its end. */
export function CaptionAction({ label }: { label: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.action}>
      <CaptionText numberOfLines={1} style={styles.actionLabel}>
        {label}
      </CaptionText>
      <ChevronRightIcon color={colors.foreground} size={15} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    borderRadius: radii.md,
    flexDirection: 'row',
    gap: spacing.sm,
    overflow: 'hidden',
    paddingHorizontal: spacing.md,
  },
  pressed: { opacity: 0.7 },
  icon: { alignItems: 'center', width: 17 },
  action: { alignItems: 'center', flexDirection: 'row', gap: 2 },
  actionLabel: { fontFamily: typography.semibold },
});
