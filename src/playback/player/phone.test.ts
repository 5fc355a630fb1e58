import { until } from '../../../test/until';
import { createAudioEngine } from '../engine/audioEngine';
import { createFakeEngine } from '../engine/fakeEngine';
import { SimulatedAudioPlayer } from '../engine/simulatedAudioPlayer';
import { SimulatedMedia } from '../engine/simulatedMedia';
import { readSimulatedSource } from '../engine/simulatedMedia3Player';
import { createYoutubeEngine } from '../engine/youtubeEngine';
import { createTestEpisode, createTestNetwork, startTestPlayer } from './testPlayer';

/** The whole player on a phone's audio player. */
async function openPhone() {
  const network = createTestNetwork();
  const phone = new SimulatedAudioPlayer({
    readSource: (_uri, _isSeek, answer) =>
      void setTimeout(() => answer(network.isOnline ? { duration: SimulatedMedia.LENGTH } : { error: 'Source error' })),
  });
  const audio = createAudioEngine(phone);
  const engines = { audio, video: createFakeEngine(), youtube: createYoutubeEngine() };
  const test = await startTestPlayer({ engines, network });
  test.signIn('mira');
  test.service.answer('PUT /api/episodes/{episodeId}/fix-link', () => ({ success: false }));
  stops.push(test.stop, () => audio.release());
  const { player } = test;
  /** Until recovery has tried everything. */
  const untilFailed = async () => {
    for (let calm = 0; calm < 60; calm++) {
      await test.clock.advance(0);
      await new Promise((resolve) => setTimeout(resolve, 2));
      const { preparing, status } = player.state;
      if (preparing || status.error === null) calm = 0;
    }
  };
  return { ...test, network, phone, untilFailed, playing: () => until(() => player.state.status.playing) };
}
const stops: (() => void)[] = [];
afterEach(() => stops.splice(0).forEach((stop) => stop()));

const first = createTestEpisode(1, { duration: null, initialTime: 2 });
const second = createTestEpisode(2, { duration: null });

test('an episode that goes on from a headset after a failure keeps its place, and the next one follows', async () => {
  const { network, phone, places, player, playing, transport, untilFailed } = await openPhone();
  transport.playItem(first, [first, second]);
  await playing();
  network.isOnline = false;
  phone.media3.fail('Source error');
  await untilFailed();
  // The host answers again. No change of the network tells so.
  phone.media3.readSource = readSimulatedSource;
  phone.media3.pressPlay();
  await until(() => phone.media3.isPlaying && phone.media3.currentPosition > 9);
  expect(player.state.status).toMatchObject({ error: null, playing: true });
  expect(places.getEpisodePlace('e1')).toBeGreaterThan(8);
  await until(() => player.state.current?.id === second.id);
  await playing();
});

test('an episode that is moved without a network goes on at the new place', async () => {
  const { network, player, playing, transport, untilFailed } = await openPhone();
  transport.playItem(first);
  await playing();
  network.isOnline = false;
  await transport.seekTo(8);
  await untilFailed();
  network.isOnline = true;
  await playing();
  expect(player.state.status.currentTime).toBeGreaterThanOrEqual(8);
});

test('an episode goes on after a failure, whenever the last report came', async () => {
  const { phone, player, playing, transport } = await openPhone();
  transport.playItem(second);
  await playing();
  const failures: boolean[] = [];
  player.subscribe(({ state }) => void (state.status.error !== null && failures.push(state.wantsToPlay)));
  await until(() => player.state.status.currentTime > 0);
  phone.tick();
  phone.media3.fail('Source error');
  await until(() => failures.length > 0 && player.state.status.isLoaded);
  await playing();
});
