import { ApiError } from '@/core/client/apiError';
import { formatRateLimitTime, readRateLimitExpireAt, readStructuredProcessingFailure } from './processingFailure';

const failedWith = (rawBody: string) =>
  new ApiError({ status: 429, rawBody, headers: new Headers(), method: 'POST', url: '/', schemaPath: null });

test('a refusal is read from a failed request, and nothing else is taken for one', () => {
  const refusal = { success: false, errorCode: 'private', errorMessage: 7, result: { expireAt: 5 } };
  expect(readStructuredProcessingFailure(failedWith(JSON.stringify(refusal)))).toEqual({
    ...refusal,
    errorMessage: undefined,
  });
  for (const error of [failedWith('{"success":false}'), failedWith('[]'), failedWith('Bad gateway'), new Error('x')]) {
    expect(readStructuredProcessingFailure(error)).toBeNull();
  }
});

test('a limit ends at the same time in seconds and in milliseconds', () => {
  const seconds = 1_800_000_000;
  const times = [seconds, { expireAt: seconds * 1000 }].map((result) =>
    formatRateLimitTime(readRateLimitExpireAt(result), 'en-GB'),
  );
  expect(times[0]).toMatch(/^\d\d:\d\d$/);
  expect(times[1]).toBe(times[0]);
  expect(formatRateLimitTime(seconds, 'no locale')).toBeTruthy();
  for (const result of [0, -1, [seconds], String(seconds), { expireAt: '5' }, null]) {
    expect(readRateLimitExpireAt(result)).toBeNull();
  }
});
