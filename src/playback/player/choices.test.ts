/*
 * Checks who may end a choice and what happens to an episode that is still on its way when
 * something else occurs. Each test starts a phone, waits until it has a current item, and then
 * starts a load without awaiting it, or begins a choice, so that the next event falls in between.
 */
import { until } from '../../../test/until';
import { openPhones } from '../testPhones';
import { createTestEpisode } from './testPlayer';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

test('only the listener ends a choice, not an earlier one that has finished loading', async () => {
  const { play, player, playOnlineEpisode } = await startPhone('choices');
  await until(() => player.state.current);
  const isEarlierLoaded = playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  const choice = player.beginChoice();
  // The earlier load settles only after the newer choice has begun, and must leave that choice
  // alone. Pressing play afterwards is an act of the listener and does end it.
  await isEarlierLoaded;
  expect(choice.isOver()).toBe(false);
  play();
  expect(choice.isOver()).toBe(true);
});

test('the queue, which goes on after a download, does not end a choice', async () => {
  const { audio, playItem, player } = await startPhone('after a download');
  await until(() => player.state.current);
  playItem(createTestEpisode(1101, { id: 'offline-episode-ep-1101', episodeId: 'ep-1101', offline: true }));
  audio.becomeReady();
  const choice = player.beginChoice();
  audio.finish();
  // The finished item was the downloaded one, so a current item with `offline` false shows that
  // the queue has really moved on before the choice is checked.
  await until(() => player.state.current?.offline === false);
  expect(choice.isOver()).toBe(false);
});

test.each<[string, (phone: Phone) => void]>([
  ['in the app', ({ pause }) => pause()],
  ['on a headset', ({ audio }) => audio.show({ isPlaying: false })],
])('if the listener pauses %s, an episode that is on its way is loaded, but stays silent', async (where, press) => {
  const phone = await startPhone(`paused ${where}`);
  const { audio, play, playOnlineEpisode, player } = phone;
  await until(() => player.state.current);
  audio.becomeReady();
  play();
  // `isLoaded` is a promise, awaited only after the press, so that the pause comes while the
  // episode is still on its way.
  const isLoaded = playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  press(phone);
  await isLoaded;
  audio.becomeReady();
  expect(player.state).toMatchObject({ current: { episodeSeq: 1101 }, wantsToPlay: false, status: { playing: false } });
});

test('if the listener pauses and plays on a headset, an episode that is on its way plays', async () => {
  const { audio, play, playOnlineEpisode, player } = await startPhone('paused and played');
  await until(() => player.state.current);
  audio.becomeReady();
  play();
  const isLoaded = playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  audio.show({ isPlaying: false });
  // The later report wins: the pause just before it must not keep the episode silent.
  audio.show({ isPlaying: true });
  await isLoaded;
  audio.becomeReady();
  expect(player.state).toMatchObject({ current: { episodeSeq: 1101 }, status: { playing: true } });
});

test('when the network returns, a failed episode is not loaded over what was tapped meanwhile', async () => {
  const { app, audio, network, play, player, startClipReview } = await startPhone('tapped without network');
  await until(() => player.state.current);
  play();
  await until(() => {
    // One failure may lead to another attempt, so the engine fails again whenever nothing is being
    // prepared, until an error stays.
    if (!player.state.preparing) audio.fail('Source error');
    return player.state.status.error !== null && !player.state.preparing;
  });
  // The delay keeps the clip review on its way while the network returns, which is when the failed
  // episode could be loaded over it.
  await app.rule({ method: 'POST', path: '/api/user/clip-playback/context', delayMs: 50 });
  const start = startClipReview({ sourceType: 'episode', sourceId: 'ep-1101', autoplayNext: true });
  network.isOnline = true;
  await start;
  expect(player.state).toMatchObject({ current: { clipId: 301 }, wantsToPlay: true });
});
