/*
 * Checks that holds on one key add up across callers: `a` is held three times, then once, and
 * leaves the map at zero.
 */
import { retainTrackedKeys } from './trackedKeys';

test('a key stays until everything that held it let go', () => {
  const counts = new Map<string, number>();
  const releaseTwice = retainTrackedKeys(counts, ['a', 'a', 'b']);
  const releaseOnce = retainTrackedKeys(counts, ['a']);
  expect([...counts]).toEqual([['a', 3], ['b', 1]]); // prettier-ignore
  releaseTwice();
  expect([...counts]).toEqual([['a', 1]]);
  releaseOnce();
  expect(counts.size).toBe(0);
});
