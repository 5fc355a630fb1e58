import { RefusalError } from '@/core/client/refusal';
import { readDetailAccessFailure } from './accessFailure';

const notFound = (message: string | null = null) => ({ kind: 'not-found', message });

test.each([
  [
    { errorCode: 'redirect', result: { redirectSeq: 7 } },
    { kind: 'redirect', redirectSeq: 7 },
  ],
  // To itself, to nowhere, to something that is no number of an episode.
  [{ errorCode: 'redirect', result: { redirectSeq: 5 } }, notFound()],
  [{ errorCode: 'redirect', errorMessage: 'Moved' }, notFound()],
  [{ errorCode: 'redirect', result: { redirectSeq: 1.5 } }, notFound()],
  [{ errorCode: 'redirect', result: { redirectSeq: '7' } }, notFound()],
  [{ errorCode: 'private-denied', errorMessage: 'No' }, { kind: 'private-denied' }],
  [{ errorCode: 'withdrawn', errorMessage: ' Gone ' }, notFound(' Gone ')],
  [{ errorMessage: '  ' }, notFound()],
  [null, notFound()],
])('%j', (reply, failure) => {
  expect(readDetailAccessFailure(new RefusalError(reply), '5')).toEqual(failure);
});

test('a lost connection says nothing about the page', () => {
  expect(readDetailAccessFailure(new TypeError('Network request failed'), '5')).toBeNull();
});
