/*
 * Compares `createMd5` with Node's MD5 on random bytes. The lengths lie around 56 and 64, where
 * the padding of MD5 spills into another block.
 */
import { createHash, randomBytes } from 'node:crypto';
import { createMd5 } from './md5';

test.each([0, 1, 55, 56, 63, 64, 65, 119, 120, 1000, 4096])(
  '%d bytes have the right digest, in pieces of any size',
  (length) => {
    const bytes = randomBytes(length);
    const expected = createHash('md5').update(bytes).digest('hex');
    for (const piece of [1, 7, 64, 1000]) {
      const digest = createMd5();
      for (let at = 0; at < length; at += piece) digest.add(bytes.subarray(at, at + piece));
      expect(digest.finish()).toBe(expected);
    }
  },
);
