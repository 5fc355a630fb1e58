import { getKeyboardSeek, type KeyboardSeek } from './keyboardSeek';

const player = { itemId: 'episode-1', currentTime: 100, duration: 600, loading: false };

test('quick presses add up while the player still moves for the first; after a pause they start from where it is', () => {
  const press = (last: KeyboardSeek | null, now: number, loading = true) =>
    getKeyboardSeek(last, -15, { ...player, loading }, now);
  const third = press(press(press(null, 0, false), 900), 1800);
  expect(third?.target).toBe(55);
  expect(press(third, 2800, false)?.target).toBe(85);
  expect(press(third, 2800)).toBeNull();
});

test('a press past the end does not move the next episode', () => {
  const last = getKeyboardSeek(null, 30, { ...player, currentTime: 590 }, 0);
  const next = { ...player, itemId: 'episode-2', currentTime: 0 };
  expect(getKeyboardSeek(last, 30, next, 500)?.target).toBe(30);
  expect(getKeyboardSeek(last, 30, { ...next, loading: true }, 500)).toBeNull();
});

test.each([
  [-15, 10, 0],
  [30, 590, 600],
])('a step of %i from %i s ends at %i s', (step, currentTime, target) => {
  expect(getKeyboardSeek(null, step, { ...player, currentTime }, 0)?.target).toBe(target);
});
