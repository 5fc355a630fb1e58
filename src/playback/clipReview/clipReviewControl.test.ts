import { getLocalPreference } from '@/core/preferences/localPreferences';
import { createPlayerParts } from '../player/playerParts';
import { createPlayerValues } from '../player/playerValues';
import { createTestClip, createTestEpisode, createTestPlayer } from '../player/testPlayer';
import { until } from '../../../test/until';
import { openPhones } from '../testPhones';
import { changeAccount } from '../player/changeAccount';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

const MIRA = 'mira@example.com';

/** Its clips, in the order of the episode: 301, 302 (a video), 304, 307, and 308, which can't be played. */
const CLIPS_OF_TIDES = { sourceType: 'episode', sourceId: 'ep-1101', autoplayNext: true } as const;

/** An episode was playing for a while. */
async function startListening(world: string): Promise<Phone> {
  const phone = await startPhone(world);
  await until(() => phone.player.state.current);
  phone.audio.becomeReady();
  phone.play();
  phone.audio.playTo(120);
  return phone;
}

const getClipId = ({ player }: Phone) => player.state.current?.clipId ?? null;

test('a review plays clip after clip; its end brings the episode back to its place, paused', async () => {
  const phone = await startListening('review');
  const { audio, player, video } = phone;
  expect(await phone.startClipReview(CLIPS_OF_TIDES)).toEqual({ skippedCount: 3 });
  expect(player.state).toMatchObject({ current: { clipId: 301 }, clipReviewBusy: false, clipReviewError: null });
  expect(player.state.parkedEpisode).toMatchObject({ item: { episodeSeq: 1102 }, status: { currentTime: 120 } });
  await until(() => player.state.clipReviewMetadata.length === 5);

  audio.becomeReady(20);
  audio.playTo(19);
  audio.finish();
  await until(() => getClipId(phone) === 302);
  video.becomeReady(20);
  expect(player.state.status.playing).toBe(true);

  await phone.endClipReview();
  audio.becomeReady();
  expect(player.state).toMatchObject({ clipReview: null, parkedEpisode: null, wantsToPlay: false });
  expect(player.state).toMatchObject({ current: { episodeSeq: 1102 }, status: { currentTime: 120, playing: false } });
});

test('clips that cannot be played are passed over, until none is left', async () => {
  const phone = await startListening('unavailable');
  await phone.startClipReview(CLIPS_OF_TIDES);
  const body = { success: false, errorCode: 'clip-not-ready' };
  await phone.app.rule({ method: 'GET', path: '/api/user/clip-playback/{id}', body, times: 2 });
  const playToEnd = () => {
    phone.audio.becomeReady(20);
    phone.audio.finish();
  };
  playToEnd();
  await until(() => getClipId(phone) === 307);
  expect(phone.player.state.clipReview).toMatchObject({ skippedIds: [302, 304], currentIndex: 3 });

  playToEnd();
  await until(() => phone.player.state.clipReviewError);
  expect(phone.player.state).toMatchObject({
    clipReviewError: 'clipReview.errors.noMorePlayable',
    clipReviewBusy: false,
    wantsToPlay: false,
  });
});

test('a new start leaves nothing of the one before it', async () => {
  const phone = await startListening('start twice');
  await phone.app.rule({ method: 'POST', path: '/api/user/clip-playback/context', delayMs: 100 });
  const first = phone.startClipReview(CLIPS_OF_TIDES).catch(String);
  await phone.startClipReview({ sourceType: 'list', sourceId: 24, selectedClipId: 322, autoplayNext: false });
  expect(await first).toMatch('Playback selection changed');
  expect(phone.player.state).toMatchObject({
    current: { clipId: 322 },
    clipReview: { source: { type: 'list', id: 24 } },
    clipReviewBusy: false,
    clipReviewError: null,
  });
});

