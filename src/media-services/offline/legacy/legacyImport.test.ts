/*
 * Runs the whole import on real files: each test writes an old list with its metadata and media,
 * starts the app, and checks the resulting state. The first covers which elements are accepted,
 * the second who receives them and how a retry works. The files must be written before an account
 * is opened, because opening it triggers the import, and once the list has been read, the owner is
 * fixed.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Paths } from 'expo-file-system';
import { upsertOfflineEpisode } from '../store/offlineEpisodes';
import { resolveDocumentFile } from '../offlineFiles';
import { episode, startApp, setUpPhone, type RunningApp } from '../startDownloads.fixture';

setUpPhone();

const { Seq, PodName, PodSeq, Transcribed } = episode;
const record = (Id: string, seq = Seq) => ({ Id, Seq: seq, PodName, PodSeq, Transcribed, Title: `Episode ${Id}` });

function write(path: string, content: unknown) {
  const target = fileURLToPath(new URL(path, Paths.document.uri));
  mkdirSync(dirname(target), { recursive: true });
  writeFileSync(target, typeof content === 'string' ? content : JSON.stringify(content));
}

/**
 * Without `size`, JSON leaves the property out, and the import accepts the file at its present
 * size.
 */
const downloaded = (path: string, size?: number) => ({ status: 'downloaded', path, size });
/** A download of the second old format: the list only names it, everything else is in a metadata file. */
function writeDownload(id: string, assets: object, changes: object = {}) {
  const metadata = {
    version: 2,
    episode: record(`offline:${id}`, Number(id)),
    assets,
    createdAt: '2023-05-01',
    updatedAt: '2023-05-02', // earlier than those without a date, which count as new
    ...changes,
  };
  write(`offline-episodes/audio/${id}/metadata.json`, metadata);
  return { version: 2, episodeId: `offline:${id}` };
}

const listIds = ({ state }: RunningApp) =>
  state
    .getState()
    .episodes.map((entry) => entry.episode.Id)
    .sort();

test('downloads of old versions are imported with all files that are still usable', async () => {
  const audio = 'offline-episodes/audio/42/audio.mp3';
  write(audio, 'sound');
  write('offline-episodes/7.json', { summary: '', text: '' });
  write('offline-episodes/audio/43/audio.part', 'sou');
  write('secret.txt', 'not a download');
  // 42 keeps its audio but loses the missing text. Dropped are 43 (a `.part` file), 44 (audio
  // outside the folder, and a cover alone doesn't count), 45 (6 bytes recorded, 5 found) and 46
  // (its episode lacks `Seq` and other required fields).
  write('offline-episodes.json', [
    writeDownload('42', { audio: downloaded(audio, 5), text: downloaded('offline-episodes/gone.json') }),
    writeDownload('43', { audio: downloaded('offline-episodes/audio/43/audio.part') }),
    writeDownload('44', { audio: downloaded('secret.txt'), podcastCover: downloaded(audio) }),
    writeDownload('45', { audio: downloaded(audio, 6) }),
    writeDownload('46', { text: { path: audio } }, { episode: { Id: '46' } }),
    { version: 2, episodeId: '../../secret' },
    record('offline:7', 7),
    null,
    'anything',
  ]);
  const app = await startApp('mira');
  // Unusable elements give null instead of an error, so none of them counts as failed.
  expect(app.state.getState().loadFailed).toBe(false);
  expect(app.state.getState().episodes).toMatchObject([
    { episode: { Id: '7' }, textPath: 'offline-episodes/7.json', audio: null, state: 'ready' },
    { episode: { Id: '42', Title: 'Episode offline:42' }, audio: { path: audio, size: 5, md5: null }, textPath: null },
  ]);

  await app.deleteAll();
  expect(resolveDocumentFile('offline-episodes/7.json').exists).toBe(false);
  expect(resolveDocumentFile(audio).exists).toBe(false);
});

test('only the first account gets them, and it can try again what failed', async () => {
  write('offline-episodes/audio/1/a.mp3', 'one');
  write('offline-episodes/audio/2/a.mp3', 'two');
  write('offline-episodes.json', [
    writeDownload('1', { audio: downloaded('offline-episodes/audio/1/a.mp3') }),
    writeDownload('2', { audio: downloaded('offline-episodes/audio/2/a.mp3') }),
  ]);
  const app = await startApp(null);
  // Has the number of download 2, so that taking 2 over fails for this account while 1 succeeds.
  const inTheWay = { ...episode, Seq: 2 };
  await upsertOfflineEpisode(app.database, {
    ...{ userId: 'mira', episode: inTheWay, audio: null, textPath: null, translations: {} },
    ...{ podcastCoverPath: null, episodeCoverPath: null, state: 'ready', error: null, createdAt: 0, updatedAt: 0 },
  });
  await app.openAccount('mira');
  expect(app.state.getState().loadFailed).toBe(true);
  expect(listIds(app)).toEqual(['1', 'ep-1101']);

  await app.openAccount('theo');
  // Even with `again`, another account than the owner is skipped, which is no failure.
  await app.retryLoad();
  expect(app.state.getState()).toMatchObject({ loadFailed: false, episodes: [] });

  await app.openAccount('mira');
  await app.deleteEpisode('ep-1101');
  // Opening the account alone skips the import, since an owner is saved. Only the retry reads the
  // list again, and number 2 is now free.
  await app.retryLoad();
  expect(listIds(app)).toEqual(['1', '2']);
});
