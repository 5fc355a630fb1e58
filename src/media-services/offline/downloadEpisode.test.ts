/*
 * Runs whole downloads in a test app and checks three things: the stored entries, the files behind
 * them, and the progress that a listener would see. Each test starts its own app, and some change
 * the simulated phone or make a request fail first. Several download twice, because the second run
 * shows what is kept and what is fetched again.
 */
import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { phone } from '../../../test/expoFileSystemNative';
import { resolveDocumentFile } from './offlineFiles';
import type { DownloadSelection } from './offlineRecords';
import { audioOnly, episode, refuse, startApp, setUpPhone, type RunningApp } from './startDownloads.fixture';
import { findStoredAudio } from './storedAudio';

setUpPhone();

/**
 * Korean is named twice but counts once. With the text, Czech and the audio, this makes four
 * items.
 */
const everything: DownloadSelection = { audio: true, text: true, translations: ['Korean', 'Korean', 'Czech'] };

/**
 * The token comes from the reply with the episode's detail, which is requested by `Seq` and not by
 * `Id`.
 */
async function readToken({ apiClient }: RunningApp) {
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', {
    params: { path: { episodeId: String(episode.Seq) }, query: {} },
  });
  return data.states.extra.transcriptToken ?? null;
}

/** The steps of a download as the listener sees them. */
function watch({ state }: RunningApp): string[] {
  const steps: string[] = [];
  state.subscribe(({ downloads }) => {
    const progress = downloads.get(episode.Id)?.progress;
    if (!progress) return;
    const { asset, language, itemIndex, itemCount } = progress;
    // Parts that are absent drop out: a cover has neither language nor index and gives "cover",
    // while the second of three items gives "translation Korean 2/3".
    const step = [asset, language, itemIndex && `${itemIndex}/${itemCount}`].filter(Boolean).join(' ');
    // Progress is reported repeatedly for one item, so a label equal to the last one is left out.
    if (steps.at(-1) !== step) steps.push(step);
  });
  return steps;
}

test('everything chosen is stored, and a second download fetches only what is missing', async () => {
  const app = await startApp();
  const steps = watch(app);
  const transcriptToken = await readToken(app);
  const korean: DownloadSelection = { ...everything, translations: ['Korean', 'Korean'] };
  expect(await app.downloadEpisode({ episode, selection: korean, transcriptToken })).toBe('complete');
  // Cover and saving are steps without a number. Only the text, one Korean translation and the
  // audio are counted.
  expect(steps).toEqual(['cover', 'text 1/3', 'translation Korean 2/3', 'audio 3/3', 'saving']);

  const { episodes, downloads } = app.state.getState();
  // Success removes the download's state, while a failure would stay in this map.
  expect(downloads.size).toBe(0);
  const [entry] = episodes;
  expect(entry).toMatchObject({ state: 'ready', error: null, episode, audio: { size: expect.any(Number) } });
  expect(await findStoredAudio(entry!.audio)).not.toBeNull();
  expect(resolveDocumentFile(entry!.episodeCoverPath!).size).toBeGreaterThan(0);
  const text = JSON.parse(await resolveDocumentFile(entry!.textPath!).text());
  expect(JSON.parse(text.text)[0]).toHaveProperty('content');
  expect(resolveDocumentFile(entry!.translations.Korean!).exists).toBe(true);

  // Emptied in place, because the subscription keeps adding to this same array.
  steps.length = 0;
  await app.downloadEpisode({ episode, selection: korean, transcriptToken });
  // No item is missing now, but covers are fetched on each run.
  expect(steps).toEqual(['cover', 'saving']);
});

test('a lost text is fetched again, and files that belong to no download are deleted at a start', async () => {
  const earlier = await startApp();
  const request = {
    episode,
    selection: { audio: false, text: true, translations: ['Korean' as const] },
    transcriptToken: await readToken(earlier),
  };
  await earlier.downloadEpisode(request);
  const { textPath, translations } = earlier.state.getState().episodes[0]!;
  const text = resolveDocumentFile(textPath!);
  // Moving the text to a name that no entry mentions makes two cases at once: a recorded file that
  // is lost, and a file that nothing owns.
  const left = resolveDocumentFile(textPath!.replace('text.json', 'audio.m4a'));
  text.moveSync(left);
  await earlier.kill();

  const app = await startApp();
  // The start removes only the file without an owner. The translation is still recorded in the
  // entry, so it stays.
  expect([left.exists, resolveDocumentFile(translations.Korean!).exists]).toEqual([false, true]);
  await app.downloadEpisode(request);
  expect(resolveDocumentFile(textPath!).exists).toBe(true);
});

// Each row gives a title, the changes to the episode, the selection, and the message expected.
test.each<[string, Partial<typeof episode>, DownloadSelection, string]>([
  ['nothing', {}, { ...audioOnly, audio: false }, 'Choose at least one item to download.'],
  ['the audio of a video', { LinkType: 'YouTube' }, audioOnly, 'YouTube audio cannot be downloaded'],
  [
    'a translation alone',
    {},
    { audio: false, text: false, translations: ['Korean'] },
    'Select original text to download translations',
  ],
  ['a text that was never made', { Transcribed: false }, { ...audioOnly, text: true }, 'Text is not available yet'],
])('%s is refused before anything is written', async (_, record, selection, message) => {
  const app = await startApp();
  const request = { episode: { ...episode, ...record }, selection, transcriptToken: null };
  await expect(app.downloadEpisode(request)).rejects.toThrow(message);
  // Reads the entries again, so that one written before the refusal would show up here.
  await app.refresh();
  expect(app.state.getState()).toMatchObject({ episodes: [], downloads: new Map() });
});

