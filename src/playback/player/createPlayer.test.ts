import { subscribeEpisodeFeedUnavailable } from '../failureChannels';
import { EPISODE_FEED_UNAVAILABLE } from '../playbackItem';
import { chooseItem, createTestClip, createTestEpisode, createTestPlayer } from './testPlayer';

test('an episode starts at its place and sounds once its engine has it', async () => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1, { initialTime: 90 }));
  expect(player.state.status).toMatchObject({ currentTime: 90, duration: 600, loading: true, playing: false });

  audio.becomeReady(580);
  expect(player.state.status).toMatchObject({ currentTime: 90, duration: 580, loading: false, playing: true });
  expect(audio.takeCommands()).toEqual(['load https://audio.example.com/1.mp3', 'play']);
});

test.each(['//', 'http://', 'https://'])('a cover named with "%s" shows on the lock screen', async (scheme) => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1, { artworkUrl: `${scheme}covers.example.com/1.png` }));
  expect(audio.getSource()?.artworkUrl).toBe('https://covers.example.com/1.png');
});

test('only the last of quick switches plays, and nothing of the others shows', async () => {
  const { audio, player, service } = await createTestPlayer();
  const shown = new Set<string>();
  player.subscribe(({ state }) => {
    if (state.current) shown.add(`${state.current.id} at ${state.status.currentTime}`);
  });
  const answers: (() => void)[] = [];
  service.answer('GET /api/audio/uploaded/url', ({ params }) => {
    const { path } = params!.query as { path: string };
    return new Promise((resolve) => answers.push(() => resolve(`https://audio.example.com/${path}`)));
  });
  const upload = (seq: number, initialTime: number) =>
    createTestEpisode(seq, { uri: `users/${seq}.mp3`, linkType: 'm4a', initialTime });

  const loads = [upload(1, 10), upload(2, 20), upload(1, 30)].map((item) =>
    player.loadEpisode(player.beginChoice(), item),
  );
  for (const answer of answers.reverse()) answer();
  expect(await Promise.all(loads)).toEqual([false, false, true]);
  audio.becomeReady();
  expect([...shown]).toEqual(['episode-1 at 30']);
  expect(player.state.preparing).toBeNull();
});

test('a failed load of a replaced episode is ignored', async () => {
  const { player, service } = await createTestPlayer();
  service.answer('GET /api/audio/uploaded/url', () => '');
  const late = player.loadEpisode(player.beginChoice(), createTestEpisode(1, { uri: 'users/1.mp3' }));
  chooseItem(player, createTestEpisode(2));
  expect(await late).toBe(false);
});

test('a seek during loading replaces the start time', async () => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1, { initialTime: 50 }));
  await player.seekEngine(200);
  await player.seekEngine(300);
  expect(player.state.status.currentTime).toBe(300);
  audio.becomeReady();
  expect(audio.takeCommands()).toContain('seek 300');
  expect(player.state.status.currentTime).toBe(300);
});

test('an engine that begins elsewhere is moved to the start time', async () => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1, { initialTime: 50 }));
  audio.show({ isLoaded: true, currentTime: 0, duration: 600 });
  expect(audio.takeCommands()).toContain('seek 50');
});

test('a start time beyond the end is moved to the last second, so that the episode still ends', async () => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1, { initialTime: 700 }), { autoplay: false });
  audio.becomeReady(600);
  expect(audio.takeCommands()).toContain('seek 599');
});

test('play and pause from a headset change `wantsToPlay`', async () => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  audio.show({ isPlaying: false, isBuffering: true });
  expect(player.state).toMatchObject({ wantsToPlay: true, status: { playing: false, loading: true } });
  audio.show({ isPlaying: true, isBuffering: false });
  audio.show({ isPlaying: false }); // the headset's button
  expect(player.state).toMatchObject({ wantsToPlay: false, status: { playing: false, loading: false } });
  audio.show({ isPlaying: true });
  expect(player.state.wantsToPlay).toBe(true);
  audio.show({ isPlaying: false, isBuffering: true });
  audio.show({ isPausedInStall: true });
  expect(player.state.wantsToPlay).toBe(false);
  audio.show({ isPlaying: true, isBuffering: false, isPausedInStall: false });
  audio.fail('network');
  expect(player.state).toMatchObject({ wantsToPlay: true, status: { error: 'network', playing: false } });
});

