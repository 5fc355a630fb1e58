import {
  getInitialMindmapCollapsedIndexes,
  getInitialMindmapGraphCollapsedIndexes,
  getMindmapDisplayEntries,
  getVisibleMindmapEntries,
  parseMindmapEntries,
} from './mindmap';
import { getMindmapConnectors } from './mindmapConnectors';

const read = (...lines: string[]) => parseMindmapEntries(lines.join('\n')).map(({ depth, text }) => [depth, text]);
const entries = (...depths: number[]) => depths.map((depth, index) => ({ depth, text: `${index}`, time: null }));

test('headings and lists give the levels', () => {
  const outline = ['# A', '- b', '  - c', '## D', 'text'];
  expect(read(...outline)).toEqual([
    [0, 'A'],
    [1, 'b'],
    [2, 'c'],
    [1, 'D'],
    [2, 'text'],
  ]);
  expect(getMindmapDisplayEntries(parseMindmapEntries(outline.join('\r\n'))).map(({ depth }) => depth)).toEqual([
    0, 1, 0, 1,
  ]);
});

test.each([
  [
    ['    - a', '        1. b', '\t\t* c'],
    [0, 1, 0],
  ],
  [
    ['###### a', '- b', '  - c'],
    [5, 6, 6],
  ],
  [
    ['- a', '```', '- hidden', '```', '- b', '```', '- hidden too'],
    [0, 0],
  ],
])('%j has the depths %j', (lines, depths) => {
  expect(read(...lines).map(([depth]) => depth)).toEqual(depths);
});

test.each([
  ['- [01:02](#) Intro', [{ text: 'Intro', time: 62, depth: 0 }]],
  ['- **Key** `point`', [{ text: 'Key point', time: null, depth: 0 }]],
  ['- [Site](page) <b>here</b>', [{ text: 'Site here', time: null, depth: 0 }]],
  ['- [Moon](https://example.org/Moon_(name)) (full)', [{ text: 'Moon (full)', time: null, depth: 0 }]],
  ['####### x', [{ text: '####### x', time: null, depth: 0 }]],
  ['-item', [{ text: '-item', time: null, depth: 0 }]],
  ['[01:02](#)', []],
])('%j reads %j', (line, result) => {
  expect(parseMindmapEntries(line)).toEqual(result);
});

test('several top-level entries are all kept', () => {
  expect(getMindmapDisplayEntries(entries(0, 0))).toHaveLength(2);
  expect(getMindmapDisplayEntries(entries(0))).toHaveLength(1);
});

test.each([
  [[0], [0, 4]],
  [[1], [0, 1, 3, 4]],
  [
    [0, 1],
    [0, 4],
  ],
  [[2], [0, 1, 2, 3, 4]],
])('with %j collapsed, %j are left', (collapsed, visible) => {
  const shown = getVisibleMindmapEntries(entries(0, 1, 2, 1, 0), new Set(collapsed));
  expect(shown.map(({ index }) => index)).toEqual(visible);
});

test('the outline opens its top branches, the graph its root alone', () => {
  expect([...getInitialMindmapCollapsedIndexes(entries(0, 1, 2, 0, 1, 2))]).toEqual([1, 4]);
  expect([...getInitialMindmapCollapsedIndexes(entries(1, 2, 0, 1))]).toEqual([]);
  expect([...getInitialMindmapGraphCollapsedIndexes(entries(1, 2, 0, 1))]).toEqual([0]);
  expect(getInitialMindmapGraphCollapsedIndexes([]).size).toBe(0);
});

test('each row is drawn with the lines that pass it', () => {
  const [root, first, child, second] = getMindmapConnectors(entries(0, 1, 2, 1));
  expect([root, first, child, second].map((connector) => connector?.colorIndex)).toEqual([0, 0, 0, 1]);
  expect(first).toEqual({ colorIndex: 0, parentDepth: 0, nextSiblingColorIndex: 1, through: [] });
  expect(child).toEqual({
    colorIndex: 0,
    parentDepth: 1,
    nextSiblingColorIndex: null,
    through: [{ colorIndex: 1, depth: 0 }],
  });
  expect(getMindmapConnectors(entries(0, 0))[0]).toMatchObject({ parentDepth: null, nextSiblingColorIndex: null });
});
