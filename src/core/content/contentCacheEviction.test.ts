import { pickEntriesToEvict } from './contentCacheEviction';

const MIB = 1024 * 1024;

test.each([
  ['nothing within the limits', [60, 60], []],
  ['the oldest when together they are too large', [100, 30, 1], [100]],
  ['as many as it takes', [50, 60, 70, 40], [50, 60]],
  ['one that is too large alone', [121], [121]],
])('what has to go: %s', (_, sizes, evicted) => {
  const entries = sizes.map((size) => ({ byte_size: size * MIB }));
  expect(pickEntriesToEvict(entries).map((entry) => entry.byte_size / MIB)).toEqual(evicted);
});

test('the oldest above 500 entries', () => {
  const entries = Array.from({ length: 502 }, (_, id) => ({ id, byte_size: 1 }));
  expect(pickEntriesToEvict(entries).map((entry) => entry.id)).toEqual([0, 1]);
});
