// react-native-web knows no text size of the system. A browser has one: its own text size against the usual 16 pixels.
import type { StyleProp, TextStyle } from 'react-native';
import Dimensions from 'react-native-web/dist/exports/Dimensions';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';

type Metrics = { fontScale: number };

let fontScale = parseFloat(getComputedStyle(document.documentElement).fontSize) / 16;

function apply({ window, screen }: { window: Metrics; screen: Metrics }) {
  window.fontScale = fontScale;
  screen.fontScale = fontScale;
}
const applyToCurrent = () => apply({ window: Dimensions.get('window'), screen: Dimensions.get('screen') });

// Each change of size brings new records. The first listener fills them in before any other reads them.
Dimensions.addEventListener('change', apply);
applyToCurrent();

/** For trying out text sizes. What is on the page already keeps its size until it is drawn anew. */
export function setFontScale(scale: number): void {
  fontScale = scale;
  applyToCurrent();
}

type Scaling = { allowFontScaling?: boolean; maxFontSizeMultiplier?: number | null };

/** The style with the system's text size in it, as Android draws it. */
export function scaleFont(style: StyleProp<TextStyle>, { allowFontScaling, maxFontSizeMultiplier }: Scaling) {
  const scale = maxFontSizeMultiplier ? Math.min(fontScale, maxFontSizeMultiplier) : fontScale;
  if (scale === 1 || allowFontScaling === false) return style;
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  return [
    style,
    fontSize ? { fontSize: fontSize * scale } : null,
    lineHeight ? { lineHeight: lineHeight * scale } : null,
  ];
}
