/*
 * Checks which texts read as seconds: later parts must stay below 60, while the first may exceed
 * it.
 */
import { parseEpisodeTimestamp } from './timestamp';

test.each([
  ['1:02:03', 3723],
  ['75', 75],
  ['90:00', 5400],
  [' 1:02 ', 62],
  ['1:02.5', 62.5],
  ['1:60', null],
  ['1:2:3:4', null],
  ['-5', null],
  ['a:10', null],
  ['', null],
  [null, null],
])('%j is at %j seconds', (text, seconds) => {
  expect(parseEpisodeTimestamp(text)).toBe(seconds);
});
