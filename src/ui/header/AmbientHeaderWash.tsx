import { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { BackdropDrawing } from '../drawing/BackdropDrawing';
import { useDrawingId } from '../drawing/useDrawingId';
import { getContentRelativeFocusX } from '../layout/readableColumn';
import { useInsetsOrNone } from '../screenInsets';
import { useAppTheme } from '../ThemeProvider';
import { RadialGlow } from './RadialGlow';
import { getWashFade, getWashGlows, type WashTone } from './washTones';

type AmbientHeaderWashProps = {
  /** Below the status bar. */
  height?: number;
  tone?: WashTone;
  testID?: string;
};

/** A soft wash of colour behind the top of a screen. */
export function AmbientHeaderWash({ height = 230, tone = 'violet', testID }: AmbientHeaderWashProps) {
  const { colors, isDark } = useAppTheme();
  const insets = useInsetsOrNone();
  const id = useDrawingId('ambient-wash');
  const [top, middle] = getWashFade(tone, isDark);
  const { left, right } = getWashGlows(tone, isDark);
  return (
    <BackdropDrawing style={{ height: insets.top + height }} testID={testID} version={`${insets.left} ${insets.right}`}>
      {(width) => {
        // The glows stay over the content, clear of cut-outs at the window's sides.
        const overContent = (cx: number) => getContentRelativeFocusX(width, insets, cx);
        return (
          <>
            <Defs>
              <LinearGradient id={`${id}-base`} x1="0" x2="0" y1="0" y2="1">
                <Stop offset={0} stopColor={top} stopOpacity={1} />
                <Stop offset={0.52} stopColor={middle} stopOpacity={0.88} />
                <Stop offset={0.84} stopColor={colors.background} stopOpacity={0.22} />
                <Stop offset={1} stopColor={colors.background} stopOpacity={0} />
              </LinearGradient>
            </Defs>
            <Rect fill={`url(#${id}-base)`} height="100%" width="100%" />
            <RadialGlow {...left} cx={overContent(left.cx)} id={`${id}-left`} />
            {right.peak > 0 && <RadialGlow {...right} cx={overContent(right.cx)} id={`${id}-right`} />}
          </>
        );
      }}
    </BackdropDrawing>
  );
}
