/*
 * Lays two soft glows over each other as a backdrop, with colours and strength chosen by the
 * theme. In the dark the violet one changes its shade and rises from 0.12 to 0.2, while the amber
 * one hardly changes.
 */
import { BackdropDrawing } from '../drawing/BackdropDrawing';
import { useDrawingId } from '../drawing/useDrawingId';
import { RadialGlow } from '../header/RadialGlow';
import { primitiveColors } from '../theme';
import { useAppTheme } from '../ThemeProvider';

const VIOLET = { cx: 0.82, cy: 0.08, rx: 0.64, ry: 0.46, middle: [0.58, 0.24] } as const;
const AMBER = { cx: 0.16, cy: 0.24, rx: 0.58, ry: 0.44, middle: [0.58, 0.22] } as const;

/** The background of a whole screen: violet at the top right, amber at the upper left. */
export function BrandAmbientWash({ idPrefix = 'brand-wash' }: { idPrefix?: string }) {
  const { isDark } = useAppTheme();
  // Both glows build on this id, and their endings keep them apart within the drawing.
  const id = useDrawingId(idPrefix);
  return (
    <BackdropDrawing>
      <RadialGlow
        {...VIOLET}
        color={isDark ? primitiveColors.violetDark : primitiveColors.violet}
        id={`${id}-violet`}
        peak={isDark ? 0.2 : 0.12}
      />
      <RadialGlow {...AMBER} color={primitiveColors.amber} id={`${id}-amber`} peak={isDark ? 0.09 : 0.095} />
    </BackdropDrawing>
  );
}
