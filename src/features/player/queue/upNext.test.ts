import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { popQueueNavigation, type QueuePageName } from './queueNavigation';
import { describeEntryTime, getHeardPercent, getUpNext } from './upNext';

const entry = (seq: number, more: Partial<EpisodeQueueItem> = {}) =>
  ({ seq, time: 0, duration: null, expectDuration: null, ...more }) as EpisodeQueueItem;

test('the head is what plays, unless a download does', () => {
  const queue = [entry(1), entry(2), entry(3)];
  expect(getUpNext(queue, false)).toEqual({ current: queue[0], next: [queue[1], queue[2]], nextIndex: 1 });
  expect(getUpNext(queue, true)).toEqual({ current: null, next: queue, nextIndex: 0 });
  expect(getUpNext([], false)).toEqual({ current: null, next: [], nextIndex: 1 });
});

test.each<[Partial<EpisodeQueueItem>, string]>([
  [{}, '--:--'],
  [{ time: 95 }, '1:35 / --:--'],
  [{ expectDuration: 2880 }, '48:00'],
  [{ duration: 3600, expectDuration: 2880, time: 95 }, '1:35 / 1:00:00'],
])('an entry with %j reads %s', (fields, text) => {
  expect(describeEntryTime(entry(1, fields))).toBe(text);
});

test('what was heard never passes the end', () => {
  expect([getHeardPercent(700, 600), getHeardPercent(1.5, 100), getHeardPercent(-1, 600)]).toEqual([100, 2, 0]);
  expect([getHeardPercent(5, 0), getHeardPercent(5, null)]).toEqual([0, 0]);
});

test('back leads through the pages that were passed', () => {
  const back = (page: QueuePageName) => popQueueNavigation({ item: null, page }).page;
  expect((['saveIcons', 'save', 'options', 'actions', 'queue'] as const).map(back)).toEqual([
    'save',
    'options',
    'queue',
    'queue',
    'queue',
  ]);
});
