import { getTickCount, getTickIndex, getTickRate, settleDuration, settleRulerIndex } from './rulerMotion';

test('every tenth has its tick, and gives its rate back', () => {
  expect([getTickCount(3.5), getTickCount(2)]).toEqual([31, 16]);
  const rates = Array.from({ length: 31 }, (_, index) => getTickRate(index));
  expect(rates.slice(0, 8)).toEqual([0.5, 0.6, 0.7, 0.8, 0.9, 1, 1.1, 1.2]);
  expect(rates.map(getTickIndex)).toEqual(rates.map((_, index) => index));
});

test.each([
  ['a fling to the left goes on to a faster one', 120, -500, 2],
  ['a fling to the right goes back', 120, 500, 1],
  ['a finger at rest half way takes the faster one', 6, 0, 0.6],
  ['the ruler ends at its slowest', 10, 4000, 0.5],
  ['and at its fastest', 340, -4000, 3.5],
])('%s', (_name, offset, velocity, rate) => {
  expect(getTickRate(settleRulerIndex(offset, velocity, 31))).toBe(rate);
});

test('a longer way takes longer, up to half a second', () => {
  expect([12, -12, 350, 1000].map(settleDuration)).toEqual([209.6, 209.6, 480, 480]);
});
