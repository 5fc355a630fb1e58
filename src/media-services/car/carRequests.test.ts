import { AUDIO_UNAVAILABLE_ERROR_TAG } from '@/platform/audioFailures';
import { chooseItem, createTestEpisode } from '@/playback/player/testPlayer';
import { until } from '../../../test/until';
import type { CarMediaNode } from './catalogue/CarMediaNode';
import { openCars } from './startCar.fixture';

const startCar = openCars();
type Car = Awaited<ReturnType<typeof startCar>>;

/** Waits until the last episode is loaded. Mira's queue is 1102, 1117 and 1501, a video. */
async function startReadyCar(world: string, options?: Parameters<typeof startCar>[1]): Promise<Car> {
  const car = await startCar(world, options);
  await until(() => car.player.state.current);
  return car;
}

const QUEUE = '/api/user/playlist';
/** The first request for the queue never gets an answer. */
async function startWaitingCar(world: string): Promise<Car> {
  const { app } = await startCar(world, { email: 'theo@example.com' });
  await app.rule({ method: 'GET', path: QUEUE, hang: true, user: 'mira@example.com' });
  const car = await startCar(world);
  await until(() => car.countRequests(QUEUE).then((count) => count > 1));
  return car;
}

const getCurrentSeq = ({ player }: Car) => player.state.current?.episodeSeq;
const network = { error: 'network', message: 'Connection unavailable. Try again.' };
const unavailable = { error: 'unavailable', message: 'This audio is unavailable.' };
const signIn = { error: 'sign-in', message: 'Sign in on your phone' };

test('a driver finds an episode by a word, plays it, walks through the queue and keeps a moment', async () => {
  const car = await startReadyCar('drive');
  const { items } = (await car.ask('search', { query: '  EVENING harb ' })) as { items: CarMediaNode[] };
  expect(items).toMatchObject([{ title: 'Evening Harbour' }]);
  expect(await car.ask('play', { mediaId: items[0]!.id })).toEqual({});
  car.audio.becomeReady();
  expect(getCurrentSeq(car)).toBe(1117);
  expect(car.player.state.status.playing).toBe(true);

  car.audio.playTo(200);
  await car.ask('previous');
  expect(car.player.state).toMatchObject({ current: { episodeSeq: 1117 }, status: { currentTime: 0 } });
  await car.ask('rate');
  await car.ask('pause');
  expect(car.getState()).toMatchObject({ rate: 1.2, hasNext: true, canSave: true });
  await car.ask('next');
  await until(() => getCurrentSeq(car) === 1102);

  const capture = jest.fn(async () => {});
  car.setClips({ capture });
  expect(await car.ask('save')).toEqual({ message: 'Saved' });
  expect(capture).toHaveBeenCalledTimes(1);
  car.setClips({ capture: () => Promise.reject(new Error('The disk is full')) });
  expect(await car.ask('save')).toEqual({ error: 'save-failed', message: 'Could not save. Try again.' });
});

test('clips play one after another, from the chosen one on', async () => {
  const car = await startReadyCar('clips');
  expect(await car.ask('play', { mediaId: 'clip:list:24:307' })).toEqual({});
  expect(car.player.state).toMatchObject({ current: { clipId: 307 }, clipReview: { autoplayNext: true } });
  await car.ask('previous');
  await until(() => car.player.state.current?.clipId === 301);
  expect(await car.ask('play', { mediaId: 'clip:recent:recent:308' })).toEqual(unavailable); // it has no sound
});

describe('until the last episode is restored', () => {
  test('"next" and Home wait', async () => {
    const car = await startWaitingCar('restore');
    const reply = car.ask('next');
    const home = car.ask('browse', { mediaId: 'listen' });
    await car.refreshEpisodeQueue();
    expect(await reply).toEqual({});
    await until(() => getCurrentSeq(car) === 1117);
    expect((await home).items).toContainEqual(expect.objectContaining({ group: 'Queue' }));
  });

  test('"next" waits no longer than the car', async () => {
    const car = await startWaitingCar('no restore');
    const reply = car.ask('next');
    await car.clock.advance(30_000);
    expect(await reply).toEqual(network);
    await car.refreshEpisodeQueue();
    await until(() => car.player.state.current);
    await car.clock.advance(0);
    expect(getCurrentSeq(car)).toBe(1102);
  });

  test('a download plays at once', async () => {
    const car = await startWaitingCar('download first');
    await car.storeDownload();
    expect(await car.ask('play', { mediaId: 'download:ep-1101' })).toEqual({});
    expect(car.player.state).toMatchObject({ current: { offline: true }, wantsToPlay: true });
    await car.ask('pause');
    expect(await car.ask('resume')).toEqual({});
    expect(car.player.state.wantsToPlay).toBe(true);
  });
});

