import type { ViewStyle } from 'react-native';
import { primitiveColors, spacing, type ThemeColors } from './theme';

export type AppButtonVariant = 'primary' | 'accent' | 'secondary' | 'destructive' | 'outline' | 'ghost';
export type AppButtonSize = 'default' | 'small';

export type VariantLook = {
  background: string;
  /** Drawn on the surface's edge. */
  border?: string;
  /** Colour of label, icon and spinner. */
  content: string;
  /** Filled buttons cast a shadow. */
  isFilled?: boolean;
  /** Laid over a filled button under the finger. */
  pressed?: { color: string; opacity: number };
};

export function getVariantLook(variant: AppButtonVariant, colors: ThemeColors, isDark: boolean): VariantLook {
  switch (variant) {
    case 'primary':
      return {
        background: colors.foreground,
        content: colors.background,
        isFilled: true,
        pressed: { color: colors.background, opacity: 0.16 },
      };
    case 'accent':
      return {
        background: colors.accent,
        content: colors.onAccent,
        isFilled: true,
        pressed: { color: isDark ? colors.onMedia : primitiveColors.ink, opacity: 0.08 },
      };
    case 'secondary':
      return { background: colors.cardSecondary, content: colors.foreground };
    case 'destructive':
      return { background: `${colors.danger}0D`, content: colors.danger };
    case 'outline':
      return { background: `${colors.card}CC`, border: colors.border, content: colors.foreground };
    default:
      return { background: 'transparent', content: colors.foreground };
  }
}

/** The small button shows less than it covers: 36 points high in a touch area of 44. */
export const buttonSizes = {
  default: { radius: 14, side: 48, surfaceInset: 0, touchArea: null },
  small: {
    radius: 12,
    side: 44,
    surfaceInset: 4,
    touchArea: { minHeight: 44, paddingHorizontal: 12, paddingVertical: 8 },
  },
} satisfies Record<AppButtonSize, { radius: number; side: number; surfaceInset: number; touchArea: ViewStyle | null }>;

export const ghostTouchArea: ViewStyle = { minHeight: 44, paddingHorizontal: spacing.sm };
