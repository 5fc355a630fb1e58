/*
 * Checks what a player holds after a restart. Most tests let one phone play or write rows by hand,
 * then start a second phone on the same database and compare its state. Others start something
 * while the restore still runs. Restoring is asynchronous, so the tests wait with `until` for a
 * state before they look at it.
 */
import { createClipReviewSession } from '../clipReviewSession';
import { saveClipReviewSession } from '../clipReview/clipReviewStore';
import { setLocalPreference } from '@/core/preferences/localPreferences';
import { noDownloads } from '../player/PlayerHost';
import { createTestEpisode } from '../player/testPlayer';
import { until } from '../../../test/until';
import { openPhones } from '../testPhones';
import { getPlaybackSession, savePlaybackSession } from './playbackSession';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

const MIRA = 'mira@example.com';
/**
 * Tells that the restore has ended for this account, not that something was loaded: after a start
 * without network it holds while `current` is null.
 */
const isRestored = ({ player }: Phone) => player.state.restoredScope === MIRA;
/**
 * The stored uri differs from the one that `downloads` reports, so a test can see which of the two
 * was loaded.
 */
const download = createTestEpisode(7, { id: 'offline-episode-e7', offline: true, uri: 'file:///old/7.mp3' });
const downloads = {
  ...noDownloads,
  findAudio: async () => ({ uri: 'file:///new/7.mp3', coverUri: 'file:///new/7.png' }),
};

test('after a restart, the same episode is loaded at its place, paused', async () => {
  const before = await startPhone('restart');
  await until(() => before.player.state.current);
  await before.playEpisodeQueueItem(1117);
  before.audio.becomeReady();
  await before.seekTo(60.4);
  before.setRate(1.5);
  before.pause();
  await before.clock.advance(2000);
  // The session row of an online episode holds position 0, so it can't show that the place was
  // kept. The test waits until the server's playlist has 60.4 before the second phone starts.
  await until(async () => (await before.app.GET('/api/user/playlist')).data!.list[0]!.time === 60.4);

  const after = await startPhone('restart', { database: before.database });
  await until(() => isRestored(after));
  after.audio.becomeReady();
  expect(after.player.state).toMatchObject({
    current: { episodeSeq: 1117 },
    rate: 1.5,
    status: { currentTime: 60.4, playing: false, loading: false },
  });
  // The state alone could say paused although a start was sent, so the commands to the audio are
  // checked too.
  expect(after.audio.takeCommands()).not.toContain('play');
});

test('without network, a download is restored and plays', async () => {
  const before = await startPhone('download', { downloads });
  await until(() => before.player.state.current);
  before.playItem(download);
  before.audio.becomeReady();
  before.audio.playTo(88);
  before.pause();
  // Unlike an online episode, a download has its place in the session row itself. The second phone
  // must not start before that row is written.
  await until(async () => (await getPlaybackSession(before.database, MIRA))?.position === 88);

  const after = await startPhone('download', { database: before.database, downloads, isOnline: false });
  await until(() => isRestored(after));
  expect(after.player.state.current).toMatchObject({ uri: 'file:///new/7.mp3', artworkUrl: 'file:///new/7.png' });
  after.audio.becomeReady();
  after.play();
  expect(after.player.state.status).toMatchObject({ currentTime: 88, playing: true });
});

test('a download is restored though the player hears of the account first', async () => {
  const before = await startPhone('late downloads');
  await until(() => before.player.state.current);
  before.stop();
  const { database } = before;
  await savePlaybackSession(database, session({ position: 5 }));
  // The downloads open for an account only when the test says so. Until then `isReady` is false
  // and `findAudio` finds nothing; a restore that ran too early would take the file for missing
  // and delete the session.
  let openedFor: string | null = null;
  let tell = () => {};
  const phone = await startPhone('late downloads', {
    database,
    downloads: {
      ...downloads,
      isReady: (userId) => userId === openedFor,
      findAudio: async () => (openedFor === MIRA ? downloads.findAudio() : null),
      subscribe: (listener) => {
        tell = listener;
        return () => {};
      },
    },
  });
  // Once the server's queue is there, the player has dealt with the account while the downloads
  // were still closed. Opening them afterwards gives the order that the test is about.
  await until(() => phone.player.state.serverQueue.data);
  openedFor = MIRA;
  tell();
  await until(() => isRestored(phone));
  expect(phone.player.state.current?.id).toBe(download.id);
});

