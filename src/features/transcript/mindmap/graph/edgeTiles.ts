import type { MindmapLayoutEdge } from './mindmapLayout';

const MINDMAP_EDGE_TILE_WIDTH = 256;
const MINDMAP_EDGE_TILE_HEIGHT = 512;
/** Half of the widest stroke, and some more. */
const MARGIN = 4;

/** A piece of the graph, and the lines that cross it. */
export type MindmapEdgeTile = {
  key: string;
  x: number;
  y: number;
  width: number;
  height: number;
  edges: MindmapLayoutEdge[];
};

/** Cuts the lines into small drawings. One drawing of the whole graph would need too much memory. */
export function buildMindmapEdgeTiles(
  edges: MindmapLayoutEdge[],
  tileWidth = MINDMAP_EDGE_TILE_WIDTH,
  tileHeight = MINDMAP_EDGE_TILE_HEIGHT,
): MindmapEdgeTile[] {
  if (tileWidth <= 0 || tileHeight <= 0) return [];
  const tiles = new Map<string, MindmapEdgeTile>();
  for (const edge of edges) {
    const left = Math.floor(Math.min(edge.fromX, edge.toX) - MARGIN);
    const right = Math.ceil(Math.max(edge.fromX, edge.toX) + MARGIN);
    const top = Math.floor(Math.min(edge.fromY, edge.toY) - MARGIN);
    const bottom = Math.ceil(Math.max(edge.fromY, edge.toY) + MARGIN);
    for (const column of getCells(left, right, tileWidth)) {
      for (const row of getCells(top, bottom, tileHeight)) {
        const x = Math.max(left, column * tileWidth);
        const y = Math.max(top, row * tileHeight);
        const width = Math.min(right, (column + 1) * tileWidth) - x;
        const height = Math.min(bottom, (row + 1) * tileHeight) - y;
        if (width <= 0 || height <= 0) continue;
        const key = `${column}:${row}`;
        const tile = tiles.get(key) ?? { key, x, y, width, height, edges: [] };
        tiles.set(key, { ...unite(tile, { x, y, width, height }), key, edges: [...tile.edges, edge] });
      }
    }
  }
  return [...tiles.values()];
}

function getCells(start: number, end: number, size: number): number[] {
  const first = Math.floor(start / size);
  const last = Math.floor(Math.max(start, end - 1) / size);
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}

export type TileRect = Pick<MindmapEdgeTile, 'x' | 'y' | 'width' | 'height'>;

function unite(a: TileRect, b: TileRect): TileRect {
  const x = Math.min(a.x, b.x);
  const y = Math.min(a.y, b.y);
  return {
    x,
    y,
    width: Math.max(a.x + a.width, b.x + b.width) - x,
    height: Math.max(a.y + a.height, b.y + b.height) - y,
  };
}
