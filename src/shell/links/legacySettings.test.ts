import { resolveLegacySettingsHref } from './legacySettings';

test.each([
  [' NOTIFICATIONS ', '/settings/notifications'],
  [['account', 'anything'], '/account'],
  [undefined, '/settings'],
  ['', '/settings'],
  ['billing', '/settings'],
  ['constructor', '/settings'],
])('the section %j leads to %s', (section, href) => {
  expect(resolveLegacySettingsHref(section)).toBe(href);
});
