/*
 * Checks how several accounts on one phone affect each other's downloads and playback positions.
 * The tests start the app as one account, switch with `openAccount`, and then look at the visible
 * state or read another account's entry straight from the database. Audio files are shared between
 * accounts, while entries, pauses and positions belong to one account. `phone.holdAt` keeps a
 * transfer at a number of bytes, so that the switch comes while it is still running.
 */
import { phone } from '../../../test/expoFileSystemNative';
import { notifyAccountChanged } from '@/core/accountChanges';
import { getOfflineEpisode } from './store/offlineEpisodes';
import { resolveDocumentFile } from './offlineFiles';
import { useOfflinePlaybackStore } from './offlinePlaybackStore';
import { audioOnly, episode, startApp, setUpPhone, tellService, type RunningApp } from './startDownloads.fixture';
import { findStoredAudio } from './storedAudio';

setUpPhone();

const request = { episode, selection: audioOnly, transcriptToken: null };
const readEntry = ({ database }: RunningApp, userId: string) => getOfflineEpisode(database, userId, episode.Id);

/**
 * Leaves the open account with a paused download of at least 100,000 bytes. The hold is lifted
 * only after the download's promise has settled, so the transfer can't run to its end before the
 * pause takes effect.
 */
async function pauseHalfWay(app: RunningApp) {
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await app.untilDownload(episode.Id, ({ progress }) => (progress?.bytesWritten ?? 0) >= phone.holdAt);
  await app.pauseDownload(episode.Id);
  await result;
  phone.holdAt = Infinity;
}

test('a file is deleted only with the last account that has the episode', async () => {
  const app = await startApp('mira');
  await app.downloadEpisode(request);
  await app.openAccount('theo');
  expect(app.state.getState().episodes).toEqual([]);
  await app.downloadEpisode(request);
  // Read while the entry still exists: the path is needed at the end, when no account has one.
  const { audio } = (await readEntry(app, 'theo'))!;

  await app.deleteEpisode(episode.Id);
  expect(await readEntry(app, 'theo')).toBeNull();
  await app.openAccount('mira');
  // Theo's entry is gone, but mira's still refers to the file, so it has to be there.
  expect(await findStoredAudio(app.state.getState().episodes[0]!.audio)).not.toBeNull();
  await app.deleteAll();
  expect(resolveDocumentFile(audio!.path).exists).toBe(false);
});

test('when one account replaces a file, it is still valid for the other', async () => {
  const app = await startApp('mira');
  await app.downloadEpisode(request);
  await app.openAccount('theo');
  // The same link now leads to another file, so theo's download brings different audio for the
  // same episode.
  phone.moved[episode.Link!] = '/media/episodes/1101/0-20.mp3';
  await app.downloadEpisode(request);
  const { audio } = (await readEntry(app, 'mira'))!;
  // Mira downloaded nothing new, yet her entry has to describe the new file as well. With the old
  // description it would no longer fit what is stored.
  expect(audio).toEqual((await readEntry(app, 'theo'))!.audio);
  expect(await findStoredAudio(audio)).not.toBeNull();
});

test('a paused download fails when another account starts the same episode', async () => {
  const app = await startApp('mira');
  await pauseHalfWay(app);
  await app.openAccount('theo');
  // The partial file's path depends on the episode only. Theo's start therefore deletes the bytes
  // that mira's pause relied on, and her entry has to say so.
  await pauseHalfWay(app);
  await app.openAccount('mira');
  expect(app.state.getState()).toMatchObject({
    downloads: new Map(),
    episodes: [{ state: 'failed', error: 'Download was interrupted. Retry to continue.' }],
  });
  await app.openAccount('theo');
  await app.resumeDownload(episode.Id);
  expect(app.state.getState().episodes).toMatchObject([{ state: 'ready' }]);
});

test("a running download stops when its account signs out, and the next account doesn't see it", async () => {
  const app = await startApp('mira');
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await app.untilDownload(episode.Id, ({ progress }) => (progress?.bytesWritten ?? 0) >= phone.holdAt);
  // The transfer is still held, so it can't end by itself: `result` settles because the account
  // changes, and it does so without an error.
  await app.openAccount('theo');
  await result;
  expect(app.state.getState()).toMatchObject({ episodes: [], downloads: new Map(), isLoaded: true });
  await app.openAccount('mira');
  expect(app.state.getState().episodes).toMatchObject([{ state: 'failed' }]);
});

test('texts that have not arrived are not requested by the next account', async () => {
  const app = await startApp('mira');
  const path = '/api/no-auth/episodes/{episodeId}/transcripts';
  // The transcript request never gets an answer, which keeps the download at its texts until the
  // account has changed.
  await tellService('POST', 'rule', { method: 'GET', path, hang: true });
  notifyAccountChanged(null, 'mira');
  const result = app.downloadEpisode({
    ...request,
    selection: { audio: true, text: true, translations: ['Japanese'] },
  });
  await app.untilDownload(episode.Id, ({ progress }) => progress?.asset === 'text');
  notifyAccountChanged('mira', 'theo');
  await app.openAccount('theo');
  await result;
  // Translations were selected too. If the run went on after the switch, the service would have
  // seen a request for them.
  expect(await (await tellService('GET', 'requests')).text()).not.toContain('translations');
  await app.openAccount('mira');
  expect(app.state.getState().episodes).toMatchObject([
    { state: 'failed', error: 'Download was interrupted. Retry to continue.' },
  ]);
});

test('`retryLoad` does not touch a running download', async () => {
  const app = await startApp('mira');
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await app.untilDownload(episode.Id, ({ progress }) => (progress?.bytesWritten ?? 0) >= phone.holdAt);
  await app.retryLoad();
  expect(app.state.getState().downloads.get(episode.Id)?.state).toBe('downloading');
  await app.pauseDownload(episode.Id);
  expect(await result).toBe('paused');
});

test('each account has its own positions, and a finished episode stays finished', async () => {
  const app = await startApp('mira');
  await app.setCompleted('ep-1', true);
  expect(await app.getProgress('ep-1')).toEqual({ position: 0, duration: 0, completed: true });
  // This one call shows two rules: the position -3 is stored as 0, and `completed` stays true
  // although the call says nothing about it.
  await app.saveProgress('ep-1', -3, 60);
  const progress = { position: 0, duration: 60, completed: true };
  expect(useOfflinePlaybackStore.getState()).toEqual({ userId: 'mira', progress: new Map([['ep-1', progress]]) });

  await app.openAccount(null);
  // Without an account the position is dropped. If it were kept for mira, her progress below would
  // show 30 instead of 0.
  await app.saveProgress('ep-1', 30, 60);
  expect(useOfflinePlaybackStore.getState()).toEqual({ userId: null, progress: new Map() });
  await app.openAccount('mira');
  expect(useOfflinePlaybackStore.getState().progress.get('ep-1')).toEqual(progress);
  await app.deleteEpisode('ep-1');
  expect(useOfflinePlaybackStore.getState().progress.size).toBe(0);
});
