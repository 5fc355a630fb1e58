import { audioOnly, episode, setUpPhone, startApp } from '../startDownloads.fixture';

setUpPhone();

/**
 * A download as it lies on phones since the first version. Never change it: it must stay readable, so that a field that
 * is added later stays optional.
 */
const FROZEN = `INSERT INTO offline_episodes VALUES ('mira', 'ep-7', 7,
  '{"Id":"ep-7","Seq":7,"Title":"Salt","Description":null,"PublishTime":"2024-03-05T07:00:00Z","Duration":"1800",
    "Link":"https://shows.example.com/7.mp3","LinkType":"mp3","EpImg":null,"Img":"https://shows.example.com/7.png",
    "PodName":"Harbour Notes","PodSeq":11,"Transcribed":true,"Indexed":1}',
  'offline-episodes/audio/ep-7/audio.mp3', 1000, '0cc175b9c0f1b6a831c399e269772661',
  'offline-episodes/audio/ep-7/text.json', '{"Korean":"offline-episodes/audio/ep-7/translation-Korean.json"}',
  NULL, 'offline-episodes/audio/ep-7/episode-cover.jpg', 'ready', NULL, 1, 2)`;

test('a download of the first version opens', async () => {
  const earlier = await startApp();
  await earlier.database.execAsync(FROZEN);
  await earlier.kill();
  expect((await startApp()).state.getState().episodes).toEqual([
    {
      userId: 'mira',
      episode: expect.objectContaining({ Id: 'ep-7', Seq: 7, Title: 'Salt', PodName: 'Harbour Notes' }),
      audio: { path: 'offline-episodes/audio/ep-7/audio.mp3', size: 1000, md5: '0cc175b9c0f1b6a831c399e269772661' },
      textPath: 'offline-episodes/audio/ep-7/text.json',
      translations: { Korean: 'offline-episodes/audio/ep-7/translation-Korean.json' },
      podcastCoverPath: null,
      episodeCoverPath: 'offline-episodes/audio/ep-7/episode-cover.jpg',
      state: 'ready',
      error: null,
      createdAt: 1,
      updatedAt: 2,
    },
  ]);
});

test('one odd field costs no download: the others are still there', async () => {
  const earlier = await startApp();
  await earlier.database.execAsync(FROZEN);
  await earlier.database.runAsync(
    "UPDATE offline_episodes SET episode_json = json_set(episode_json, '$.LinkType', 3, '$.PodSeq', json('{}'))",
  );
  await earlier.kill();
  const [entry] = (await startApp()).state.getState().episodes;
  expect(entry).toMatchObject({ episode: { Id: 'ep-7', Title: 'Salt', LinkType: null }, state: 'ready' });
});

test.each(['null', '[]', '{}', '"ep-1101"', 'cut off {', '{"Id":"ep-1101"}'])(
  'the record %s is left out, and a new download replaces it',
  async (record) => {
    const earlier = await startApp();
    await earlier.downloadEpisode({ episode, selection: audioOnly, transcriptToken: null });
    await earlier.database.execAsync(FROZEN);
    await earlier.database.runAsync(
      "UPDATE offline_episodes SET episode_json = ? WHERE episode_id = 'ep-1101'",
      record,
    );
    await earlier.kill();

    const app = await startApp();
    expect(app.state.getState()).toMatchObject({ loadFailed: false, episodes: [{ episode: { Id: 'ep-7' } }] });
    await app.downloadEpisode({ episode, selection: audioOnly, transcriptToken: null });
    expect(app.state.getState().episodes).toHaveLength(2);
  },
);
