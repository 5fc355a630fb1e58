/*
 * Follows the tint state through its pure functions: a start, a change that fades, and the end of
 * that fade, with the cases that skip the fade or outlive it.
 */
import type { PlayerTint } from '@/features/cards/tint/playerTint';
import { endTint, followTint, startTint } from './tintTransition';

const tint = (gradientTop: string) => ({ gradientTop, gradientBottom: '#000000' }) as PlayerTint;
const [red, blue, green] = [tint('#ff0000'), tint('#0000ff'), tint('#00ff00')];

test('colours of the next cover fade in over the last ones, which then go', () => {
  const shown = startTint(red, false);
  // The tint is a new object with equal colours. The state itself must come back, because
  // usePlayerTint sets state whenever it gets another one.
  expect(followTint(shown, tint('#ff0000'), false, false)).toBe(shown);
  const fading = followTint(shown, blue, false, false);
  expect(fading).toMatchObject({ current: blue, previous: red, isAnimating: true });
  expect(endTint(fading, fading.id)).toMatchObject({ current: blue, previous: null, isAnimating: false });
});

test('a change during a fade starts its own, which the end of the first does not cut short', () => {
  const first = followTint(startTint(red, false), blue, false, false);
  const second = followTint(first, green, false, false);
  expect(second).toMatchObject({ current: green, previous: blue });
  // The first fade has id 1 and the second id 2, so the late end of the first matches nothing.
  expect(endTint(second, first.id)).toBe(second);
});

test.each([
  ['another theme', true, false],
  ['reduced motion', false, true],
])('%s shows new colours at once', (_, isDark, reduceMotion) => {
  const next = followTint(startTint(red, false), blue, isDark, reduceMotion);
  expect(next).toMatchObject({ current: blue, previous: null, isAnimating: false });
});
