/*
 * Checks the exact query text: null becomes `_NULL_`, lists and objects become encoded JSON, and
 * undefined fields vanish.
 */
import { legacyQuerySerializer } from './querySerializer';

test.each([
  [{ a: 1, b: null, c: [1, 2] }, 'a=1&b=_NULL_&c=%5B1%2C2%5D'],
  [
    { q: 'two words & more', on: false, filter: { a: 'é' } },
    'q=two+words+%26+more&on=false&filter=%7B%22a%22%3A%22%C3%A9%22%7D',
  ],
  [{ a: undefined }, ''],
])('%j is sent as %s', (query, text) => expect(legacyQuerySerializer(query)).toBe(text));
