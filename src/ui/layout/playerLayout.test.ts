/*
 * Checks the player's geometry with worked numbers, from the mini player's row and video to card
 * frames, card layouts and the artwork of the stacked player. The expected values depend on the
 * theme's spacing and on the number of main tabs, so a change to either moves them even where the
 * layout rules stay the same.
 */
import { getMiniPlayerRowLeft, getMiniPlayerRowWidth, getYoutubeMiniVideoHeight } from './miniPlayerLayout';
import {
  getDockedPlayerCardLayout,
  getExpandedPlayerCardLayout,
  getExpandedPlayerFrame,
  getFullscreenPlayerContentSize,
  getPlayerCardFrame,
} from './playerCardLayout';
import { getPlayerStackMetrics } from './playerStackLayout';

// Beside the tabs, 800 loses 24 of margins and 320 for the tab bar with its gap, which leaves 456.
// With a rail nothing is taken for tabs, so the row reaches its cap of 560. In the panel's column
// the spare 1116 - 560 is halved: 260 + 12 + 278 = 550.
test.each([
  ['a phone', 390, 'compact', {}, 366, 12],
  ['a large window beside the tabs', 1024, 'expanded', {}, 560, 452],
  ['a medium window beside the tabs', 800, 'medium', { navigation: 'floating' }, 456, 332],
  ['a medium window with a rail', 800, 'medium', { navigation: 'rail', sideInsets: { left: 48 } }, 560, 228],
  ['the panel’s column', 1400, 'expanded', { navigation: 'sidebar', sideInsets: { left: 260 } }, 560, 550],
] as const)('the mini player in %s', (_, width, windowClass, options, rowWidth, left) => {
  expect(getMiniPlayerRowWidth(width, windowClass, options)).toBe(rowWidth);
  expect(getMiniPlayerRowLeft(width, windowClass, options)).toBe(left);
});

test('the mini video is as wide as the row that a clip review leaves', () => {
  // The row is 366 wide, and 366 × 9 / 16 = 205.875. A clip review takes 54 of it, so 312 gives
  // 175.5.
  expect([getYoutubeMiniVideoHeight(390), getYoutubeMiniVideoHeight(390, true)]).toEqual([205.875, 175.5]);
  expect(getYoutubeMiniVideoHeight(10, true)).toBe(0);
});

test('cards are centred, as high as asked and as the area allows', () => {
  const tablet = { x: 0, y: 0, width: 1024, height: 768 };
  const wide = { x: 0, y: 0, width: 1280, height: 800 };
  expect(getPlayerCardFrame(tablet)).toEqual({ x: 172, y: 32, width: 680, height: 704, radius: 24 });
  expect(getPlayerCardFrame(tablet, 500)).toMatchObject({ y: 134, height: 500 });
  expect(getPlayerCardFrame(wide, null, 'split')).toMatchObject({ x: 190, y: 32, width: 900, height: 736 });
  // Height limits this card, so its width comes from a division by 9 and is compared with a
  // tolerance.
  const theater = getPlayerCardFrame(wide, null, 'theater');
  expect(theater).toMatchObject({ y: 16, height: 768 });
  expect(theater.width).toBeCloseTo(903.1, 1);
});

test('the expanded player fills a phone and stands inside the insets of a tablet', () => {
  const insets = { top: 24, bottom: 24, left: 100 };
  expect(getExpandedPlayerFrame(390, 844, insets, 'compact')).toEqual({
    x: 0,
    y: 0,
    width: 390,
    height: 844,
    radius: 0,
  });
  // A missing right inset counts as 0. The card is centred in the remaining 1000 × 800, so x is
  // 100 + 160 and y is 24 + 32.
  expect(getExpandedPlayerFrame(1100, 848, insets, 'expanded')).toEqual({
    x: 260,
    y: 56,
    width: 680,
    height: 736,
    radius: 24,
  });
});

// The first and last rows share a height that would allow a stack. The last one splits because it
// is wider than high.
test.each([
  [600, 800, 'stack', 'stack'],
  [600, 700, 'split', 'theater'],
  [1280, 800, 'split', 'theater'],
] as const)('inside of an expanded card, window %s × %s', (width, height, audio, video) => {
  const insets = { top: 24, bottom: 24 };
  expect(getExpandedPlayerCardLayout(height, insets, 'audio', width)).toBe(audio);
  expect(getExpandedPlayerCardLayout(height, insets, 'youtube', width)).toBe(video);
});

// The first frame is high enough to stack but reaches the wide limit exactly. The other two sit on
// either side of the height limit.
test.each([
  [760, 900, 'split'],
  [700, 671, 'split'],
  [700, 672, 'stack'],
] as const)('inside of a docked card, frame %s × %s', (width, height, layout) => {
  expect(getDockedPlayerCardLayout({ width, height }, 'audio')).toBe(layout);
});

test('the artwork takes what the rows below it leave', () => {
  const insets = { top: 24, right: 0, bottom: 48, left: 0 };
  expect(getFullscreenPlayerContentSize({ width: 412, height: 915 }, insets, 56)).toEqual({
    contentHeight: 755,
    contentWidth: 364,
  });
  const metrics = (contentHeight: number, hasCaption = true) =>
    getPlayerStackMetrics({ contentHeight, contentWidth: 342, hasCaption });
  // The five rows take 298 and their gaps 70, so 332 of 700 is left. Without a caption 422 would
  // be left, and the width of 342 limits the artwork.
  expect(metrics(700)).toEqual({ actionHeight: 54, controlSize: 48, gap: 14, toggleSize: 64, artworkSize: 332 });
  expect(metrics(700, false).artworkSize).toBe(342);
  expect(metrics(620)).toEqual({ actionHeight: 52, controlSize: 48, gap: 12, toggleSize: 60, artworkSize: 268 });
  // At 400 just 76 would remain, so the minimum of 160 applies.
  expect([500, 400].map((height) => metrics(height).artworkSize)).toEqual([176, 160]);
});
