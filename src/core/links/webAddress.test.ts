/*
 * Checks that only http and https addresses with a host pass, trimmed but otherwise unchanged.
 */
import { readWebAddress } from './webAddress';

test.each([
  [' https://example.com/a?b#c ', 'https://example.com/a?b#c'],
  ['HTTP://example.com', 'HTTP://example.com'],
  ['javascript:alert(1)//https://example.com', null],
  ['intent://scan/#Intent;scheme=zxing;end', null],
  ['sonivex://episodes/1', null],
  ['https://', null],
  ['//example.com', null],
  ['  ', null],
  [null, null],
])('%s gives %s', (address, page) => {
  expect(readWebAddress(address)).toBe(page);
});