test('a start that the service leaves unanswered ends when the listener goes on with the episode', async () => {
  const phone = await startListening('unanswered');
  await phone.app.rule({ method: 'POST', path: '/api/user/clip-playback/context', hang: true });
  const start = phone.startClipReview(CLIPS_OF_TIDES).catch(String);
  expect(phone.player.state).toMatchObject({ clipReviewBusy: true, wantsToPlay: false });
  phone.play();
  expect(await start).toMatch('Playback selection changed');
  expect(phone.player.state).toMatchObject({
    clipReview: null,
    clipReviewBusy: false,
    clipReviewError: null,
    current: { episodeSeq: 1102 },
    status: { currentTime: 120, playing: true },
  });
});

test.each([
  ['no clip is ready', { status: 200, body: { success: false } }, 'No Clips are ready to play', 'noneReady'],
  ['the service refuses', { status: 500 }, 'Could not start clip review', 'startFailed'],
])('where %s, the listener is told so', async (name, reply, message, error) => {
  const phone = await startListening(name);
  await phone.app.rule({ method: 'POST', path: '/api/user/clip-playback/context', ...reply });
  await expect(phone.startClipReview(CLIPS_OF_TIDES)).rejects.toThrow(message);
  expect(phone.player.state).toMatchObject({
    clipReviewError: `clipReview.errors.${error}`,
    clipReviewBusy: false,
    current: { episodeSeq: 1102 },
  });
});

test.each<[string, (phone: Phone) => unknown]>([
  ['an episode', ({ parked }) => parked.resumeParkedEpisode()],
  ['a shared clip', ({ playItem }) => playItem(createTestClip(0, { id: 'shared-clip-x', clipId: null }))],
])('a clip goes on where %s came between', async (between, play) => {
  const phone = await startListening(between);
  await phone.startClipReview(CLIPS_OF_TIDES);
  phone.audio.becomeReady(20);
  phone.audio.playTo(8);
  await play(phone);
  expect(getClipId(phone)).toBeNull();
  await phone.selectClipReviewItem(0);
  expect(phone.player.state).toMatchObject({ current: { clipId: 301 }, status: { currentTime: 8 } });
});

test('a clip that is deleted falls silent, and the review goes on without it', async () => {
  const phone = await startListening('deleted');
  const { player } = phone;
  await phone.startClipReview({ ...CLIPS_OF_TIDES, selectedClipId: 302 });
  phone.video.becomeReady(20);
  expect(player.state.status.playing).toBe(true);

  await phone.dropReviewedClip(301);
  expect(player.state).toMatchObject({ clipReview: { currentIndex: 0 }, current: { clipId: 302 }, wantsToPlay: true });

  await phone.dropReviewedClip(302);
  phone.audio.becomeReady(20);
  expect(player.state).toMatchObject({ clipReview: { currentIndex: 0 }, current: { clipId: 304 }, wantsToPlay: false });
  expect(player.state.status.playing).toBe(false);

  for (const clipId of [304, 307, 308]) await phone.dropReviewedClip(clipId);
  expect(player.state).toMatchObject({ clipReview: null, current: { episodeSeq: 1102 }, wantsToPlay: false });
});

test('a clip plays that is chosen while an episode is still looked up', async () => {
  const phone = await startListening('clip after episode');
  await phone.startClipReview(CLIPS_OF_TIDES);
  await phone.app.rule({
    method: 'GET',
    path: '/api/audio/uploaded/url',
    body: '"https://audio.example.com/1.mp3"',
    type: 'application/json',
    delayMs: 20,
  });
  await phone.app.rule({ method: 'GET', path: '/api/user/clip-playback/{id}', delayMs: 100 });
  const upload = phone.playOnlineEpisode(createTestEpisode(1, { uri: 'users/mira/1.mp3' }));
  await Promise.all([phone.selectClipReviewItem(2), upload]);
  expect(getClipId(phone)).toBe(304);
});

test('an episode that is chosen while a review closes plays', async () => {
  const phone = await startListening('episode after review');
  await phone.startClipReview(CLIPS_OF_TIDES);
  const end = phone.endClipReview();
  await Promise.all([phone.playEpisodeQueueItem(1117), end]);
  expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1117 }, wantsToPlay: true });
});

