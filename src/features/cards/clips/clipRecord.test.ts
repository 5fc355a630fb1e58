/*
 * Checks how a clip's time is written, and that the status `done` alone makes a clip neither ready
 * nor playable.
 */
import { i18n } from '@/locales/i18n';
import { formatClipTimeRange, isPlayableClip, isReadyClip } from './clipRecord';

// Fractions of a second are dropped: 3725.9 is 1 h, 2 min and 5 s. A null or absent bound gives
// way to `point`, 42.
test.each([
  [{ clipStart: 65, clipEnd: 100 }, '1:05 – 1:40'],
  [{ clipStart: 3725.9, clipEnd: 3790 }, '1:02:05 – 1:03:10'],
  [{ clipStart: 0, clipEnd: 12 }, '0:00 – 0:12'],
  [{ clipStart: 30, clipEnd: null }, 'Clip at 0:42'],
  [{}, 'Clip at 0:42'],
])('%j is shown as %s', (span, text) => {
  expect(formatClipTimeRange({ ...span, point: 42 }, i18n.t)).toBe(text);
});

test('a clip without text or media can be neither exported nor played, though its status is "done"', () => {
  expect(isReadyClip({ content: ' \n' }, 'done')).toBe(false);
  expect(isReadyClip({ content: 'Two bulges.' }, 'done')).toBe(true);
  expect(isReadyClip({ content: 'Two bulges.' }, 'processing')).toBe(false);
  expect(isPlayableClip({ audioLocation: ' ' }, 'done')).toBe(false);
  expect(isPlayableClip({ audioLocation: 'clips/9.m4a' }, 'done')).toBe(true);
});