test('if the file of a download is missing, the queue’s head is loaded instead', async () => {
  const phone = await startPhone('gone');
  await until(() => phone.player.state.current);
  await savePlaybackSession(phone.database, session({ position: 5 }));
  // This phone gets no `downloads`, so the file isn't found. The restore then just deletes the
  // row, which is why the next line waits for `current` and not for the end of the restore.
  const after = await startPhone('gone', { database: phone.database });
  await until(() => after.player.state.current);
  expect(after.player.state).toMatchObject({ current: { episodeSeq: 1102 }, wantsToPlay: false });
});

test('an online episode is restored when the network returns', async () => {
  const phone = await startPhone('offline start', { isOnline: false });
  await until(() => isRestored(phone));
  expect(phone.player.state.current).toBeNull();
  phone.network.isOnline = true;
  // The first attempt ended without an item. The refreshed queue is the change that brings the
  // episode, still paused.
  await phone.refreshEpisodeQueue();
  await until(() => phone.player.state.current);
  expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1102 }, wantsToPlay: false });
});

test('an episode that the listener starts during the restore is kept', async () => {
  const phone = await startPhone('quick tap');
  // No wait stands between the start of the phone and this tap, so the tap can fall into the
  // restore. `wantsToPlay` must stay true afterwards, though a restore loads paused.
  phone.playItem(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  await until(() => isRestored(phone) && !phone.player.state.queueEditing);
  expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1101 }, wantsToPlay: true });
});

test.each([
  ['during the restore', 'quick review', true],
  ['before the downloads are read', 'quicker review', false],
])('an episode waits beside a clip that the listener starts %s', async (_, world, isReady) => {
  let tellReady = () => {};
  const slow = {
    ...noDownloads,
    // Reads the test's own parameter on each call, so setting it to true further down opens the
    // downloads for the player as well.
    isReady: () => isReady,
    subscribe: (listener: () => void) => {
      tellReady = listener;
      return () => {};
    },
  };
  const phone = await startPhone(world, { downloads: slow });
  // Not awaited yet: the downloads must report while the clip is still being started. In the
  // second case this is the first moment at which a restore may begin.
  const start = phone.startClipReview({ sourceType: 'episode', sourceId: 'ep-1101', autoplayNext: true });
  isReady = true;
  tellReady();
  await start;
  await until(() => phone.player.state.parkedEpisode);
  // No session was stored, so the waiting episode is the queue's head, 1102, and not 1101, from
  // which the clips come.
  expect(phone.player.state).toMatchObject({ current: { clipId: 301 }, parkedEpisode: { item: { episodeSeq: 1102 } } });
});

/**
 * The time 1000 is what the table below measures the clip review against. Tests further up can use
 * this helper too, because their bodies run after the module has been read to its end.
 */
const session = (more: object) => ({
  userId: MIRA,
  item: download,
  position: 40,
  duration: 600,
  rate: 1,
  updatedAt: 1000,
  ...more,
});

// The first two rows set the preference against the times: the episode wins over a newer review
// (2000), the clip with an older one (500). Without a preference the time decides, and a tie at
// 1000 goes to the episode.
test.each([
  ['the episode when it was loaded last', 'episode', 2000, null],
  ['the clip when it was loaded last', 'clip', 500, 301],
  ['the newer when nobody knows', null, 2000, 301],
  ['the episode when both are as old', null, 1000, null],
])('of an episode and a clip review comes back %s', async (name, owner, updatedAt, clipId) => {
  const phone = await startPhone(name);
  await until(() => phone.player.state.current);
  const { database } = phone;
  const source = { type: 'episode', id: 'ep-1101', name: 'How Tides Keep Time' } as const;
  const review = createClipReviewSession({ clipIds: [301, 304], currentIndex: 0, source }, true);
  await savePlaybackSession(database, session({}));
  await saveClipReviewSession(database, MIRA, { ...review, position: 12, updatedAt });
  await setLocalPreference(database, MIRA, 'playback-owner', owner);

  const after = await startPhone(name, { database, downloads });
  await until(() => isRestored(after));
  const { state } = after.player;
  expect(state).toMatchObject({ wantsToPlay: false, clipReview: { source } });
  // The places differ, 12 for the clip and 40 for the episode, so a mix-up of the two would show.
  expect(state.current).toMatchObject(clipId ? { clipId, initialTime: 12 } : { id: download.id, initialTime: 40 });
  if (clipId) expect(state.parkedEpisode).toMatchObject({ item: { id: download.id }, status: { currentTime: 40 } });
});
