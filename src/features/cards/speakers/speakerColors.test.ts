/*
 * Checks how colours are dealt out, with each letter of a string standing for a speaker.
 */
import { assignSpeakerColorIndexes } from './speakerColors';

test.each([
  ['AHAO', [2, 3, 4]],
  ['ABCDEFGHI', [2, 3, 4, 5, 6, 0, 1, 2, 3]],
])('the speakers %s get the colours %j', (names, expected) => {
  expect([...assignSpeakerColorIndexes(names).values()]).toEqual(expected);
});
