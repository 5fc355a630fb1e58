import type { MindmapEntry } from '@/core/content/mindmap';
import { computeMindmapFitTransform, computeMindmapZoomAtPoint } from './camera';
import { buildMindmapEdgeTiles } from './edgeTiles';
import { computeMindmapLayout, type MindmapLayoutEdge } from './mindmapLayout';
import { buildMindmapTree, type MindmapTreeNode } from './mindmapTree';
import { estimateMindmapNodeSize } from './nodeSize';

const outline = (...depths: number[]): MindmapEntry[] =>
  depths.map((depth, index) => ({ depth, text: `Entry ${index}`, time: null }));

const draw = ({ id, children, colorIndex }: MindmapTreeNode): string =>
  `${id}/${colorIndex}${children.length > 0 ? `(${children.map(draw).join(' ')})` : ''}`;

test.each([
  ['one entry', [0], 'root-synthetic/0(node-0/0)'],
  ['a root of its own', [0, 1, 1], 'root-0/0(node-0/0 node-1/1)'],
  ['two entries at the top', [0, 0], 'root-synthetic/0(node-0/0 node-1/1)'],
  ['a level left out', [1, 3, 2], 'root-synthetic/0(node-0/0(node-1/0 node-2/1))'],
])('the tree of %s', (_, depths, expected) => {
  expect(draw(buildMindmapTree(outline(...depths))!)).toBe(expected);
});

test('a translation joins the entry at the same place and depth', () => {
  const tree = buildMindmapTree(outline(0, 1, 2), outline(0, 1, 1), 'Title')!;
  expect(tree.translation).toBe('Entry 0');
  expect(tree.children[0]!.translation).toBe('Entry 1');
  expect(tree.children[0]!.children[0]!.translation).toBeNull();
  expect(tree.descendantCount).toBe(2);
});

const node = (text: string, more: Partial<MindmapTreeNode> = {}): MindmapTreeNode => ({
  ...buildMindmapTree([{ depth: 0, text, time: null }])!.children[0]!,
  ...more,
});
test.each([
  ['a short word', node('Tides'), 1, { width: 104, height: 40 }],
  ['one with a time', node('Tides', { time: 0 }), 1, { width: 124, height: 56 }],
  ['a hundred wide characters', node('潮'.repeat(100)), 1, { width: 360, height: 120 }],
  ['these with a translation', node('潮'.repeat(100), { translation: 'a'.repeat(40) }), 1, { width: 360, height: 142 }],
  ['a larger text size', node('潮'.repeat(100)), 1.25, { width: 425, height: 145 }],
])('the estimated size of %s', (_, item, fontScale, expected) => {
  expect(estimateMindmapNodeSize(item, fontScale)).toEqual(expected);
});

test('a node stands in the middle of its children, and a folded one keeps room for its ring alone', () => {
  const tree = buildMindmapTree(outline(0, 1, 2, 2, 1))!;
  const open = computeMindmapLayout(tree, new Set());
  const at = (id: string) => open.nodes.find((item) => item.node.id === id)!;
  expect(at('node-0').y).toBe((at('node-1').y + at('node-2').y) / 2);
  expect(at('node-1').x).toBe(at('node-0').x + at('node-0').width + 44);
  expect(open.edges.map(({ id }) => id)).toEqual([
    'node-0->node-1',
    'node-0->node-2',
    'root-0->node-0',
    'root-0->node-3',
  ]);

  const folded = computeMindmapLayout(tree, new Set([0, 3]));
  expect(folded.nodes.map((item) => [item.node.id, item.collapsed])).toEqual([
    ['root-0', false],
    ['node-0', true],
    ['node-3', false],
  ]);
  expect(folded.bounds.maxX).toBe(28 + 48 + 44 + folded.nodes[1]!.width + 13);
});

test('the whole graph fits into the view, and a zoom keeps the point under the finger', () => {
  const bounds = { minX: 28, minY: 28, maxX: 428, maxY: 228, width: 456, height: 256 };
  const fit = computeMindmapFitTransform(bounds, { width: 400, height: 300 });
  expect(fit.scale).toBeCloseTo(0.9);
  expect(fit.translateX).toBeCloseTo(-5.2);
  expect(fit.translateY).toBeCloseTo(38.8);

  const zoomed = computeMindmapZoomAtPoint(fit, 1.8, 100, 50);
  const graphX = (100 - fit.translateX) / fit.scale;
  expect(zoomed.translateX + graphX * zoomed.scale).toBeCloseTo(100);
});

const edge = (fromX: number, fromY: number, toX: number, toY: number): MindmapLayoutEdge => ({
  id: 'a->b',
  colorIndex: 0,
  depth: 1,
  fromX,
  fromY,
  toX,
  toY,
});
test.each([
  [
    'crosses four tiles',
    edge(100, 50, 300, 600),
    { '0:0': [96, 46, 160, 466], '0:1': [96, 512, 160, 92], '1:0': [256, 46, 48, 466], '1:1': [256, 512, 48, 92] },
  ],
  ['ends right at the edge of its tile', edge(100, 50, 252, 60), { '0:0': [96, 46, 160, 18] }],
])('a line that %s', (_, line, expected) => {
  const tiles = buildMindmapEdgeTiles([line]).map(({ key, x, y, width, height }) => [key, [x, y, width, height]]);
  expect(Object.fromEntries(tiles)).toEqual(expected);
});
