import { getCollapsedRect } from './morph';
import { getYoutubePlace } from './youtubePlace';

const slot = { x: 24, y: 200, width: 320, height: 180 };

test('the video grows out of the top of the row, which keeps its place', () => {
  const row = { width: 320, right: 340, bottom: 70, windowHeight: 800 };
  expect(getCollapsedRect({ ...row, videoReveal: 0 })).toEqual({ x: 20, y: 672, width: 320, height: 58 });
  expect(getCollapsedRect({ ...row, videoReveal: 1 })).toEqual({ x: 20, y: 492, width: 320, height: 238 });
});

test.each([
  ['waits unseen behind the cover of the row', 0, 0, { center: [28, 29], width: 44, opacity: 0, corners: [10, 0] }],
  ['lies above the row as wide as that', 0, 1, { center: [180, 101.25], width: 360, opacity: 1, corners: [14, 0] }],
  ['fills its slot in the full player', 1, 0, { center: [184, 290], width: 320, opacity: 1, corners: [14, 14] }],
])('the YouTube video %s', (_, progress, reveal, expected) => {
  const { x, y, scale, opacity, topRadius, bottomRadius } = getYoutubePlace({ progress, reveal, rowWidth: 360, slot });
  expect({
    center: [x + slot.width / 2, y + slot.height / 2],
    width: slot.width * scale,
    opacity,
    corners: [topRadius * scale, bottomRadius * scale],
  }).toEqual(expected);
});
