/*
 * Takes audio downloads through pauses, broken connections, app kills, changed files and deletion,
 * and compares the result with what the service has. A kill is played by calling `kill` on one app
 * and starting a second one, which has only the database and the files to go by. The tests share
 * the `phone` object: `holdAt` stops a transfer at a number of bytes, `origin` and `moved` change
 * what an address leads to. A hold has to be set before the transfer gets that far and lifted
 * before it is expected to finish.
 */
import { readFile } from 'node:fs/promises';
import { breakTransfers, phone, reportProgress } from '../../../../test/expoFileSystemNative';
import { getDownloadJournal } from '../store/downloadJournal';
import { resolveDocumentFile } from '../offlineFiles';
import { getOfflineAudioPath, getPartialAudioPath } from '../offlinePaths';
import { audioOnly, episode, startApp, tellService, setUpPhone, type RunningApp } from '../startDownloads.fixture';
import { findStoredAudio } from '../storedAudio';

setUpPhone();

const request = { episode, selection: audioOnly, transcriptToken: null };
const partial = () => resolveDocumentFile(getPartialAudioPath(episode.Id));
/**
 * `phone.holdAt` is read again on each check, so it must keep its value while this waits: no count
 * ever reaches Infinity.
 */
const isHalfWay = (app: RunningApp) =>
  app.untilDownload(episode.Id, ({ progress }) => (progress?.bytesWritten ?? 0) >= phone.holdAt);
const readEntry = (app: RunningApp) => app.state.getState().episodes[0];
const readJournal = ({ database }: RunningApp) => getDownloadJournal(database, 'mira', episode.Id);

/** Expects the same bytes as on the service, and no leftovers. */
async function expectWholeAudio(app: RunningApp, path = getOfflineAudioPath(episode.Id, '', 'mp3')) {
  const entry = readEntry(app)!;
  expect(entry).toMatchObject({ state: 'ready', error: null, audio: { path } });
  const file = await findStoredAudio(entry.audio);
  const original = await fetch(entry.episode.Link!);
  expect(Buffer.from(await original.arrayBuffer()).equals(await readFile(new URL(file!.uri)))).toBe(true);
  // The journal and `downloads` describe unfinished work only, so a finished download must have
  // left both.
  expect(await readJournal(app)).toBeNull();
  expect(app.state.getState().downloads.size).toBe(0);
}

/**
 * Starts a download and pauses it after at least 100,000 bytes. The hold is lifted at the end, so
 * whatever continues the transfer can finish it.
 */
async function pauseHalfWay(app: RunningApp) {
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await isHalfWay(app);
  await app.pauseDownload(episode.Id);
  expect(await result).toBe('paused');
  phone.holdAt = Infinity;
}

test('a paused download continues where it was', async () => {
  const app = await startApp();
  await pauseHalfWay(app);
  expect(readEntry(app)).toMatchObject({ state: 'paused', audio: null });
  // The size on disk is the measure: the count shown for the paused download has to agree with it.
  const received = partial().size;
  expect(app.state.getState().downloads.get(episode.Id)).toMatchObject({
    state: 'paused',
    progress: { bytesWritten: received },
  });

  const shown: number[] = [];
  // A state without progress counts as Infinity and so doesn't affect the minimum. A restart from
  // the beginning would show 0 and fail the check below.
  app.state.subscribe(({ downloads }) => shown.push(downloads.get(episode.Id)?.progress?.bytesWritten ?? Infinity));
  await app.resumeDownload(episode.Id);
  expect(Math.min(...shown)).toBe(received);
  await expectWholeAudio(app);
});

test('a download whose connection breaks off goes on from its bytes', async () => {
  const app = await startApp();
  const shown: number[] = [];
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await isHalfWay(app);
  // Lifted before the connection breaks, otherwise the continued transfer would be held again.
  phone.holdAt = Infinity;
  const received = partial().size;
  // With `||` a count of 0 is left out like a missing one, so the minimum is taken over positive
  // counts.
  app.state.subscribe(({ downloads }) => shown.push(downloads.get(episode.Id)?.progress?.bytesWritten || Infinity));
  breakTransfers();
  expect(await result).toBe('complete');
  // Not an exact match as after a pause: more bytes may arrive between measuring the file and the
  // break.
  expect(Math.min(...shown)).toBeGreaterThanOrEqual(received);
  await expectWholeAudio(app);
});

test('a download that waits for the network can be paused, and is kept if it is resumed too early', async () => {
  const app = await startApp();
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await isHalfWay(app);
  phone.holdAt = Infinity;
  const received = partial().size;
  const { origin } = phone;
  // No service answers at this address, so the transfer finds no connection to go on with after
  // the break.
  phone.origin = 'http://127.0.0.1:9';
  breakTransfers();
  await app.pauseDownload(episode.Id);
  expect(await result).toBe('paused');
  // Resuming first asks the host for the file's version. Without an answer it goes back to
  // "paused" and keeps the bytes, which the next two lines check.
  await expect(app.resumeDownload(episode.Id)).rejects.toThrow('The download could not be completed.');
  expect(app.state.getState().downloads.get(episode.Id)?.state).toBe('paused');
  expect(partial().size).toBe(received);

  phone.origin = origin;
  const shown: number[] = [];
  app.state.subscribe(({ downloads }) => shown.push(downloads.get(episode.Id)?.progress?.bytesWritten ?? Infinity));
  await app.resumeDownload(episode.Id);
  expect(Math.min(...shown)).toBe(received);
  await expectWholeAudio(app);
});

