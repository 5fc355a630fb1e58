import { getProfileDisplayName } from './profileDisplayName';

test.each<[Parameters<typeof getProfileDisplayName>, string]>([
  [[' Mira ', 'Mira Lind', 'mira@example.com', 'Account'], 'Mira'],
  [['  ', ' Mira Lind ', 'mira@example.com', 'Account'], 'Mira Lind'],
  [[null, 42, 'mira@example.com', 'Account'], 'mira@example.com'],
  [[undefined, undefined, undefined, 'Account'], 'Account'],
  [[null, null, '', 'Account'], ''],
])('%j is called %j', (names, shown) => {
  expect(getProfileDisplayName(...names)).toBe(shown);
});
