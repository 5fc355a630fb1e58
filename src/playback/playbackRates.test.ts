/*
 * Checks how a rate is rounded to tenths, kept in bounds, stepped, cycled by a car's button and
 * shown.
 */
import {
  effectivePlaybackRate,
  formatPlaybackRate,
  nextCarPlaybackRate,
  normalizePlaybackRate,
  stepPlaybackRate,
} from './playbackRates';

// 0 and NaN are no rates and give 1, but 0.04 is above zero, so it rounds to 0 and is then lifted
// to 0.5.
test.each([
  [0, 1],
  [NaN, 1],
  [0.04, 0.5],
  [1.05, 1.1],
  [1.15, 1.2],
  [0.95, 1],
  [3.46, 3.5],
  [4, 3.5],
])('%d becomes the rate %d', (rate, normalized) => {
  expect(normalizePlaybackRate(rate)).toBe(normalized);
});

test('YouTube plays at twice the speed at most', () => {
  expect([effectivePlaybackRate(3, 'youtube'), effectivePlaybackRate(3, 'audio')]).toEqual([2, 3]);
});

test('steps stay on the grid and inside the bounds', () => {
  expect([stepPlaybackRate(1, 3), stepPlaybackRate(0.5, -1), stepPlaybackRate(3.5, 1)]).toEqual([1.3, 0.5, 3.5]);
  expect([stepPlaybackRate(1.9, 1, 2), stepPlaybackRate(2, 1, 2)]).toEqual([2, 2]);
});

test('the speed button of a car goes round', () => {
  const heard = [0.8];
  // The seventh press reaches 3 and the eighth wraps to 1, so 0.8 never comes back.
  for (let press = 0; press < 8; press++) heard.push(nextCarPlaybackRate(heard.at(-1)!));
  expect(heard).toEqual([0.8, 1, 1.2, 1.5, 1.8, 2, 2.5, 3, 1]);
  expect(nextCarPlaybackRate(2.2)).toBe(2.5);
});

test('rates show with one decimal', () => {
  expect([1, 1.25, 0, 10].map(formatPlaybackRate)).toEqual(['1.0×', '1.3×', '1.0×', '3.5×']);
});