test('pressing twice starts one download', async () => {
  const app = await startApp();
  // Not awaited, so the call inside `pauseHalfWay` comes while this one is under way. One pause
  // ends both promises, which shows that they belong to the same download.
  const second = app.downloadEpisode(request);
  await pauseHalfWay(app);
  expect(await second).toBe('paused');
  await app.resumeDownload(episode.Id);
  await expectWholeAudio(app);
});

test('a paused download continues after the app was killed', async () => {
  const earlier = await startApp();
  await pauseHalfWay(earlier);
  await earlier.kill();

  const app = await startApp();
  // The new app has no transfer in memory from before: these numbers have to come from what was
  // stored.
  expect(app.state.getState().downloads.get(episode.Id)).toMatchObject({
    state: 'paused',
    progress: { bytesWritten: expect.any(Number), totalBytes: expect.any(Number) },
  });
  await app.resumeDownload(episode.Id);
  await expectWholeAudio(app);
});

test('a download that ran when the app was killed is reported as interrupted and can be started again', async () => {
  const earlier = await startApp();
  phone.holdAt = 100_000;
  // The app is killed under this promise, so a late rejection must not count as an unhandled error
  // in the test.
  earlier.downloadEpisode(request).catch(() => {});
  await isHalfWay(earlier);
  await earlier.kill();
  phone.holdAt = Infinity;

  const app = await startApp();
  expect(readEntry(app)).toMatchObject({ state: 'failed', error: 'Download was interrupted. Retry to continue.' });
  expect(app.state.getState().downloads.get(episode.Id)?.error).toBe(
    'The download was interrupted. Retry to continue.',
  );
  // Only a transfer in the state "paused" can be resumed. An interrupted one has to start over, as
  // the next call does.
  await expect(app.resumeDownload(episode.Id)).rejects.toThrow('This download cannot be resumed. Start it again.');
  await app.downloadEpisode(request);
  await expectWholeAudio(app);
});

test('a download that had all bytes when the app was killed is finished without network', async () => {
  const earlier = await startApp();
  const { headers } = await fetch(new URL(episode.Link!, phone.origin), { method: 'HEAD' });
  // The hold equals the full length: all bytes arrive, but the download is not yet recorded as
  // finished when the app is killed.
  phone.holdAt = Number(headers.get('content-length'));
  earlier.downloadEpisode(request).catch(() => {});
  await isHalfWay(earlier);
  await earlier.kill();
  const { origin } = phone;
  // Out of reach during the next start, so the audio can only be completed from the partial file.
  // The address is restored before `expectWholeAudio`, which fetches the original to compare.
  phone.origin = 'http://127.0.0.1:9';

  const app = await startApp();
  phone.origin = origin;
  await expectWholeAudio(app);
});

test('a download without any audio when the app was killed is reported as failed', async () => {
  const earlier = await startApp();
  // The texts come before the audio here. As their request hangs, the app is killed before any
  // audio has been requested.
  await tellService('POST', 'rule', {
    method: 'GET',
    path: '/api/no-auth/episodes/{episodeId}/transcripts',
    hang: true,
  });
  earlier.downloadEpisode({ ...request, selection: { ...audioOnly, text: true } }).catch(() => {});
  await earlier.untilDownload(episode.Id, ({ progress }) => progress?.asset === 'text');
  await earlier.kill();
  expect(readEntry(await startApp())).toMatchObject({ state: 'failed' });
});

test('after a kill at any database write, at most one more try gives the whole audio', async () => {
  const short = { ...request, episode: { ...episode, Link: '/media/episodes/1101/0-2.mp3' } };
  const outcomes = new Set<string>();
  // Each round allows one more write than the last, from none at all. The loop ends with the first
  // round in which the download completes before it reaches the blocked write.
  for (let lastWrite = 0, isKilled = true; isKilled; lastWrite++) {
    const earlier = await startApp();
    isKilled = await new Promise<boolean>((resolve, reject) => {
      const { runAsync } = earlier.database;
      let writes = 0;
      earlier.database.runAsync = (...statement: unknown[]) => {
        // With `lastWrite` at 2, the calls that see 0 and 1 go through and the third one stalls.
        if (writes++ < lastWrite) return runAsync.apply(earlier.database, statement as never);
        resolve(true);
        // A promise that never settles stops the download at exactly this write, as a kill would.
        return new Promise(() => {});
      };
      earlier.downloadEpisode(short).then(() => resolve(false), reject);
    });
    await earlier.kill();

    const app = await startApp();
    const state = readEntry(app)?.state ?? 'nothing';
    outcomes.add(state);
    // After a start that reports "ready" nothing more may be needed. In the other cases a single
    // new download has to be enough.
    if (state === 'ready') expect(await findStoredAudio(readEntry(app)!.audio)).not.toBeNull();
    else await app.downloadEpisode(short);
    await expectWholeAudio(app);
    // Without this the next round would find a finished episode and not go through the same
    // writes.
    await app.deleteAll();
    await app.kill();
  }
  // All three outcomes must have occurred, which proves that the rounds covered kills before the
  // entry existed, during the transfer, and after the audio was complete.
  expect([...outcomes].sort()).toEqual(['failed', 'nothing', 'ready']);
});

