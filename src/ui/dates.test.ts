import { i18n } from '@/locales/i18n';
import { setTimeZone } from '../../test/timeZone';
import {
  formatEpisodeDate,
  formatEpisodeDateWithYear,
  formatEpisodeDuration,
  formatEpisodeMeta,
  formatMediumDate,
  formatMediumDateAndTime,
  formatPodcastUpdatedDate,
} from './dates';

const homeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
afterEach(() => setTimeZone(homeZone));

test.each([
  ['UTC', 'Mar 5', 'Mar 5'],
  ['America/Los_Angeles', 'Mar 4', 'Mar 5'],
  ['Pacific/Kiritimati', 'Mar 5', 'Mar 6'],
])('in %s a moment is shown on the phone’s calendar, and a day stays that day', (zone, midnight, evening) => {
  setTimeZone(zone);
  const format = (text: string) => formatEpisodeDate(text, 'en-US');
  expect(['2024-03-05', '2024-03-05T00:00Z', '2024-03-05T09:00:00.123456+09:00'].map(format)).toEqual(
    Array(3).fill(midnight),
  );
  expect(['2024-03-05T19:00:00Z', '2024-03-05 14:00:00-0500'].map(format)).toEqual([evening, evening]);
  expect(['5 Mar 2024', '2024-03-05T00:30', '2024-03-05T23:30:00'].map(format)).toEqual(Array(3).fill('Mar 5'));
});

test('a time of day is that of the phone, wherever it moves', () => {
  const moment = '2024-03-05T23:30:00Z';
  const format = (zone: string) => {
    setTimeZone(zone);
    return [moment, Date.parse(moment)].map((date) => formatMediumDateAndTime(date, 'en-GB'));
  };
  expect(format('UTC')).toEqual(['5 Mar 2024, 23:30', '5 Mar 2024, 23:30']);
  expect(format('Asia/Tokyo')).toEqual(['6 Mar 2024, 08:30', '6 Mar 2024, 08:30']);
});

test.each([null, '', ' 2024-03-05', '5 mar 2024', '5 March 2024', '005 Mar 2024', '2024-13-01', '2024-02-30', 'soon'])(
  'does not read %p as a date',
  (text) => expect(formatEpisodeDateWithYear(text, 'en-US')).toBeNull(),
);

test('each place shows the fields it has room for, in the order of the locale', () => {
  expect(formatEpisodeDateWithYear('31 Feb 2024', 'en-GB')).toBe('2 Mar 2024');
  expect(formatEpisodeDateWithYear('5 Mar 2024', 'ja')).toBe('2024年3月5日');
  expect(formatMediumDate('2024-03-05T12:00:00Z', 'ja')).toBe('2024/03/05');
  expect(formatMediumDate('2024-03-05T12:00:00Z', 'en-US')).toBe('Mar\u00A05,\u00A02024');
  expect(formatMediumDate('2024-03-05T12:00:00Z', 'zh-CN')).toBe('2024\u2060年\u20603\u2060月\u20605\u2060日');
  expect(formatMediumDate('5 Mar 2024', 'en-US')).toBeNull();
  const now = new Date(2024, 6, 1);
  expect(formatPodcastUpdatedDate('2024-03-05T12:00:00Z', 'en-US', now)).toBe('Mar 5');
  expect(formatPodcastUpdatedDate('2023-03-05T12:00:00Z', 'en-US', now)).toBe('Mar 5, 2023');
});

test.each([
  ['59', '1 min'],
  ['89', '1 min'],
  ['90', '2 min'],
  ['59:29', '59 min'],
  ['59:30', '1 hr 0 min'],
  ['1:02:03', '1 hr 2 min'],
  ['0', null],
  ['', null],
  ['1:xx', null],
])('a duration of %p reads %p', (duration, text) => {
  expect(formatEpisodeDuration(duration, i18n.t)).toBe(text);
});

test('leaves out what is not known', () => {
  expect(formatEpisodeMeta('5 Mar 2024', 5400, 'en-US', i18n.t)).toBe('Mar 5 · 1 hr 30 min');
  expect(formatEpisodeMeta('soon', 120, 'en-US', i18n.t)).toBe('2 min');
  expect(formatEpisodeMeta(null, null, 'en-US', i18n.t)).toBe('');
});
