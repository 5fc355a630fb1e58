import type { SonivexAudio, SonivexAudioEvents } from '@/platform/sonivexAudio.types';
import { changeAccount } from '../player/changeAccount';
import { createPlayerParts } from '../player/playerParts';
import { chooseItem, createTestEpisode, createTestPlayer } from '../player/testPlayer';
import { followStreamVersions } from './streamVersions';

/** A player whose cache notices when the host serves another file. */
async function startPlayer() {
  let tell: SonivexAudioEvents['playbackVersionChanged'] = () => {};
  let sessions = 0;
  const sonivexAudio = {
    configureClips: () => {},
    release: () => {},
    prepare: (uri) => ({ id: `cache-${++sessions}`, uri: `${uri}?cache=${sessions}` }),
    addListener: (_, listener) => {
      tell = listener as typeof tell;
      return { remove: () => {} };
    },
  } as Partial<SonivexAudio> as SonivexAudio;
  const test = await createTestPlayer({ sonivexAudio });
  const { player, start } = createPlayerParts(test.host);
  start();
  changeAccount(player, 'mira');
  followStreamVersions(player, test.host);
  const changeVersion = (id = player.state.cacheSession?.id) => tell({ id, reason: 'etag', cachedBytes: 5 });
  return { ...test, player, changeVersion };
}

const episode = createTestEpisode(1, { expectedDuration: 600 });
const AD_OF_HALF_A_MINUTE = {
  type: 'DAI' as const,
  result: [{ playing: { startTime: 0, endTime: 30 }, transcribed: { startTime: 0, endTime: 0 } }],
};

test('an episode whose file changes goes on at the same place of its content, as it was', async () => {
  const { audio, changeVersion, player, service } = await startPlayer();
  chooseItem(player, episode);
  audio.becomeReady();
  player.change('ad-detection', { daiAlignment: AD_OF_HALF_A_MINUTE });
  audio.playTo(130);
  changeVersion('cache-of-before');
  expect(player.state.status.currentTime).toBe(130);

  audio.show({ isBuffering: true });
  changeVersion();
  expect(player.state).toMatchObject({ current: { initialTime: 100 }, wantsToPlay: true, daiAlignment: null });
  expect(audio.getSource()?.uri).toMatch('?cache=2');
  const report = service.takeCalls().find(({ call }) => call === 'POST /api/logs/v2');
  expect(report?.body).toMatchObject({ message: { episodeId: 'e1', audioSrc: episode.uri, totalBytes: null } });

  audio.becomeReady();
  player.pause();
  changeVersion();
  expect(player.state.wantsToPlay).toBe(false);
});

test('a file that changes with every request is played without the cache, until another episode comes', async () => {
  const { audio, changeVersion, clock, player } = await startPlayer();
  chooseItem(player, episode);
  audio.becomeReady();
  changeVersion();
  await clock.advance(300_000);
  changeVersion();
  expect(player.state.cacheSession).not.toBeNull();
  await clock.advance(299_000);
  changeVersion();
  expect(player.state.cacheSession).toBeNull();
  chooseItem(player, episode);
  expect(audio.getSource()?.uri).toBe(episode.uri);
  chooseItem(player, createTestEpisode(2));
  chooseItem(player, episode);
  expect(player.state.cacheSession).not.toBeNull();
});
