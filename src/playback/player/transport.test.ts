import { createClipReviewSession } from '../clipReviewSession';
import { noDownloads } from './PlayerHost';
import { chooseItem, createTestClip, createTestEpisode, startTestPlayer } from './testPlayer';

const open = async (...own: Parameters<typeof startTestPlayer>) => {
  const test = await startTestPlayer(...own);
  chooseItem(test.player, createTestEpisode(1));
  test.audio.becomeReady();
  test.audio.takeCommands();
  return test;
};

test('two quick presses of +30 move a minute, before the player has moved at all', async () => {
  const { audio, player, transport } = await open();
  audio.playTo(100);
  void transport.seekBy(30);
  void transport.seekBy(30);
  expect(player.state.status.currentTime).toBe(160);
  await transport.seekBy(900);
  expect(audio.takeCommands()).toEqual(['seek 130', 'seek 160', 'seek 600']);
});

test('toggle pauses, plays, and begins again after the end', async () => {
  const completed: unknown[] = [];
  const { audio, clock, player, transport } = await open({
    downloads: { ...noDownloads, setCompleted: async (...marked) => void completed.push(marked) },
  });
  transport.toggle();
  expect(player.state.status.playing).toBe(false);
  transport.toggle();
  expect(player.state.status.playing).toBe(true);

  chooseItem(player, createTestEpisode(2, { offline: true }));
  transport.toggle(); // still loading
  audio.becomeReady();
  audio.finish();
  await clock.advance(0);
  audio.takeCommands();
  transport.toggle();
  await clock.advance(0);
  expect(audio.takeCommands()).toEqual(['seek 0', 'play']);
  expect(completed.at(-1)).toEqual(['e2', false]);
});

test('play begins again after the end, too', async () => {
  const { audio, clock, transport } = await open();
  audio.finish();
  audio.takeCommands();
  transport.play();
  await clock.advance(0);
  expect(audio.takeCommands()).toEqual(['seek 0', 'play']);
});

test('a pause while the player seeks to the start is kept', async () => {
  const { audio, clock, player, transport } = await open();
  audio.finish();
  transport.toggle();
  transport.pause();
  await clock.advance(0);
  expect(player.state.status.playing).toBe(false);
});

test.each([
  [5, 3.5],
  [0, 1],
  [Number.NaN, 1],
  [1.26, 1.3],
])('a speed of %s plays at %s', async (wanted, rate) => {
  const { audio, player, transport } = await open();
  transport.setRate(2);
  transport.setRate(wanted);
  expect(audio.takeCommands().at(-1)).toBe(`rate ${rate}`);
  expect(player.state).toMatchObject({ rate, ratePreferences: { audio: rate, clip: null } });
});

test('a list plays from the chosen item, or from its first when it lacks that', async () => {
  const { player, transport } = await open();
  const [first, second] = [createTestEpisode(4), createTestEpisode(5)];
  transport.playItem(second, [first, second]);
  expect(player.state).toMatchObject({ current: { id: 'episode-5' }, playList: { index: 1 } });
  transport.playItem(createTestEpisode(6), [first, second]);
  expect(player.state.current?.id).toBe('episode-4');
  transport.previous(); // the first has none before it
  expect(player.state.current?.id).toBe('episode-4');
});

test('a speed that is chosen while clips play belongs to clips and their review', async () => {
  const { player, transport } = await open();
  const source = { type: 'recent', id: 'recent', name: '' } as const;
  player.change('clip-review', {
    clipReview: createClipReviewSession({ clipIds: [7], currentIndex: 0, source }, true),
  });
  chooseItem(player, createTestClip(7));
  transport.setRate(1.5);
  expect(player.state).toMatchObject({ clipReview: { rate: 1.5 }, ratePreferences: { audio: null, clip: 1.5 } });
});

test('a YouTube page that is shown again is at its place, paused', async () => {
  const { player, transport } = await open();
  const pageCommands: string[] = [];
  const page = {
    play: () => pageCommands.push('play'),
    pause: () => pageCommands.push('pause'),
    seekTo: (time: number) => pageCommands.push(`seek ${time}`),
    setRate: () => {},
  };
  chooseItem(player, createTestEpisode(3, { mediaType: 'youtube', linkType: 'youtube' }));
  transport.setYoutubeController(page);
  transport.updateYoutubeStatus('episode-3', { isLoaded: true, playing: true });
  transport.updateYoutubeStatus('episode-3', { currentTime: 75 });
  transport.updateYoutubeStatus('episode-1', { currentTime: 9 });
  expect(player.state.status).toMatchObject({ playing: true, currentTime: 75 });
  transport.setYoutubeController(null);
  expect(player.state).toMatchObject({ wantsToPlay: false, current: { initialTime: 75 }, status: { currentTime: 75 } });
  transport.setYoutubeController(page);
  transport.updateYoutubeStatus('episode-3', { isLoaded: true, currentTime: 75 });
  expect(pageCommands).toEqual([]);
});

describe('an episode that waits beside a clip', () => {
  const park = async () => {
    const test = await open();
    test.audio.playTo(120);
    chooseItem(test.player, createTestClip(7));
    test.audio.becomeReady();
    test.audio.takeCommands();
    return test;
  };

  test('is moved and sped up in silence, and played from there', async () => {
    const { audio, parked, player } = await park();
    await parked.seekBy(60);
    parked.setRate(2);
    expect(audio.takeCommands()).toEqual([]);
    expect(player.state.parkedEpisode).toMatchObject({ rate: 2, status: { currentTime: 180 } });
    await parked.resumeParkedEpisode();
    expect(audio.getSource()).toMatchObject({ id: 'episode-1', startTime: 180, rate: 2 });
    expect(player.state.parkedEpisode).toBeNull();
  });

  test('shows its error', async () => {
    const { parked, player } = await park();
    const { parkedEpisode } = player.state;
    player.change('command', { parkedEpisode: { ...parkedEpisode!, item: { ...parkedEpisode!.item, uri: ' ' } } });
    await expect(parked.resumeParkedEpisode()).rejects.toThrow('Episode audio is unavailable');
    expect(player.state.parkedEpisode?.status.error).toBeInstanceOf(Error);
  });
});
