/*
 * Checks the text that reaches the console for each kind of failure, and what is left out of it.
 */
import { ApiError } from './client/apiError';
import { noteFailure } from './noteFailure';

/**
 * The reply and the query of `url` hold private values. The log line is built from the method, the
 * schema path and the status alone.
 */
const refusal = new ApiError({
  headers: new Headers(),
  method: 'PUT',
  rawBody: '{"message":"mira@example.com is unknown"}',
  schemaPath: '/api/user/clips/{id}',
  status: 403,
  url: 'https://service.test/api/user/clips/7?key=s3cret',
});

// A cause is described by the same rules as the error around it, so wrapping a refusal doesn't
// reveal its reply.
test.each([
  ['a refusal', refusal, 'PUT /api/user/clips/{id} answered 403'],
  [
    'a failure that wraps another',
    new Error('Could not send the clip', { cause: refusal }),
    'Error: Could not send the clip (PUT /api/user/clips/{id} answered 403)',
  ],
  [
    'an address and a token',
    new TypeError('No answer from https://a.test/b.mp3?token=s3cret with Bearer eyJhbGc.eyJzdWI.c2ln'),
    'TypeError: No answer from https://a.test/b.mp3?… with (token)',
  ],
  ['what is no error', 'gone', 'gone'],
])('%s is noted without secrets', (_, error, text) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  noteFailure('clips', error);
  expect(warn).toHaveBeenCalledWith(`clips: ${text}`);
  warn.mockRestore();
});
