import { useContext } from 'react';
import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { countWords, keepWords } from './keepWords';
import { FontScaleLimitContext, getTextGrowth, growLineHeight } from './textSize';
import { typography, type ThemeColors } from './theme';
import { useAppTheme } from './ThemeProvider';

export type AppTextVariant = 'body' | 'caption' | 'label' | 'title' | 'display';

export type AppTextProps = TextProps & {
  variant?: AppTextVariant;
  color?: 'default' | keyof ThemeColors;
  /** Multiplies size and line height, a caller's own included: reading screens pass the listener's text size. */
  sizeScale?: number;
  /**
   * For a single short label that can't take more lines than these. They end between words only; if that is not enough,
   * the letters get smaller. In rows of a list, each would have letters of another size: see README.md.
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

export type TextLook = Pick<AppTextProps, 'variant' | 'style' | 'sizeScale' | 'maxFontSizeMultiplier'>;

/** A text's style before the phone enlarges it, and how far that may go. */
function useLetters({ variant = 'body', style, sizeScale = 1, maxFontSizeMultiplier }: TextLook) {
  const { fontScale } = useAppTheme();
  const limit = useContext(FontScaleLimitContext);
  const flat: TextStyle = StyleSheet.flatten([variants[variant], style]);
  const { fontSize = 16, lineHeight = 24 } = flat;
  return {
    flat,
    size: { fontSize: fontSize * sizeScale, lineHeight: lineHeight * sizeScale },
    growth: { fontScale, largestScale: Math.min(limit, maxFontSizeMultiplier ?? largestFontScale[variant]) },
  };
}

/** How high `AppText` draws a line of this look. */
export function useLineHeight(look: TextLook): number {
  const { size, growth } = useLetters(look);
  return size.lineHeight * getTextGrowth({ ...size, ...growth });
}

export function AppText(props: AppTextProps) {
  const { variant = 'body', color = 'default', sizeScale = 1, style, children, fits, ...textProps } = props;
  const { colors } = useAppTheme();
  const { flat, size, growth } = useLetters(props);
  const drawsOwnCapitals = flat.textTransform === 'uppercase' && hasOtherCapitals();
  const words = typeof children === 'string' && mayJoinWords(props) ? keepWords(children) : children;
  return (
    <Text
      accessibilityLabel={words === children ? undefined : String(children)}
      allowFontScaling
      textBreakStrategy={isBalanced(props, flat) ? 'balanced' : undefined}
      {...(fits && { adjustsFontSizeToFit: true, numberOfLines: Math.min(fits, countWords(String(children))) })}
      {...textProps}
      maxFontSizeMultiplier={growth.largestScale}
      style={[
        variants[variant],
        { color: colors[color === 'default' ? 'foreground' : color] },
        style,
        sizeScale !== 1 && size,
        drawsOwnCapitals && styles.asWritten,
        props.allowFontScaling !== false && growLineHeight(size.lineHeight, { ...size, ...growth }),
      ]}
    >
      {typeof words === 'string' && drawsOwnCapitals ? words.toUpperCase() : words}
    </Text>
  );
}

/** Selected text is copied as it is drawn, and who asks for the lines compares them with the text. */
const mayJoinWords = ({ numberOfLines, selectable, onTextLayout }: AppTextProps) =>
  numberOfLines !== 1 && !selectable && !onTextLayout;

/** Otherwise the last line may have a single word. A text that may be cut needs its whole width. */
const isBalanced = ({ variant = 'body', numberOfLines }: AppTextProps, { textAlign }: TextStyle) =>
  variant === 'title' || variant === 'display' || (!numberOfLines && (variant !== 'body' || textAlign === 'center'));

/** Android writes capitals by the phone's language, not by the app's: "CLİPS" on a Turkish phone. */
const hasOtherCapitals = () => 'i'.toLocaleUpperCase() !== 'I';

const styles = StyleSheet.create({ asWritten: { textTransform: 'none' } });
