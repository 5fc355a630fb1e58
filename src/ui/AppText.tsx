import { createContext, useContext } from 'react';
import { StyleSheet, Text, useWindowDimensions, type TextProps } from 'react-native';
import { breakAddresses } from '@/platform/breakAddresses';
import { countWords, keepWords } from './keepWords';
import { getTextGrowth, growLineHeight } from './textGrowth';
import { typography, type ThemeColors } from './theme';
import { useAppTheme } from './ThemeProvider';

export type AppTextVariant = 'body' | 'caption' | 'label' | 'title' | 'display';

export type AppTextProps = TextProps & {
  variant?: AppTextVariant;
  color?: 'default' | keyof ThemeColors;
  /** Multiplies size and line height, a caller's own included: reading screens pass the listener's text size. */
  sizeScale?: number;
  /**
   * For labels with little room. The text may take so many lines. They end between words only; if that is not enough,
   * the letters get smaller. Nothing is cut.
   */
  fits?: number;
};

const variants = StyleSheet.create({
  body: { fontFamily: typography.body, fontSize: 16, lineHeight: 24 },
  caption: { fontFamily: typography.medium, fontSize: 13, lineHeight: 18 },
  label: { fontFamily: typography.semibold, fontSize: 15, lineHeight: 20 },
  title: { fontFamily: typography.bold, fontSize: 20, letterSpacing: -0.3, lineHeight: 26 },
  display: { fontFamily: typography.bold, fontSize: 28, letterSpacing: -0.7, lineHeight: 34 },
});

/** The larger a text is, the less it grows with the phone's font size. */
const largestFontScale: Record<AppTextVariant, number> = { body: 3, caption: 3, label: 2.4, title: 2, display: 1.8 };

/** The factor by which the phone's font size enlarges a text of the variant. */
export function useSystemFontScale(variant: AppTextVariant = 'body'): number {
  return Math.min(useWindowDimensions().fontScale, largestFontScale[variant]);
}

export type TextLook = Pick<AppTextProps, 'variant' | 'style' | 'sizeScale' | 'maxFontSizeMultiplier'>;

/** How high `AppText` draws a line of this look. */
export function useLineHeight({
  variant = 'body',
  style,
  sizeScale = 1,
  maxFontSizeMultiplier = largestFontScale[variant],
}: TextLook): number {
  const { fontScale } = useAppTheme();
  const limit = useContext(FontScaleLimitContext);
  const { fontSize, lineHeight } = scaleText([variants[variant], style], sizeScale);
  const largestScale = Math.min(limit, maxFontSizeMultiplier || Infinity);
  return lineHeight * getTextGrowth({ fontSize, fontScale, largestScale });
}

/**
 * The largest text size that `AppText` follows inside this context. For places where all controls must fit into one
 * window.
 */
export const FontScaleLimitContext = createContext(Infinity);

export function AppText({
  variant = 'body',
  color = 'default',
  sizeScale = 1,
  maxFontSizeMultiplier = largestFontScale[variant],
  style,
  children,
  fits,
  ...props
}: AppTextProps) {
  const { colors, fontScale } = useAppTheme();
  const limit = useContext(FontScaleLimitContext);
  const largestScale = maxFontSizeMultiplier ? Math.min(maxFontSizeMultiplier, limit) : Infinity;
  // Selected text is copied as it is drawn, and who asks for the lines compares them with the text.
  const breaksAnywhere = props.numberOfLines === 1 || props.selectable || props.onTextLayout;
  const shown =
    typeof children === 'string' && !breaksAnywhere ? keepWords(children, !fits && fontScale >= 1.5) : children;
  const { textAlign, textTransform } = StyleSheet.flatten(style) ?? {};
  const size = scaleText([variants[variant], style], sizeScale);
  const drawsOwnCapitals = hasOtherCapitals() && textTransform === 'uppercase';
  const isHeading = variant === 'title' || variant === 'display';
  const isShort = variant !== 'body' || textAlign === 'center';
  return (
    <Text
      accessibilityLabel={shown === children ? undefined : (children as string)}
      allowFontScaling
      maxFontSizeMultiplier={maxFontSizeMultiplier && Math.min(maxFontSizeMultiplier, limit)}
      // Otherwise the last line may have a single word. A text that may be cut needs its whole width.
      textBreakStrategy={isHeading || (isShort && !props.numberOfLines) ? 'balanced' : undefined}
      style={[
        variants[variant],
        { color: colors[color === 'default' ? 'foreground' : color] },
        style,
        sizeScale !== 1 && size,
        drawsOwnCapitals && styles.asWritten,
        props.allowFontScaling !== false && growLineHeight(size.lineHeight, { ...size, fontScale, largestScale }),
      ]}
      {...(fits && { adjustsFontSizeToFit: true, numberOfLines: Math.min(fits, countWords(String(children))) })}
      {...props}
    >
      {typeof shown !== 'string' ? shown : drawsOwnCapitals ? shown.toUpperCase() : breakAddresses(shown)}
    </Text>
  );
}

/**
 * For a name on one line, whose length nobody knows. One that nearly fits gets smaller. In a long one the letters would
 * get too small, so it ends with "…".
 */
export const onOneLine = (name: string, longest = 28) => (name.length <= longest ? { fits: 1 } : { numberOfLines: 1 });

/** Android writes capitals by the phone's language, not by the app's: "CLİPS" on a Turkish phone. */
const hasOtherCapitals = () => 'i'.toLocaleUpperCase() !== 'I';

const styles = StyleSheet.create({ asWritten: { textTransform: 'none' } });

function scaleText(style: TextProps['style'], scale: number) {
  const { fontSize = 16, lineHeight = 24 } = StyleSheet.flatten(style);
  return { fontSize: fontSize * scale, lineHeight: lineHeight * scale };
}
