/*
 * Checks how key presses add up and how targets stay between 0 and the duration.
 */
import { getKeyboardSeek, type KeyboardSeek } from './keyboardSeek';

const player = { currentTime: 100, duration: 600 };

// 2800 is exactly 1000 ms after 1800, which no longer counts as quick.
test('quick presses add up although the player has not moved yet; after a pause they start from where it is', () => {
  const press = (last: KeyboardSeek | null, now: number) => getKeyboardSeek(last, -15, player, now);
  const third = press(press(press(null, 0), 900), 1800);
  expect(third.target).toBe(55);
  expect(press(third, 2800).target).toBe(85);
});

test.each([
  [-15, 10, 0],
  [30, 590, 600],
])('a step of %i from %i s ends at %i s', (step, currentTime, target) => {
  expect(getKeyboardSeek(null, step, { ...player, currentTime }, 0).target).toBe(target);
});
