/*
 * Checks how limit times are read and formatted, including values that are no time.
 */
import { formatRateLimitTime, readRateLimitExpireAt } from './processingFailure';

test('a limit ends at the same time in seconds and in milliseconds', () => {
  const seconds = 1_800_000_000;
  const times = [seconds, { expireAt: seconds * 1000 }].map((result) =>
    formatRateLimitTime(readRateLimitExpireAt(result), 'en-GB'),
  );
  expect(times[0]).toMatch(/^\d\d:\d\d$/);
  expect(times[1]).toBe(times[0]);
  // A malformed locale makes toLocaleTimeString throw, and the fallback without a locale must
  // still give a text.
  expect(formatRateLimitTime(seconds, 'no locale')).toBeTruthy();
  for (const result of [0, -1, [seconds], String(seconds), { expireAt: '5' }, null]) {
    expect(readRateLimitExpireAt(result)).toBeNull();
  }
});
