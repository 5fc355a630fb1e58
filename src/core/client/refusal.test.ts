/*
 * Checks which failures count as a refusal of the service, and which of them get a message meant
 * for users.
 */
import { ApiError } from './apiError';
import { readRefusal, RefusalError, refusedAs } from './refusal';

const failedWith = (rawBody: string) =>
  new ApiError({ status: 429, rawBody, headers: new Headers(), method: 'POST', url: '/', schemaPath: null });

test('a refusal is also read from a failed request, and nothing else is taken for one', () => {
  // The message is a number, so `text` becomes null, while the code and the result are kept.
  const refusal = { success: false, errorCode: 'private', errorMessage: 7, result: { expireAt: 5 } };
  expect(readRefusal(failedWith(JSON.stringify(refusal)))).toMatchObject({
    code: 'private',
    text: null,
    result: { expireAt: 5 },
  });
  // In turn: no `errorCode`, not an object with fields, not JSON, and not an `ApiError`.
  for (const error of [failedWith('{"success":false}'), failedWith('[]'), failedWith('Bad gateway'), new Error('x')]) {
    expect(readRefusal(error)).toBeNull();
  }
});

// The first body is empty: `refusedAs` goes by the class of the error, not by what the body says.
test.each([
  ['a failed status', failedWith(''), 'Could not save'],
  ['an ordinary reply', new RefusalError({ errorCode: 'private' }), 'Could not save'],
  ['no network', new TypeError('Failed to fetch'), 'Failed to fetch'],
])('only a refusal gets the message for users: %s', async (_, error, message) => {
  await expect(Promise.reject(error).catch(refusedAs('Could not save'))).rejects.toThrow(message);
});
