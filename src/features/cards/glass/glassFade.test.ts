import { getDockFadeProgress, getFadeProgress } from './glassFade';

test.each([
  [-20, 0, 0],
  [24, 0, 0],
  [48, 0.5, 0],
  [49, 25 / 48, 1],
  [90, 1, 1],
])('a bar at offset %d shows %p of its glass, in reduced motion %d', (offset, glass, step) => {
  expect(getFadeProgress(offset, 24, 72, false)).toBe(glass);
  expect(getFadeProgress(offset, 24, 72, true)).toBe(step);
});

test.each([
  [100, 84, 0],
  [100, 100, 0.8],
  [100, 104, 1],
  [10, 7, 0.5],
  [0, 0, 0],
  [0, 12, 1],
])('a dock under a title of %d has at offset %d %p of its glass', (titleHeight, offset, glass) => {
  expect(getDockFadeProgress(offset, titleHeight, false)).toBe(glass);
});
