import type { EpisodeQueueItem } from '@/core/client/records/queue';
import {
  addQueueItem,
  addQueueItems,
  advanceQueueItems,
  moveQueueItem,
  parseStoredEpisodeQueue,
  toLocalQueueItem,
  toQueuePlaybackItem,
  type QueueAction,
} from './episodeQueue';

const entry = (seq: number, fields: Partial<EpisodeQueueItem> = {}): EpisodeQueueItem => ({
  id: `e${seq}`,
  seq,
  title: `Episode ${seq}`,
  podName: 'Sea Radio',
  podCover: '',
  link: `https://host.example/${seq}.mp3`,
  linkType: 'mp3',
  time: 0,
  duration: 3600,
  expectDuration: null,
  expectTotalBytes: null,
  transcribed: true,
  completed: false,
  ...fields,
});
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);
const queue = (...seqs: number[]) => seqs.map((seq) => entry(seq));
const seqs = (list: EpisodeQueueItem[]) => list.map((item) => item.seq);

test.each<[number[], number, QueueAction, number[]]>([
  [[1, 2, 3], 7, 'playNow', [7, 1, 2, 3]],
  [[1, 2, 3], 7, 'playNext', [1, 7, 2, 3]],
  [[1, 2, 3], 7, 'addToEnd', [1, 2, 3, 7]],
  [[], 7, 'playNext', [7]],
  [[1, 2, 3], 2, 'playNow', [2, 1, 3]],
  [[1, 2, 3], 2, 'addToEnd', [1, 3, 2]],
  [[1, 2, 3], 1, 'addToEnd', [1, 2, 3]],
])('%j and %d with %s gives %j', (list, seq, action, result) => {
  expect(seqs(addQueueItem(queue(...list), entry(seq), action, 'reject').items)).toEqual(result);
});

test('an episode queued again keeps what the queue knows of it and takes the new time', () => {
  const list = [entry(1), entry(2, { title: 'As queued', ut: 5 })];
  const { items } = addQueueItem(list, entry(2, { title: 'Other', time: 90 }), 'playNow', 'reject');
  expect(items[0]).toMatchObject({ title: 'As queued', time: 90, ut: 5 });
});

test('a full queue refuses a new episode or drops its last one, and still moves a queued one', () => {
  const full = queue(...range(1, 100));
  expect(addQueueItem(full, entry(500), 'playNow', 'reject')).toEqual({
    status: 'overflow',
    overflowCount: 1,
    items: full,
  });
  expect(seqs(addQueueItem(full, entry(500), 'playNow', 'dropTail').items)).toEqual([500, ...range(1, 99)]);
  expect(seqs(addQueueItem(full, entry(100), 'playNow', 'reject').items)).toEqual([100, ...range(1, 99)]);
});

test('many at once: known and repeated ones are left out, the last queued ones make room', () => {
  const ten = queue(...range(1, 10));
  expect(seqs(addQueueItems(ten, queue(3, 20, 21, 20), 'playNext', 'reject').items)).toEqual([
    1,
    20,
    21,
    ...range(2, 10),
  ]);
  const many = queue(...range(101, 195));
  expect(addQueueItems(ten, many, 'playNext', 'reject')).toMatchObject({ status: 'overflow', overflowCount: 5 });
  expect(seqs(addQueueItems(ten, many, 'playNext', 'dropTail').items)).toEqual([1, ...range(101, 195), 2, 3, 4, 5]);
  expect(seqs(addQueueItems(ten, queue(...range(101, 250)), 'addToEnd', 'dropTail').items)).toEqual(range(101, 200));
});

test.each([
  [1, 2, [2, 3, 1, 4]],
  [3, -5, [3, 1, 2, 4]],
  [3, 99, [1, 2, 4, 3]],
])('moving %d to %d gives %j', (seq, target, result) => {
  expect(seqs(moveQueueItem(queue(1, 2, 3, 4), seq, target))).toEqual(result);
});

test('what changes nothing gives the same list, so that nothing is written', () => {
  const list = queue(5, 6, 7);
  expect(moveQueueItem(list, 6, 1)).toBe(list);
  expect(moveQueueItem(list, 9, 0)).toBe(list);
  expect(advanceQueueItems(list, [6])).toBe(list);
});

test('played episodes leave from the head on', () => {
  expect(seqs(advanceQueueItems(queue(5, 6, 7, 5), [5, 6]))).toEqual([7, 5]);
  expect(advanceQueueItems(queue(5), [5])).toEqual([]);
});

test('a stored queue is read whole or not at all, up to its capacity', () => {
  expect(parseStoredEpisodeQueue({ version: 3, list: queue(...range(1, 120)) })?.list).toHaveLength(100);
  expect(parseStoredEpisodeQueue({ version: 3, list: [entry(1, { isVBR: true })] })?.list).toEqual([
    entry(1, { isVBR: true }),
  ]);
  expect(parseStoredEpisodeQueue({ version: 3, list: [entry(1), { ...entry(2), completed: undefined }] })).toBeNull();
  expect(parseStoredEpisodeQueue([])).toBeNull();
});

test('a queue that an older app stored opens', () => {
  // Stored on devices since version 1. Never change it.
  const stored =
    '{"version":1767225600000,"list":[{"id":"ep-7","seq":7,"time":61.5,"duration":1800,"expectDuration":null,' +
    '"expectTotalBytes":null,"link":"https://host.example/7.mp3","linkType":"mp3","title":"Tides","podCover":"",' +
    '"podName":"Sea Radio","transcribed":false,"completed":false}]}';
  const [entryOfToday] = parseStoredEpisodeQueue(JSON.parse(stored))!.list;
  expect(toQueuePlaybackItem(entryOfToday!)).toMatchObject({ id: 'episode-7', initialTime: 61.5, duration: 1800 });
});

test('an entry plays from where it was left, or from the start once it was heard', () => {
  expect(toQueuePlaybackItem(entry(7, { time: 3500, duration: null, expectDuration: 3600 }))).toMatchObject({
    id: 'episode-7',
    artworkUrl: null,
    duration: 3600,
    initialTime: 3500,
  });
  expect(toQueuePlaybackItem(entry(7, { time: 3500, completed: true })).initialTime).toBe(0);
});

test('an item becomes the entry that it was made from; a download or a clip becomes none', () => {
  const item = toQueuePlaybackItem(entry(7, { time: 60 }));
  expect(toLocalQueueItem(item)).toEqual({ ...entry(7, { time: 60 }), isVBR: false, ut: expect.any(Number) });
  expect(toLocalQueueItem({ ...item, offline: true })).toBeNull();
  expect(toLocalQueueItem({ ...item, owner: 'clip' })).toBeNull();
});
