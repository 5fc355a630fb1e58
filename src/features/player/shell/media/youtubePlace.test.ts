/*
 * Turns the place and scale from getYoutubePlace into the centre, width and corners seen on the
 * screen, and checks them at both ends of the two animations.
 */
import { getYoutubePlace } from './youtubePlace';

const slot = { x: 24, y: 200, width: 320, height: 180 };

test.each([
  ['waits unseen behind the cover of the row', 0, 0, { center: [28, 29], width: 44, opacity: 0, corners: [10, 0] }],
  ['lies above the row as wide as that', 0, 1, { center: [180, 101.25], width: 360, opacity: 1, corners: [14, 0] }],
  ['fills its slot in the full player', 1, 0, { center: [184, 290], width: 320, opacity: 1, corners: [14, 14] }],
])('the YouTube video %s', (_, progress, reveal, expected) => {
  // With the mini video shown, scale is 360 / 320 = 1.125 and the centre's y is 360 * 9 / 32 =
  // 101.25.
  const { x, y, scale, opacity, topRadius, bottomRadius } = getYoutubePlace({ progress, reveal, rowWidth: 360, slot });
  expect({
    center: [x + slot.width / 2, y + slot.height / 2],
    width: slot.width * scale,
    opacity,
    corners: [topRadius * scale, bottomRadius * scale],
  }).toEqual(expected);
});