test('if the text fails, the audio is still stored, translations are skipped, and the download fails', async () => {
  const app = await startApp();
  await refuse('/api/no-auth/episodes/{episodeId}/transcripts');
  const steps = watch(app);
  const request = { episode, selection: everything, transcriptToken: null };
  await expect(app.downloadEpisode(request)).rejects.toMatchObject({ status: 500 });
  // The two translations keep their places in the count, but return before they show progress.
  // That is why the steps jump from 1/4 to 4/4.
  expect(steps).toEqual(['cover', 'text 1/4', 'audio 4/4', 'saving']);
  const { episodes, downloads } = app.state.getState();
  const error = 'The download could not be completed.';
  expect(episodes).toMatchObject([{ state: 'failed', error, textPath: null, translations: {} }]);
  expect(episodes[0]!.audio).not.toBeNull();
  // The promise rejects with the original error and its status, while the entry and the shown
  // state hold the text for the listener.
  expect(downloads.get(episode.Id)).toEqual({ state: 'failed', progress: null, error });
});

test('damaged audio of the same length is noticed and fetched again', async () => {
  const app = await startApp();
  await app.downloadEpisode({ episode, selection: audioOnly, transcriptToken: null });
  const { audio } = app.state.getState().episodes[0]!;
  const file = resolveDocumentFile(audio!.path);
  phone.digests = [];
  expect(await findStoredAudio(audio)).not.toBeNull();
  expect(await findStoredAudio(audio)).not.toBeNull();
  expect(phone.digests).toHaveLength(1); // an unchanged file is read only once
  // Zeros of the same length leave the size correct, so a comparison of sizes alone would accept
  // this file.
  writeFileSync(fileURLToPath(file.uri), Buffer.alloc(audio!.size));
  expect(await findStoredAudio(audio)).toBeNull();

  await app.downloadEpisode({ episode, selection: audioOnly, transcriptToken: null });
  // The new download must give the same path, size and digest as the first one.
  expect(app.state.getState().episodes[0]!.audio).toEqual(audio);
  expect(await findStoredAudio(audio)).not.toBeNull();
});

test('on a full disk the download fails, says why, and keeps what was stored before', async () => {
  const app = await startApp();
  const transcriptToken = await readToken(app);
  // Only the text is stored at first, so that the next request has something to keep and something
  // to add.
  await app.downloadEpisode({ episode, selection: { ...audioOnly, audio: false, text: true }, transcriptToken });
  const [before] = app.state.getState().episodes;
  const cover = resolveDocumentFile(before!.podcastCoverPath!);
  const coverSize = cover.size;

  phone.freeSpace = 1000;
  const request = { episode, selection: { ...everything, translations: ['Korean' as const] }, transcriptToken };
  const error = 'This device has no storage left. Free up some space, then try again.';
  await expect(app.downloadEpisode(request)).rejects.toThrow(error);
  const [after] = app.state.getState().episodes;
  // The text path is still the earlier one. Neither the translation nor the audio could be stored,
  // and both stay out of the entry.
  expect(after).toMatchObject({ state: 'failed', error, textPath: before!.textPath, translations: {}, audio: null });
  // A cover that can't be replaced must leave the old file whole.
  expect(cover.size).toBe(coverSize);

  phone.freeSpace = Infinity;
  // The same request succeeds once there is space, and the entry goes from failed to ready.
  await app.downloadEpisode(request);
  expect(app.state.getState().episodes).toMatchObject([
    { state: 'ready', translations: { Korean: expect.anything() } },
  ]);
});

test('audio and covers are fetched from every address that a browser accepts', async () => {
  const app = await startApp();
  // The keys are the encoded forms in which the requests must arrive; each leads to a file that
  // exists.
  phone.moved = {
    'https://shows.example.com/No%201%7C%5B2%5D%25.mp3?a=%20b': episode.Link!,
    'https://shows.example.com/my%20cover.png': episode.Img!,
  };
  // Spaces, the bar, the brackets and the lone percent sign need encoding, but the existing `%20`
  // must not be encoded twice. The cover's address also changes from http to https.
  const [Link, Img] = ['https://shows.example.com/No 1|[2]%.mp3?a=%20b', 'http://shows.example.com/my cover.png'];
  await app.downloadEpisode({ episode: { ...episode, Link, Img }, selection: audioOnly, transcriptToken: null });
  expect(app.state.getState().episodes).toMatchObject([{ state: 'ready', episodeCoverPath: expect.any(String) }]);
});

test('an id that looks like a path gets a directory of its own', async () => {
  const app = await startApp();
  // The length of the id serves as `Seq`, which gives the two episodes the different numbers 5 and
  // 4.
  for (const Id of ['a%2Fb', '../x'])
    await app.downloadEpisode({
      episode: { ...episode, Id, Seq: Id.length },
      selection: audioOnly,
      transcriptToken: null,
    });
  const uris = app.state.getState().episodes.map(({ audio }) => fileURLToPath(resolveDocumentFile(audio!.path).uri));
  // The slash becomes `%2F` and a percent sign becomes `%25`. So `a%2Fb` is stored as `a%252Fb`,
  // and can't share a directory with an id `a/b`.
  expect(uris.map((path) => path.split('/').slice(-4))).toEqual([
    ['offline-episodes', 'audio', '..%2Fx', 'audio.mp3'],
    ['offline-episodes', 'audio', 'a%252Fb', 'audio.mp3'],
  ]);
  // Two dots have nothing to encode and would name the parent directory, so this id is refused.
  const dots = { episode: { ...episode, Id: '..' }, selection: audioOnly, transcriptToken: null };
  await expect(app.downloadEpisode(dots)).rejects.toThrow('Unsafe offline directory path');
});
