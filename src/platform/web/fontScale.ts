// react-native-web ignores the system's text size. In a browser it is the page's default text size, divided by the
// usual 16 pixels.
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

// Each change of the window creates new records. This listener is the first, so the others read the right scale.
Dimensions.addEventListener('change', apply);
applyToCurrent();

/** For trying out text sizes. Texts on the page change when they are rendered again. */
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
