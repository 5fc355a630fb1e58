import { i18n } from '@/locales/i18n';
import { formatProcessedTime } from './processedTime';

const now = Date.UTC(2026, 2, 5, 12);
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

test.each([
  [MINUTE - 1, 'Just now'],
  [MINUTE, '1m ago'],
  [HOUR - 1, '59m ago'],
  [HOUR, '1h ago'],
  [24 * HOUR - 1, '23h ago'],
  [24 * HOUR, '4 Mar'],
  [-5000, '5 Mar'],
])('%i ms ago is "%s"', (age, text) => {
  expect(formatProcessedTime(new Date(now - age).toISOString(), 'en-GB', i18n.t, now)).toBe(text);
});

test.each([
  ['5 Mar 2024', '5 Mar'],
  ['', null],
  [null, null],
  ['soon', null],
])('%p is %p', (time, text) => {
  expect(formatProcessedTime(time, 'en-GB', i18n.t, now)).toBe(text);
});