test('an episode waits while clips play, until an episode is loaded', async () => {
  const { audio, player } = await createTestPlayer();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  audio.playTo(120);
  chooseItem(player, createTestClip(7));
  chooseItem(player, createTestClip(8));
  expect(player.state.parkedEpisode).toMatchObject({
    item: { id: 'episode-1' },
    status: { currentTime: 120, playing: false, loading: false },
  });
  chooseItem(player, createTestEpisode(2));
  expect(player.state.parkedEpisode).toBeNull();
});

test('an episode whose audio was deleted is shown but not played, and each attempt is told', async () => {
  const { audio, player } = await createTestPlayer();
  const told: string[] = [];
  const stop = subscribeEpisodeFeedUnavailable((episodeId) => told.push(episodeId));
  player.change('recovery', { feedUnavailableEpisodeIds: new Set(['e1']) });
  chooseItem(player, createTestEpisode(1, { initialTime: 33 }));
  expect(player.state.status).toMatchObject({ error: EPISODE_FEED_UNAVAILABLE, currentTime: 33, loading: false });
  player.resumeEngine();
  chooseItem(player, createTestEpisode(1), { autoplay: false });
  expect(told).toEqual(['e1', 'e1']);
  expect(audio.takeCommands()).toEqual([]);
  stop();
});

test('videos are not played in a car', async () => {
  const { audio, player, video } = await createTestPlayer({
    car: { isConnected: () => true, subscribe: () => () => {} },
  });
  chooseItem(player, createTestEpisode(1));
  chooseItem(player, createTestClip(7, { mediaType: 'video', uri: 'https://clips.example.com/7.mp4' }));
  expect(player.state.current?.id).toBe('episode-1');
  expect([audio.takeCommands().length, video.takeCommands().length]).toEqual([2, 0]);
});

describe('another account', () => {
  test('stops and forgets what the previous account played', async () => {
    const { audio, player, signIn } = await createTestPlayer();
    signIn('mira');
    chooseItem(player, createTestEpisode(1));
    chooseItem(player, createTestClip(7));
    signIn(null);
    expect(player.state).toMatchObject({ current: null, parkedEpisode: null, wantsToPlay: false });
    expect(audio.takeCommands().at(-1)).toBe('unload');
  });

  test('doesn’t get an episode that the previous account had chosen', async () => {
    const { player, service, signIn } = await createTestPlayer();
    signIn('mira');
    service.answer('GET /api/audio/uploaded/url', () => 'https://audio.example.com/1.mp3');
    const load = player.loadEpisode(player.beginChoice(), createTestEpisode(1, { uri: 'users/mira/1.mp3' }));
    signIn('theo');
    expect(await load).toBe(false);
    expect(player.state).toMatchObject({ current: null, preparing: null });
  });

  test('doesn’t stop what was started while signed out', async () => {
    const { audio, player, signIn } = await createTestPlayer();
    chooseItem(player, createTestEpisode(1));
    audio.becomeReady();
    signIn('mira');
    expect(player.state.status.playing).toBe(true);
  });
});

test('listeners are called in order, also for changes that one of them makes', async () => {
  const { player } = await createTestPlayer();
  const heard: string[] = [];
  player.subscribe(({ reason }) => {
    if (reason === 'switch') player.pause();
  });
  player.subscribe(({ reason, state }) => heard.push(`${reason} ${state.wantsToPlay}`));
  chooseItem(player, createTestEpisode(1));
  expect(heard).toEqual(['switch true', 'command false']);
});