describe('a choice that still waits for its answer', () => {
  const EPISODE = ['/api/no-auth/episodes/{episodeId}/detail', 'episode:ep-1101'] as const;
  const CLIP = ['/api/user/clip-playback/{id}', 'clip:list:24:307'] as const;

  /** A driver hears 1102 and then chooses something that the service doesn't answer for. */
  async function chooseWithoutAnswer(world: string, [path, mediaId]: readonly [string, string]) {
    const car = await startReadyCar(world);
    await car.ask('resume');
    car.audio.becomeReady();
    await car.app.rule({ method: 'GET', path, hang: true });
    const choice = car.ask('play', { mediaId });
    await until(() => car.countRequests(path));
    return { car, choice };
  }

  test.each([
    ['pause', {}, 1102, false],
    ['previous', {}, 1102, true],
    ['next', {}, 1117, true],
    ['play', { mediaId: 'episode:ep-1104' }, 1104, true],
  ])('gives way to "%s"', async (operation, more, seq, isPlaying) => {
    const { car, choice } = await chooseWithoutAnswer(`gives way to ${operation}`, EPISODE);
    expect(await car.ask(operation, more)).toEqual({});
    expect(await choice).toEqual({});
    await until(() => getCurrentSeq(car) === seq);
    expect(car.player.state.wantsToPlay).toBe(isPlaying);
  });

  test('holds back neither speed nor clips, and goes on', async () => {
    const { car, choice } = await chooseWithoutAnswer('speed', EPISODE);
    expect(await car.ask('rate')).toEqual({});
    expect(await car.ask('save')).toEqual({ message: 'Saved' });
    const isOver = jest.fn();
    void choice.then(isOver);
    await car.clock.advance(1000);
    expect(isOver).not.toHaveBeenCalled();
  });

  test.each([
    ['a pause', {}, (car: Car) => car.ask('pause')],
    ['the car has shown a failure', network, (car: Car) => car.clock.advance(30_000)],
  ])('never plays after %s', async (name, answer, giveUp) => {
    for (const choice of [EPISODE, CLIP]) {
      const { car, choice: reply } = await chooseWithoutAnswer(`${name} ${choice[1]}`, choice);
      await giveUp(car);
      expect(await reply).toEqual(answer);
      await until(() => car.countOpenRequests() === 0);
      await car.clock.advance(30_000);
      expect(car.player.state.current).toMatchObject({ episodeSeq: 1102 });
    }
  });
});

test('a queue that could not be read is not an empty one: "next" leaves the episode alone', async () => {
  const car = await startReadyCar('unread queue');
  await car.ask('resume');
  car.stop();
  await car.app.rule({ method: 'GET', path: QUEUE, status: 500, times: 1000 });
  const next = await startCar('unread queue');
  await next.storeDownload();
  chooseItem(next.player, createTestEpisode(1102, { episodeId: 'ep-1102' }));
  const reply = next.ask('next');
  await next.clock.advance(0);
  expect(await reply).toEqual(network);
  next.next();
  await next.clock.advance(1000);
  expect(next.player.state).toMatchObject({ current: { episodeSeq: 1102 }, wantsToPlay: true });
  await next.app.send('DELETE', '/local/rule');
  expect((await next.app.GET(QUEUE)).data!.list[0]).toMatchObject({ seq: 1102 });
});

test('a folder without an answer is left out of the search', async () => {
  const car = await startReadyCar('silent folder');
  await car.storeDownload();
  const path = '/api/user/episodes/inf';
  await car.app.rule({ method: 'GET', path, hang: true });
  const reply = car.ask('search', { query: 'tides' });
  await until(() => car.countRequests(path));
  await car.clock.advance(5000);
  expect((await reply).items).toContainEqual(expect.objectContaining({ id: 'download:ep-1101' }));
});