test('nothing plays a deleted clip again, whatever the service answers about the next one', async () => {
  const phone = await startListening('deleted twice');
  const { player } = phone;
  await phone.startClipReview(CLIPS_OF_TIDES);
  phone.audio.becomeReady(20);

  await Promise.all([phone.dropReviewedClip(301), phone.dropReviewedClip(302)]);
  expect(player.state).toMatchObject({ clipReview: { currentIndex: 0 }, current: { clipId: 304 }, wantsToPlay: false });

  await phone.app.rule({ method: 'GET', path: '/api/user/clip-playback/{id}', status: 500 });
  await phone.dropReviewedClip(304);
  expect(player.state.clipReviewError).toBe('clipReview.errors.playFailed');
  phone.play(); // by a headset
  expect([player.state.current, player.state.wantsToPlay]).toEqual([null, false]);

  await phone.selectClipReviewItem(0);
  expect(player.state).toMatchObject({ clipReviewError: null, current: { clipId: 307 }, wantsToPlay: true });
});

test('a speed that is chosen while a clip is looked up counts for it', async () => {
  const phone = await startListening('speed');
  await phone.startClipReview(CLIPS_OF_TIDES);
  const next = phone.selectClipReviewItem(2);
  phone.setRate(2);
  await next;
  expect(phone.player.state).toMatchObject({ current: { clipId: 304 }, rate: 2 });
});

test('a shared clip leaves the review alone', async () => {
  const phone = await startListening('shared clip');
  const { audio, player } = phone;
  await phone.startClipReview({ ...CLIPS_OF_TIDES, selectedClipId: 304 });
  await phone.parked.resumeParkedEpisode();
  await until(async () => (await getLocalPreference(phone.database, MIRA, 'playback-owner')) === 'episode');
  const { clipReview } = player.state;

  phone.playItem(createTestClip(0, { id: 'shared-clip-x', clipId: null }));
  audio.becomeReady(20);
  const { hasNext, hasPrevious } = createPlayerValues(phone, phone.host).readValue();
  expect({ hasNext, hasPrevious }).toEqual({ hasNext: false, hasPrevious: false });
  phone.next();
  phone.previous();
  phone.setRate(2);
  audio.finish();
  expect(player.state).toMatchObject({ current: { id: 'shared-clip-x' }, clipReviewBusy: false, rate: 2 });
  expect(player.state.clipReview).toBe(clipReview);
  expect(await getLocalPreference(phone.database, MIRA, 'playback-owner')).toBe('episode');

  await phone.endClipReview();
  expect(player.state).toMatchObject({ clipReview: null, current: { id: 'shared-clip-x' } });
});

test('the details of 250 clips come in three parts', async () => {
  const { host, service } = await createTestPlayer();
  const { clipReview, player } = createPlayerParts(host);
  changeAccount(player, 'mira');
  const clipIds = Array.from({ length: 250 }, (_, index) => index + 1);
  const source = { type: 'recent', id: 'recent', name: 'Recent clips' };
  service.answer('POST /api/user/clip-playback/context', () => ({
    success: true,
    result: { clipIds, currentIndex: 0, skippedCount: 0, source },
  }));
  service.answer('GET /api/user/clip-playback/{id}', () => ({
    success: true,
    result: { id: 1, title: 'One', cover: '', mediaType: 'audio', mediaUrl: 'https://clips.example.com/1.m4a' },
  }));
  service.answer('POST /api/user/clip-playback/metadata', ({ body }) =>
    (body as { clipIds: number[] }).clipIds.map((id) => ({ id })),
  );
  await clipReview.startClipReview({ sourceType: 'recent', sourceId: 'recent', autoplayNext: true });
  await until(() => player.state.clipReviewMetadata.length > 0);
  expect(player.state.clipReviewMetadata.map(({ id }) => id)).toEqual(clipIds);
  const parts = service.takeCalls().filter(({ call }) => call.endsWith('metadata'));
  expect(parts.map(({ body }) => (body as { clipIds: number[] }).clipIds.length)).toEqual([100, 100, 50]);
});
