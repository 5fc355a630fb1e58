import { getCollectionColor, getCollectionLook } from './collectionPalettes';

const anchors = [0.92, 0.93, 0.97];

test.each([
  [0, '#3D376B', 0],
  [1, '#2B4E49', 1],
  [5, '#4F5232', 2],
  [6, '#3D376B', 1],
  [12, '#3D376B', 2],
  [101, '#4F5232', 0],
  [-1, '#4F5232', 1],
  [-7, '#4F5232', 2],
  [2.5, '#3D376B', 0],
])('collection %d is drawn on %s with anchor %d', (seq, base, anchor) => {
  expect(getCollectionColor(seq)).toBe(base);
  expect(getCollectionLook(seq).anchor.x).toBe(anchors[anchor]);
});
