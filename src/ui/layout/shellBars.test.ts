/*
 * Checks the distances that keep bars, player and content clear of each other and of the system's
 * insets.
 */
import {
  getFloatingTabBarWidth,
  getPlayerOverlayBottom,
  getRailAccessoryBottom,
  getRailTabBarBottom,
  getRailTabBarOffset,
  getShellOverlayContentInset,
  getTabBarHeight,
} from './shellBars';

test('bars keep clear of the system', () => {
  expect([34, NaN, -5].map(getTabBarHeight)).toEqual([96, 62, 62]);
  expect([20, 48].map(getRailTabBarBottom)).toEqual([16, 36]);
  // The rail starts at 36, is 4 × 52 + 8 = 216 high, and has a gap of 8 above it.
  expect(getRailAccessoryBottom(48)).toBe(260);
  expect([48, 0].map(getRailTabBarOffset)).toEqual([4, 0]);
  expect([getFloatingTabBarWidth('compact', 4), getFloatingTabBarWidth('medium', 4)]).toEqual([0, 312]);
  expect([getPlayerOverlayBottom(24, true), getPlayerOverlayBottom(24, false)]).toEqual([94, 32]);
});

// Extra height counts while a player is visible, so "tabs alone" ignores the 40. Floating
// navigation reserves its band of 66 even without a player.
test.each([
  ['tabs, player and video', [true, true, 40], 168],
  ['tabs alone', [true, false, 40], 62],
  ['floating navigation without player', [false, false, 40, true], 66],
  ['floating navigation, player and video', [false, true, 40, true], 106],
  ['nothing', [false, false], 0],
] as const)('content ends above %s', (_, [isInsideTabs, isPlayerVisible, extra, floats], inset) => {
  expect(getShellOverlayContentInset(isInsideTabs, isPlayerVisible, extra, floats)).toBe(inset);
});
