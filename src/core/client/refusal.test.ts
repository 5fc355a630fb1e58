import { ApiError } from './apiError';
import { expectSuccess } from './expectSuccess';
import { readRefusal, refusedAs } from './refusal';

const failedWith = (rawBody: string) =>
  new ApiError({ status: 429, rawBody, headers: new Headers(), method: 'POST', url: '/', schemaPath: null });

test('a refusal is read from a failed request, and nothing else is taken for one', () => {
  const refusal = { success: false, errorCode: 'private', errorMessage: 7, result: { expireAt: 5 } };
  expect(readRefusal(failedWith(JSON.stringify(refusal)))).toEqual({
    ...refusal,
    errorMessage: undefined,
  });
  for (const error of [failedWith('{"success":false}'), failedWith('[]'), failedWith('Bad gateway'), new Error('x')]) {
    expect(readRefusal(error)).toBeNull();
  }
});

test.each([
  ['a failed status', async () => Promise.reject(failedWith('')), 'Could not save'],
  ['an ordinary reply', async () => expectSuccess({ success: false, errorCode: 'private' }), 'Could not save'],
  ['no network', async () => Promise.reject(new TypeError('Failed to fetch')), 'Failed to fetch'],
])('only a refusal gets the message for users: %s', async (_, call, message) => {
  await expect(call().catch(refusedAs('Could not save'))).rejects.toThrow(message);
});
