import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Path, Pattern, Rect } from 'react-native-svg';
import { useStore } from 'zustand';
import { BackdropDrawing } from '@/ui/drawing/BackdropDrawing';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import type { AppIcon } from '@/ui/icon';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getMindmapBranchColors } from '../mindmapPalette';
import { MINDMAP_MAX_SCALE } from './camera';
import { buildMindmapEdgeTiles, type MindmapEdgeTile, type TileRect } from './edgeTiles';
import type { MindmapCamera } from './mindmapCamera';
import type { MindmapLayoutEdge } from './mindmapLayout';

const getStrokeWidth = (depth: number) => (depth === 1 ? 2.4 : depth === 2 ? 2 : 1.6);

/** Leaves the parent and enters the child horizontally. */
function getCurve({ fromX, fromY, toX, toY }: MindmapLayoutEdge): string {
  const middle = (fromX + toX) / 2;
  return `M${fromX} ${fromY}C${middle} ${fromY} ${middle} ${toY} ${toX} ${toY}`;
}

type MindmapEdgesLayerProps = { camera: MindmapCamera; edges: MindmapLayoutEdge[] };

/** The lines between the cards. */
export const MindmapEdgesLayer = memo(function MindmapEdgesLayer({ camera, edges }: MindmapEdgesLayerProps) {
  const tiles = useMemo(() => buildMindmapEdgeTiles(edges), [edges]);
  return tiles.map((tile) => <EdgeTile camera={camera} key={tile.key} tile={tile} />);
});

/**
 * Android draws a tile as a bitmap, and the camera would enlarge its pixels. So a tile that is seen enlarged is drawn in
 * twice its size. The others keep their size, since they need a quarter of the memory.
 */
function EdgeTile({ camera, tile }: { camera: MindmapCamera; tile: MindmapEdgeTile }) {
  const { isDark } = useAppTheme();
  const { x, y, width, height, edges } = tile;
  const density = useStore(camera.zoom, ({ area, percent }) => (percent > 110 && overlap(tile, area) ? 2 : 1));
  return (
    <View aria-hidden style={[styles.tile, { height, left: x, top: y, width }]}>
      <Svg
        height={height * density}
        style={[styles.drawing, { transform: [{ scale: 1 / density }] }]}
        viewBox={`${x} ${y} ${width} ${height}`}
        width={width * density}
      >
        {edges.map((edge) => (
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
  );
}

const overlap = (a: TileRect, b: TileRect) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

type GraphIconProps = { color: string; icon: AppIcon; size: number };

/** An icon on a card, also sharp while the camera enlarges it. */
export function GraphIcon({ color, icon: Icon, size }: GraphIconProps) {
  const margin = (size * (1 - MINDMAP_MAX_SCALE)) / 2;
  return (
    <View style={{ margin, transform: [{ scale: 1 / MINDMAP_MAX_SCALE }] }}>
      <Icon color={color} size={size * MINDMAP_MAX_SCALE} />
    </View>
  );
}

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
  drawing: { transformOrigin: 'top left' },
  tile: { pointerEvents: 'none', position: 'absolute' },
});
