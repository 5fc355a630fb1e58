/*
 * Checks the list with many entries and with a database that fails. One download is made through
 * the app and then copied by SQL, which gives each copy its own id and number. The copies aren't
 * known to the state until `refresh` reads them.
 */
import { audioOnly, episode, setUpPhone, startApp, type RunningApp } from './startDownloads.fixture';
import { getOfflineEpisode } from './store/offlineEpisodes';

setUpPhone();

/** The download of the app, over and over. */
const multiply = ({ database }: RunningApp, count: number) =>
  database.execAsync(`
    WITH RECURSIVE number (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM number WHERE n < ${count})
    INSERT INTO offline_episodes SELECT user_id, 'copy-' || n, 5000 + n, json_set(episode_json, '$.Id', 'copy-' || n),
      audio_path, audio_size, audio_md5, text_path, translations_json, podcast_cover_path, episode_cover_path, state,
      error, created_at, updated_at - n
    FROM offline_episodes, number`);

test('a thousand downloads are read in pages, and a change reads only its own', async () => {
  const app = await startApp();
  await app.downloadEpisode({ episode, selection: audioOnly, transcriptToken: null });
  await multiply(app, 1000);
  const read = jest.spyOn(app.database, 'getAllAsync');
  await app.refresh();
  const { episodes } = app.state.getState();
  // Copy n has an `updated_at` lower by n, so the order is the original, copy-1, copy-2 and so on.
  expect(episodes.map((entry) => entry.episode.Id)).toEqual([
    episode.Id,
    ...Array.from({ length: 1000 }, (_, index) => `copy-${index + 1}`),
  ]);
  const pages = await Promise.all(read.mock.results.map(({ value }) => value as Promise<unknown[]>));
  expect(Math.max(...pages.map((rows) => rows.length))).toBe(100);

  await app.deleteEpisode('copy-1');
  expect(app.state.getState().episodes.slice(1)).toEqual(episodes.slice(2));
  // `toBe` asks for the same object: the entry was reused, not read again, when copy-1 went.
  expect(app.state.getState().episodes[1]).toBe(episodes[2]);
});

test('after a failed "delete all" every download is there, and the failure is told', async () => {
  const app = await startApp();
  await app.downloadEpisode({ episode, selection: audioOnly, transcriptToken: null });
  await multiply(app, 2);
  await app.refresh();
  // Only `runAsync` fails. Reading still works, so the refresh after the failed deletion can show
  // all three entries.
  const write = jest.spyOn(app.database, 'runAsync').mockRejectedValue(new Error('disk I/O error'));
  await expect(app.deleteAll()).rejects.toThrow('disk I/O error');
  expect(app.state.getState().episodes).toHaveLength(3);

  write.mockRestore();
  await app.deleteAll();
  expect(app.state.getState().episodes).toEqual([]);
  expect(await getOfflineEpisode(app.database, 'mira', episode.Id)).toBeNull();
});