test('a download paused at its last byte ends without another request', async () => {
  const app = await startApp();
  const { headers } = await fetch(new URL(episode.Link!, phone.origin), { method: 'HEAD' });
  phone.holdAt = Number(headers.get('content-length'));
  const result = app.downloadEpisode(request);
  await isHalfWay(app);
  await app.pauseDownload(episode.Id);
  expect(await result).toBe('paused');
  // The partial file already has the full size, so `resumeDownload` passes it straight on to be
  // finished.
  await app.resumeDownload(episode.Id);
  await expectWholeAudio(app);
});

test('if the host changed the file during the pause, the download starts again from the beginning', async () => {
  const app = await startApp();
  await pauseHalfWay(app);
  // The version read when resuming no longer matches the one from the start, so the old bytes must
  // not be continued with new ones.
  phone.moved[episode.Link!] = '/media/episodes/1101/0-29.mp3';
  await app.resumeDownload(episode.Id);
  await expectWholeAudio(app);
});

test('a web page in place of the recording is a failure', async () => {
  const app = await startApp();
  phone.moved[episode.Link!] = '/local/site/sign-in';
  await expect(app.downloadEpisode(request)).rejects.toThrow('The download did not finish correctly.');
  expect(readEntry(app)).toMatchObject({ state: 'failed', audio: null });
});

test('audio of a host without https is fetched through the service', async () => {
  const app = await startApp();
  // The plain http link is what allows a second attempt through the service once the first has
  // failed.
  const moved = { ...episode, Id: 'ep-1120', Link: 'http://127.0.0.1:9/shows/tide.m4a', LinkType: null };
  phone.moved[`${phone.origin}/p/audio?seq=1120`] = episode.Link!; // a short recording
  await app.downloadEpisode({ ...request, episode: moved });
  const [entry] = app.state.getState().episodes;
  expect(entry).toMatchObject({ state: 'ready', audio: { path: 'offline-episodes/audio/ep-1120/audio.m4a' } });
});

test('progress is shown at once, and written to the journal every two seconds', async () => {
  const app = await startApp();
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await isHalfWay(app);
  // The clock stands still from here on and moves only when the loop moves it, so the number of
  // writes doesn't depend on the machine's speed.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const writes = jest.spyOn(app.database, 'runAsync');
  const shown = new Set<number | undefined>();
  app.state.subscribe(({ downloads }) => shown.add(downloads.get(episode.Id)?.progress?.bytesWritten));
  // 100 reports of 100 ms each make 10 seconds, and one write every 2 seconds makes 5. The byte
  // counts all differ, so the set's size tells how many reports were shown.
  for (let bytesWritten = 100_001; bytesWritten <= 100_100; bytesWritten++) {
    now.mockReturnValue(Date.now() + 100);
    reportProgress({ bytesWritten, totalBytes: 480_044 });
  }
  expect(shown.size).toBe(100);
  await app.deleteEpisode(episode.Id);
  await result;
  const notes = writes.mock.calls.filter(([source]) => String(source).startsWith('INSERT INTO download_journal'));
  expect(notes).toHaveLength(5);
  jest.restoreAllMocks();
});

test('a missing recording makes the download fail, and the journal says why', async () => {
  const app = await startApp();
  const gone = { ...episode, Link: '/media/moved/1.mp3' };
  await expect(app.downloadEpisode({ ...request, episode: gone })).rejects.toThrow('HTTP 404');
  const error = 'The download could not be completed.';
  expect(readEntry(app)).toMatchObject({ state: 'failed', error });
  // No `resumeJson`: there is nothing to continue from, so the download can only be started again.
  expect(await readJournal(app)).toMatchObject({ state: 'failed', error, sourceUrl: gone.Link, resumeJson: null });
});

test('a download that is deleted while it runs stays deleted, with its files', async () => {
  const app = await startApp();
  phone.holdAt = 100_000;
  const result = app.downloadEpisode(request);
  await isHalfWay(app);
  await app.deleteEpisode(episode.Id);
  // Deletion ends the held transfer without an error, so this must not throw.
  await result;
  // Reads the stored entries again: one that the stopped run had written after the deletion would
  // show up here.
  await app.refresh();
  expect(app.state.getState()).toMatchObject({ episodes: [], downloads: new Map() });
  expect(await readJournal(app)).toBeNull();
  expect(partial().exists).toBe(false);

  // The deletion concerns the earlier run only, so the same episode can be downloaded again.
  phone.holdAt = Infinity;
  await app.downloadEpisode(request);
  await expectWholeAudio(app);
});