test('without network, Home says so, and downloads are found and played at once', async () => {
  const car = await startCar('tunnel', { isOnline: false });
  expect(await car.ask('browse', { mediaId: 'listen' })).toEqual(network);
  await car.storeDownload();
  expect(await car.ask('search', { query: 'tides' })).toMatchObject({ items: [{ id: 'download:ep-1101' }] });
  expect(await car.ask('play', { mediaId: 'download:ep-1101' })).toEqual({});
  expect(await car.ask('resume')).toEqual({});
  expect(await car.ask('play', { mediaId: 'episode:ep-1102' })).toEqual(network);
  expect(getCurrentSeq(car)).toBe(1101);
});

test('a finished download starts from the beginning, and "next" goes on with the queue', async () => {
  const car = await startReadyCar('heard download');
  await car.storeDownload();
  await car.downloads.saveProgress('ep-1101', 25, 30);
  await car.downloads.setCompleted('ep-1101', true);
  await car.ask('play', { mediaId: 'download:ep-1101' });
  expect(car.player.state.current).toMatchObject({ offline: true, initialTime: 0 });
  expect(await car.downloads.getProgress('ep-1101')).toMatchObject({ completed: false });
  expect(car.getState()).toMatchObject({ hasNext: true });
  await car.ask('next');
  expect(getCurrentSeq(car)).toBe(1102);
});

test('a damaged download is refused, and the player keeps its episode', async () => {
  const car = await startReadyCar('damaged download');
  const { breakFile } = await car.storeDownload();
  breakFile();
  expect(await car.ask('play', { mediaId: 'download:ep-1101' })).toEqual(unavailable);
  expect(getCurrentSeq(car)).toBe(1102);
});

test('a full queue says so', async () => {
  const car = await startReadyCar('full queue', { email: 'ines@example.com' });
  const reply = await car.ask('play', { mediaId: 'episode:ep-5001' });
  expect(reply).toEqual({ error: 'queue-full', message: 'Your episode queue is full. Manage it on your phone.' });
});

test('no answer crosses from one account to another', async () => {
  const car = await startReadyCar('accounts');
  const waiting = [car.ask('browse', { mediaId: 'listen' }), car.ask('play', { mediaId: 'episode:ep-1101' })];
  await car.signIn(null);
  expect(car.getState()).toMatchObject({ userId: null });
  expect(await Promise.all([...waiting, car.ask('browse'), car.ask('next')])).toEqual(Array(4).fill(signIn));
});

test('"previous" makes a clip only if the listener wants that and a clip can be made', async () => {
  const car = await startReadyCar('previous');
  expect(car.getState()).toMatchObject({ previousCreatesClip: false, hasPrevious: true });
  car.setClips({ carPreviousClip: true });
  expect(car.getState()).toMatchObject({ previousCreatesClip: true });
  car.setClips({ canCreate: false });
  expect(car.getState()).toMatchObject({ previousCreatesClip: false });
});

test('a video is paused when a car connects, and cannot be saved as a clip', async () => {
  const car = await startReadyCar('video');
  car.unplug();
  chooseItem(car.player, createTestEpisode(1501, { mediaType: 'youtube', linkType: 'youtube' }));
  expect(car.player.state.wantsToPlay).toBe(true);
  car.plugIn();
  expect(car.player.state.wantsToPlay).toBe(false);
  expect(car.getState()).toMatchObject({ canSave: false });
  expect(await car.ask('save')).toEqual(unavailable);
  expect(await car.ask('resume')).toEqual(unavailable);
});

test('an episode whose audio is gone is skipped, with a notice until something is chosen', async () => {
  const car = await startReadyCar('gone');
  car.audio.fail(new Error(`${AUDIO_UNAVAILABLE_ERROR_TAG} 404`));
  await until(() => getCurrentSeq(car) === 1117);
  expect(car.player.state.wantsToPlay).toBe(false); // nobody has pressed play
  expect(car.getState()).toMatchObject({ notice: 'This audio is unavailable.' });
  await car.ask('play', { mediaId: 'episode:ep-1101' });
  expect(car.getState()).toMatchObject({ notice: null });
});

test.each([
  { page: 10_001 },
  { pageSize: 0 },
  { operation: 'eject' },
  { mediaId: 'x'.repeat(1025) },
  { expiresAt: 'soon' },
])('a request with %j gets no reply', async (fault) => {
  const car = await startCar('faults');
  let isAnswered = false;
  void car.ask('browse', fault).then(() => (isAnswered = true));
  await car.ask('browse');
  expect(isAnswered).toBe(false);
});
