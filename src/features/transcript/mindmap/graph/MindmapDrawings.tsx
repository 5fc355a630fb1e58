import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Path, Pattern, Rect } from 'react-native-svg';
import { BackdropDrawing } from '@/ui/drawing/BackdropDrawing';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getMindmapBranchColors } from '../mindmapPalette';
import { buildMindmapEdgeTiles } from './edgeTiles';
import type { MindmapLayoutEdge } from './mindmapLayout';

const getStrokeWidth = (depth: number) => (depth === 1 ? 2.4 : depth === 2 ? 2 : 1.6);

/** Leaves the parent and enters the child horizontally. */
function getCurve({ fromX, fromY, toX, toY }: MindmapLayoutEdge): string {
  const middle = (fromX + toX) / 2;
  return `M${fromX} ${fromY}C${middle} ${fromY} ${middle} ${toY} ${toX} ${toY}`;
}

/** The lines between the cards. */
export const MindmapEdgesLayer = memo(function MindmapEdgesLayer({ edges }: { edges: MindmapLayoutEdge[] }) {
  const { isDark } = useAppTheme();
  const tiles = useMemo(() => buildMindmapEdgeTiles(edges), [edges]);
  return tiles.map(({ key, x, y, width, height, edges: crossing }) => (
    <View aria-hidden key={key} style={[styles.tile, { height, left: x, top: y, width }]}>
      <Svg height={height} viewBox={`${x} ${y} ${width} ${height}`} width={width}>
        {crossing.map((edge) => (
          <Path
            d={getCurve(edge)}
            fill="none"
            key={edge.id}
            stroke={getMindmapBranchColors(isDark, edge.colorIndex).line}
            strokeLinecap="round"
            strokeWidth={getStrokeWidth(edge.depth)}
          />
        ))}
      </Svg>
    </View>
  ));
});

const CELL = 20;

/** Paper with dots, which stays while the graph moves over it. */
export const MindmapDotGrid = memo(function MindmapDotGrid() {
  const { isDark } = useAppTheme();
  const id = useDrawingId('dot');
  return (
    <BackdropDrawing>
      <Defs>
        <Pattern height={CELL} id={id} patternUnits="userSpaceOnUse" width={CELL}>
          <Circle
            cx={CELL / 2}
            cy={CELL / 2}
            fill={isDark ? 'rgba(251, 250, 247, 0.08)' : 'rgba(23, 20, 29, 0.07)'}
            r={1.25}
          />
        </Pattern>
      </Defs>
      <Rect fill={`url(#${id})`} height="100%" width="100%" />
    </BackdropDrawing>
  );
});

const styles = StyleSheet.create({
  tile: { pointerEvents: 'none', position: 'absolute' },
});
