/*
 * Checks the closed player's rectangle with its video hidden and fully shown.
 */
import { getCollapsedRect } from './morph';

test('the video grows out of the top of the row, which keeps its place', () => {
  const row = { width: 320, right: 340, bottom: 70, windowHeight: 800 };
  expect(getCollapsedRect({ ...row, videoReveal: 0 })).toEqual({ x: 20, y: 672, width: 320, height: 58 });
  // The video adds 320 * 9 / 16 = 180.
  expect(getCollapsedRect({ ...row, videoReveal: 1 })).toEqual({ x: 20, y: 492, width: 320, height: 238 });
});
