/*
 * Checks the queue on two levels. The ordering functions addOne, addMany and advance run directly
 * on arrays of episode numbers, and the routes are then called through a client that openService
 * provides. Each of the route tests enters the service under its own name and relies on the sample
 * data, so a change to the sample queue or catalogue can break the numbers expected here.
 */
import { openService } from '../test/openService';
import { addMany, addOne, advance } from '../world/upNext';

/**
 * Both ends are included: numbers(1, 3) gives [1, 2, 3].
 */
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);
const full = numbers(1, 100);

describe('rules of the queue', () => {
  // The last argument says whether the tail may be dropped. When many push out the tail, the head
  // 1 and the 95 new ones leave four of 100 places, so 2 to 5 stay and 6 to 10 go.
  test.each([
    ['a new one goes behind the head', addOne([1, 2, 3], 7, 'playNext', false), [1, 7, 2, 3]],
    ['a new one opens an empty queue', addOne([], 7, 'playNext', false), [7]],
    ['a queued one moves to the head', addOne([1, 2, 3], 2, 'playNow', false), [2, 1, 3]],
    ['the head stays', addOne([1, 2, 3], 1, 'addToEnd', false), [1, 2, 3]],
    ['a full queue drops its tail', addOne(full, 101, 'playNow', true), [101, ...numbers(1, 99)]],
    ['a queued one moves in a full queue', addOne(full, 50, 'addToEnd', false), [...full.filter((n) => n !== 50), 50]],
    ['several go in once each', addMany([1, 2], [3, 2, 3, 4], 'playNext', false), [1, 3, 4, 2]],
    [
      'many push out the tail',
      addMany(numbers(1, 10), numbers(11, 105), 'playNext', true),
      [1, ...numbers(11, 105), ...numbers(2, 5)],
    ],
    ['far too many are cut', addMany(numbers(1, 10), numbers(11, 160), 'playNext', true), numbers(11, 110)],
  ])('%s', (_, added, seqs) => expect(added).toEqual({ seqs }));

  // Ten queued and 95 new episodes make 105, which is 5 above the limit of 100.
  test('a full queue refuses new episodes, and says how many are too many', () => {
    expect(addOne(full, 101, 'playNow', false)).toEqual({ overflow: 1 });
    expect(addMany(numbers(1, 10), numbers(11, 105), 'playNext', false)).toEqual({ overflow: 5 });
  });

  // In the second call 5 is at the head and was not played, so 6 stays behind it although it was.
  test('only played episodes at the head are removed', () => {
    expect(advance([5, 6, 7], [5, 6])).toEqual([7]);
    expect(advance([5, 6, 7], [6])).toEqual([5, 6, 7]);
  });
});

describe('the queue over the wire', () => {
  const enter = openService();

  test('the playing episode becomes the head with its position, and only changes increase the version', async () => {
    const app = await enter('queue');
    const read = async () => (await app.GET('/api/user/playlist')).data!;
    const before = await read();
    expect(before.list.map(({ seq }) => seq)).toEqual([1102, 1117, 1501]);

    const item = { seq: 1101, time: 12 };
    await app.POST('/api/user/playlist/items', {
      body: { action: 'playNow', item, overflowStrategy: 'reject', version: before.version },
    });
    const started = await read();
    expect(started.list[0]).toMatchObject({ seq: 1101, time: 12, link: '/media/episodes/1101.mp3' });
    expect(started.version).toBeGreaterThan(before.version);

    const report = { seq: 1101, time: 95, duration: 600, updatedAt: 2000 };
    await app.PUT('/api/user/playlist/playing', { body: report });
    await app.PUT('/api/user/playlist/playing', { body: { ...report, time: 40, updatedAt: 1000 } }); // an older report that arrives late
    // A position report doesn't go through setQueue, so the version must equal the one read
    // before. The empty objects only demand that three more items follow the head.
    expect(await read()).toMatchObject({ version: started.version, list: [{ time: 95 }, {}, {}, {}] });
  });

  test('a list made of the queue keeps its order', async () => {
    const app = await enter('queue to list');
    // 9999 is the item that gets skipped, and the spaces around the name are cut off.
    const { data: saved } = await app.POST('/api/user/playlist/save-list', {
      body: { mode: 'create', icon: 'star', items: [1102, 9999, 1501], name: ' Tonight ' },
    });
    expect(saved?.result).toEqual({ listName: 'Tonight', savedCount: 2, skippedCount: 1 });
    const { data: lists } = await app.GET('/api/user/lists/all');
    const query = { name: null, page: 0, pageSize: 20 };
    const { data: entries } = await app.GET('/api/user/lists/{id}/episodes/inf', {
      params: { path: { id: lists![0]!.Id }, query },
    });
    expect(entries!.map(({ EpisodeId }) => EpisodeId)).toEqual(['ep-1102', 'ep-1501']);
  });
});
