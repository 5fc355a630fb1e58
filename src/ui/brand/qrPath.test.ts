/*
 * Checks how a row is split into dark runs, then reads the finished path back into single modules
 * and compares them with the encoder's own output.
 */
import { encode } from 'uqr';
import { buildQrPath, findDarkRuns } from './qrPath';

test.each([
  [
    '..##.###',
    [
      [2, 2],
      [5, 3],
    ],
  ],
  [
    '#......#',
    [
      [0, 1],
      [7, 1],
    ],
  ],
  ['........', []],
])('the dark runs of %s', (row, runs) => {
  expect(findDarkRuns([...row].map((module) => module === '#'))).toEqual(runs);
});

test('the drawing fills exactly the dark modules, with two free ones on every side', () => {
  const text = 'https://www.example.com/dashboard/episodes/1101';
  const { path, viewBoxSize } = buildQrPath(text);
  const { data, size } = encode(text, { border: 0, ecc: 'M' });
  const filled = new Set<string>();
  // Each bar goes right, one down and back left, so both lengths must agree. Subtracting 2 takes
  // the free border off again.
  for (const [, x, y, length, back] of path.matchAll(/M(\d+) (\d+)h(\d+)v1h-(\d+)z/g)) {
    expect(back).toBe(length);
    for (let step = 0; step < Number(length); step++) filled.add(`${Number(x) - 2 + step},${Number(y) - 2}`);
  }
  // Both lists are sorted before they are compared, so the order of drawing does not matter.
  const dark = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? [`${x},${y}`] : [])));
  expect([...filled].sort()).toEqual(dark.sort());
  expect(viewBoxSize).toBe(size + 4);
});
