import type { Size } from '@/ui/layout/length';
import type { MindmapTreeNode } from './mindmapTree';
import { estimateMindmapNodeSize, getMindmapNodeTopInset } from './nodeSize';

/** Between a node and the column of its children. */
const MINDMAP_GRAPH_H_GAP = 44;
const MINDMAP_GRAPH_V_GAP = 14;
const MINDMAP_GRAPH_PADDING = 28;
/** Lines to the children begin below the fold ring, which sticks out of the card. */
const MINDMAP_FOLD_RING_OFFSET = 9;
const FOLD_RING_REACH = 13;

export type MindmapLayoutNode = Size & {
  node: MindmapTreeNode;
  x: number;
  y: number;
  hasChildren: boolean;
  collapsed: boolean;
};

export type MindmapLayoutEdge = {
  id: string;
  /** Of the child. */
  colorIndex: number;
  depth: number;
  fromX: number;
  fromY: number;
  toX: number;
  toY: number;
};

export type MindmapBounds = Size & { minX: number; minY: number; maxX: number; maxY: number };

export type MindmapLayout = {
  /** A node stands before its children. */
  nodes: MindmapLayoutNode[];
  edges: MindmapLayoutEdge[];
  bounds: MindmapBounds;
};

type MindmapLayoutOptions = {
  fontScale?: number | null;
  horizontalGap?: number | null;
  verticalGap?: number | null;
  padding?: number | null;
};

type Branch = { layoutNode: MindmapLayoutNode; children: Branch[]; childrenHeight: number; height: number };

/** A tree that grows to the right. Each node stands in the middle of its children. */
export function computeMindmapLayout(
  root: MindmapTreeNode,
  collapsedIndexes: ReadonlySet<number>,
  measuredSizes: ReadonlyMap<string, Size> = new Map(),
  options: MindmapLayoutOptions = {},
): MindmapLayout {
  const fontScale = options.fontScale ?? 1;
  const horizontalGap = options.horizontalGap ?? MINDMAP_GRAPH_H_GAP;
  const verticalGap = options.verticalGap ?? MINDMAP_GRAPH_V_GAP;
  const padding = options.padding ?? MINDMAP_GRAPH_PADDING;
  const nodes: MindmapLayoutNode[] = [];
  const edges: MindmapLayoutEdge[] = [];

  function measure(node: MindmapTreeNode): Branch {
    const measured = measuredSizes.get(node.id);
    const isMeasured = measured !== undefined && measured.width > 0 && measured.height > 0;
    const { width, height } = isMeasured ? measured : estimateMindmapNodeSize(node, fontScale);
    const hasChildren = node.children.length > 0;
    const collapsed = hasChildren && node.outlineIndex !== null && collapsedIndexes.has(node.outlineIndex);
    const children = collapsed ? [] : node.children.map(measure);
    const childrenHeight = children.reduce(
      (sum, child, index) => sum + child.height + (index > 0 ? verticalGap : 0),
      0,
    );
    const layoutNode = { node, x: 0, y: 0, width, height, hasChildren, collapsed };
    return { layoutNode, children, childrenHeight, height: Math.max(height, childrenHeight) };
  }

  function place({ layoutNode, children, childrenHeight, height }: Branch, x: number, top: number) {
    Object.assign(layoutNode, { x, y: top + (height - layoutNode.height) / 2 });
    nodes.push(layoutNode);
    let childTop = top + (height - childrenHeight) / 2;
    for (const child of children) {
      place(child, x + layoutNode.width + horizontalGap, childTop);
      edges.push(connect(layoutNode, child.layoutNode));
      childTop += child.height + verticalGap;
    }
  }

  place(measure(root), padding, padding);
  return { nodes, edges, bounds: getBounds(nodes, padding) };
}

function connect(parent: MindmapLayoutNode, child: MindmapLayoutNode): MindmapLayoutEdge {
  return {
    id: `${parent.node.id}->${child.node.id}`,
    colorIndex: child.node.colorIndex,
    depth: child.node.depth,
    fromX: parent.x + parent.width + (parent.node.depth > 0 ? MINDMAP_FOLD_RING_OFFSET : 0),
    fromY: getCardCenter(parent),
    toX: child.x,
    toY: getCardCenter(child),
  };
}

/** The middle of the card, without the time pill above it. */
const getCardCenter = ({ node, y, height }: MindmapLayoutNode) => y + (height + getMindmapNodeTopInset(node)) / 2;

function getBounds(nodes: MindmapLayoutNode[], padding: number): MindmapBounds {
  const getRight = ({ node, x, width, hasChildren }: MindmapLayoutNode) =>
    x + width + (node.depth > 0 && hasChildren ? FOLD_RING_REACH : 0);
  const maxX = Math.max(0, ...nodes.map(getRight));
  const maxY = Math.max(0, ...nodes.map(({ y, height }) => y + height));
  return {
    minX: Math.min(...nodes.map(({ x }) => x)),
    minY: Math.min(...nodes.map(({ y }) => y)),
    maxX,
    maxY,
    width: maxX + padding,
    height: maxY + padding,
  };
}
