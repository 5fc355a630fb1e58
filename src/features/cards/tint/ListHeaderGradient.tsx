/*
 * Paints two layers from the tint of the list's kind: a vertical wash, then a glow over it. The
 * tint is worked out again when the kind or the theme changes. Both gradients are found by id, so
 * the id in the definition and the one in the fill must be the same.
 */
import { useMemo } from 'react';
import { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { BackdropDrawing } from '@/ui/drawing/BackdropDrawing';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { RadialGlow } from '@/ui/header/RadialGlow';
import { useAppTheme } from '@/ui/ThemeProvider';
import { createListHeaderTint, type ListType } from './listHeaderTint';

/**
 * Pairs of offset and opacity, from top to bottom. The first stop takes washTop and the rest
 * washMid; at 0.97 the wash has gone, so it leaves no edge at the bottom.
 */
const WASH = [
  [0, 1],
  [0.5, 0.92],
  [0.78, 0.32],
  [0.97, 0],
] as const;

/** The background of a list's header: the colours of its kind, fading into the page. */
export function ListHeaderGradient({ kind }: { kind: ListType }) {
  const { isDark } = useAppTheme();
  const { washTop, washMid, glowColor, glowOpacity } = useMemo(
    () => createListHeaderTint(kind, isDark),
    [isDark, kind],
  );
  const wash = useDrawingId('list-header-wash');
  const glow = useDrawingId('list-header-glow');
  return (
    <BackdropDrawing testID="list-header-gradient">
      <Defs>
        <LinearGradient id={wash} x1="0" x2="0" y1="0" y2="1">
          {WASH.map(([offset, opacity]) => (
            <Stop key={offset} offset={offset} stopColor={offset === 0 ? washTop : washMid} stopOpacity={opacity} />
          ))}
        </LinearGradient>
      </Defs>
      <Rect fill={`url(#${wash})`} height="100%" width="100%" />
      <RadialGlow color={glowColor} cx={0.86} cy={0.06} id={glow} peak={glowOpacity} rx={0.84} ry={0.72} />
    </BackdropDrawing>
  );
}
