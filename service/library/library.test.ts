/*
 * Tests the inbox and the read state of episodes through the API. The inbox is read to its end
 * before and after a change, and the two lists of episode numbers are compared. For the read
 * state, the episode's detail call tells whether it counts as seen.
 */
import type { FeedEpisodeRow } from '@/core/client/records/episodes';
import { openService } from '../test/openService';

const enter = openService();

test('the inbox comes page by page without gaps or repeats, and without completed episodes', async () => {
  const app = await enter('inbox');
  const readPage = async (cursor: string | null): Promise<FeedEpisodeRow[]> =>
    (await app.GET('/api/user/episodes/inbox', { params: { query: { cursor, pageSize: 20 } } })).data!;
  const readAll = async () => {
    const rows = await readPage(null);
    // A total that isn't a multiple of 20 means that the last page was short. With exactly 40 rows
    // one more page is requested, and the empty reply ends the loop.
    while (rows.length % 20 === 0) {
      const { PublishTime, Seq } = rows.at(-1)!;
      // The cursor names the last row by time and number, so that episodes published at the same
      // moment can be told apart.
      const next = await readPage(`${new Date(PublishTime).toISOString()}|${Seq}`);
      if (next.length === 0) break;
      rows.push(...next);
    }
    return rows.map(({ Seq }) => Seq);
  };
  const before = await readAll();
  expect(new Set(before).size).toBe(before.length);
  expect(before).toContain(1101);
  expect(before).not.toContain(1122); // hidden

  await app.PUT('/api/user/episodes/{episodeId}/complete', {
    params: { path: { episodeId: 'ep-1101' } },
    body: { isCompleted: true },
  });
  // Compares the whole list, so the other episodes must also keep their order.
  expect(await readAll()).toEqual(before.filter((seq) => seq !== 1101));
  await app.POST('/api/user/episodes/inbox/dismiss', {
    body: { cutoffAt: new Date(Date.now() - 30 * 86_400_000).toISOString() },
  });
  const left = await readAll();
  expect(left.length).toBeGreaterThan(10);
  expect(left.length).toBeLessThan(before.length - 20);
});

test('an episode marked unread stays so until it is played', async () => {
  const app = await enter('unread');
  const path = { episodeId: 'ep-1127' };
  const openPage = async () => {
    const { data } = await app.GET('/api/no-auth/episodes/{episodeId}/detail', {
      params: { path, query: { newId: true } },
    });
    return data!.result!.isSeen;
  };
  await app.PUT('/api/user/episodes/{episodeId}/read', { params: { path }, body: { isRead: false } });
  expect(await openPage()).toBe(false);
  // The player names the episode by its number, 1127, while the other calls use the id "ep-1127".
  // Five seconds of playback are enough to make it seen.
  await app.PUT('/api/user/playlist/playing', { body: { seq: 1127, time: 5, duration: 600, updatedAt: Date.now() } });
  expect(await openPage()).toBe(true);
});
