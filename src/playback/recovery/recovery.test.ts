import { ApiError } from '@/core/client/apiError';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { createClipReviewSession } from '../clipReviewSession';
import {
  subscribeEpisodeAudioLoadFailed,
  subscribeEpisodeAudioLoadTimeout,
  subscribeEpisodeFeedUnavailable,
} from '../failureChannels';
import { EPISODE_FEED_UNAVAILABLE } from '../playbackItem';
import type { PlayerHost } from '../player/PlayerHost';
import {
  chooseItem,
  createTestClip,
  createTestEpisode,
  createTestNetwork,
  startTestPlayer,
} from '../player/testPlayer';

const FIX_LINK = 'PUT /api/episodes/{episodeId}/fix-link';
const STREAM_URL = 'POST /api/audio/stream-url';
const PROXY = 'https://service.example.com/p/audio?seq=1';

const told: string[] = [];
const stops = [
  subscribeEpisodeFeedUnavailable((episodeId) => told.push(`gone ${episodeId}`)),
  subscribeEpisodeAudioLoadTimeout(({ episodeId }) => told.push(`slow ${episodeId}`)),
  subscribeEpisodeAudioLoadFailed(({ audioHost, episodeId }) => told.push(`failed ${episodeId} of ${audioHost}`)),
];
afterEach(() => told.splice(0));
afterAll(() => stops.forEach((stop) => stop()));

/** A player whose sources fail, except those for which `works` gives true. */
async function open({ works = () => false, ...own }: Partial<PlayerHost> & { works?: (uri: string) => boolean } = {}) {
  const test = await startTestPlayer(own);
  const { audio } = test;
  const tried: string[] = [];
  audio.takeCommands();
  return {
    ...test,
    tried,
    /** Lets each source fail or load, until the player plays or has given up. */
    async settle(error: unknown = 'Source error') {
      for (let quiet = 0; quiet < 5;) {
        await test.clock.advance(0);
        const load = audio
          .takeCommands()
          .filter((command) => command.startsWith('load'))
          .at(-1);
        if (!load) {
          quiet++;
          continue;
        }
        quiet = 0;
        const uri = load.slice('load '.length);
        tried.push(uri);
        if (works(uri)) audio.becomeReady();
        else audio.fail(error);
      }
    },
    countCalls: (call: string) => test.service.takeCalls().filter((made) => made.call === call).length,
  };
}

const dead = createTestEpisode(1, { initialTime: 40 });

test('a moved file plays from the feed’s new address', async () => {
  const moved = 'https://new.example.com/1.mp3';
  const player = await open({ works: (uri) => uri === moved });
  player.signIn('mira');
  player.service.answer(FIX_LINK, () => ({ success: true, newLink: ` ${moved} ` }));
  chooseItem(player.player, dead);
  await player.settle();
  expect(player.tried).toEqual([dead.uri, moved]);
  expect(player.player.state.status).toMatchObject({ playing: true, currentTime: 40, error: null });
  expect(told).toEqual([]);
});

test('a file plays through the service if its host fails; if that fails too, one notice is shown', async () => {
  const player = await open();
  player.signIn('mira');
  player.service.answer(FIX_LINK, () => ({ success: true, newLink: dead.uri }));
  player.service.answer(STREAM_URL, () => ({ audioUrl: PROXY, expiresAt: 1 }));
  chooseItem(player.player, dead);
  await player.settle();
  expect(player.tried).toEqual([dead.uri, PROXY]);
  expect(told).toEqual(['failed e1 of service.example.com']);
  expect(player.player.state.status).toMatchObject({ loading: false, error: 'Source error' });
});

test.each([
  ['an address that was plain http', { upgradedFromHttp: true }, 'Source error'],
  ['trouble with the certificate', {}, 'javax.net.ssl.SSLHandshakeException'],
])('%s goes through the service at once', async (_, more, error) => {
  const player = await open({ works: (uri) => uri === PROXY });
  player.signIn('mira');
  player.service.answer(STREAM_URL, () => ({ audioUrl: PROXY, expiresAt: 1 }));
  chooseItem(player.player, { ...dead, ...more });
  await player.settle(error);
  expect(player.tried).toEqual([dead.uri, PROXY]);
  expect(player.countCalls(FIX_LINK)).toBe(0);
});

test('for an episode that its host has deleted, a notice is shown', async () => {
  const player = await open();
  player.signIn('mira');
  player.service.answer(FIX_LINK, () => {
    throw new ApiError({ status: 409, rawBody: '', headers: new Headers(), method: 'PUT', url: '', schemaPath: null });
  });
  chooseItem(player.player, dead);
  await player.settle();
  expect(player.player.state.status).toMatchObject({ error: EPISODE_FEED_UNAVAILABLE, loading: false });
  expect(told).toEqual(['gone e1']);
});

test('what was paused, or only restored, does not start by itself', async () => {
  const player = await open({ works: (uri) => uri === PROXY });
  player.service.answer(STREAM_URL, () => ({ audioUrl: PROXY, expiresAt: 1 }));
  chooseItem(player.player, dead, { autoplay: false });
  await player.settle();
  expect(player.tried).toEqual([dead.uri, PROXY]);
  expect(player.countCalls(FIX_LINK)).toBe(0); // nobody is signed in
  expect(player.player.state.status).toMatchObject({ isLoaded: true, playing: false, currentTime: 40 });
});

test('a broken stream goes on at its place', async () => {
  const player = await open({ works: () => true });
  player.service.answer(STREAM_URL, () => ({ audioUrl: PROXY, expiresAt: 1 }));
  chooseItem(player.player, dead);
  await player.settle();
  player.audio.playTo(300);
  player.audio.fail('connection reset');
  await player.settle();
  expect(player.player.state.status).toMatchObject({ playing: true, currentTime: 300 });
});

test('a failing episode that is replaced is not tried again, and one notice is shown', async () => {
  const player = await open();
  let answer = (_address: string) => {};
  player.service.answer('GET /api/audio/uploaded/url', () => new Promise((resolve) => (answer = resolve)));
  player.service.answer(STREAM_URL, () => ({ audioUrl: PROXY, expiresAt: 1 }));
  chooseItem(player.player, dead);
  const next = player.player.loadEpisode(player.player.beginChoice(), createTestEpisode(2, { uri: 'users/2.mp3' }));
  await player.settle();
  expect(player.tried).toEqual([dead.uri]);
  answer(''); // it has no address either
  await expect(next).rejects.toThrow('Could not resolve uploaded audio');
  await player.settle();
  expect(told).toEqual(['failed e1 of service.example.com']);

  const another = player.player.loadEpisode(player.player.beginChoice(), createTestEpisode(2, { uri: 'users/2.mp3' }));
  await player.settle();
  answer('https://audio.example.com/2.mp3');
  expect(await another).toBe(true);
  expect(told).toHaveLength(1);
});

test('a seek while another address is looked up is kept', async () => {
  const { audio, clock, player, service, transport } = await startTestPlayer();
  let answer = (_reply: object) => {};
  service.answer(STREAM_URL, () => new Promise((resolve) => (answer = resolve)));
  chooseItem(player, dead);
  audio.fail('Source error');
  await clock.advance(0);
  await transport.seekTo(300);
  answer({ audioUrl: PROXY, expiresAt: 1 });
  await clock.advance(0);
  expect(audio.getSource()).toMatchObject({ uri: PROXY, startTime: 300 });
});

test('a browser that refuses to play without a press is no failure', async () => {
  const player = await open();
  chooseItem(player.player, dead);
  await player.settle('Error: NotAllowedError: play() was refused');
  expect(player.tried).toEqual([dead.uri]);
});

describe('with the playback cache', () => {
  const cacheable = { ...dead, expectedDuration: 600 };
  const createCache = () => {
    let sessions = 0;
    return {
      configureClips: () => {},
      prepare: (uri: string) => ({ id: `s${++sessions}`, uri: `http://127.0.0.1/${sessions}`, originalUri: uri }),
      release: () => {},
      addListener: () => ({ remove: () => {} }),
    } as unknown as SonivexAudio;
  };

  test('a failed cache session is given up once, and a dead host is not tried for ever', async () => {
    const player = await open({ sonivexAudio: createCache() });
    player.signIn('mira');
    player.service.answer(FIX_LINK, () => ({ success: true, newLink: 'https://new.example.com/1.mp3' }));
    chooseItem(player.player, cacheable);
    await player.settle();
    expect(player.tried).toEqual([
      'http://127.0.0.1/1',
      dead.uri,
      'http://127.0.0.1/2',
      'https://new.example.com/1.mp3',
    ]);
    expect(told).toEqual(['failed e1 of new.example.com']);
  });

  test('a cache session that doesn’t start is given up after 15 s', async () => {
    const { audio, clock, player } = await startTestPlayer({ sonivexAudio: createCache() });
    chooseItem(player, cacheable);
    await clock.advance(14_900);
    expect(audio.getSource()?.uri).toBe('http://127.0.0.1/1');
    await clock.advance(200);
    expect(audio.getSource()).toMatchObject({ uri: dead.uri, startTime: 40 });
  });
});

test('a host that never answers is given up after 15 s, and asked again when the network returns', async () => {
  const network = createTestNetwork();
  const { audio, clock, player } = await startTestPlayer({ network });
  chooseItem(player, dead);
  await clock.advance(14_900);
  expect(player.state.status).toMatchObject({ loading: true, error: null });
  await clock.advance(200);
  expect(told).toEqual(['slow e1', 'failed e1 of audio.example.com']);
  expect(player.state.status).toMatchObject({ currentTime: 40, loading: false, error: expect.any(Error) });

  network.isOnline = true;
  await clock.advance(0);
  audio.becomeReady();
  expect(player.state.status).toMatchObject({ currentTime: 40, playing: true, error: null });
});

test('a restored episode on a host that never answers does not load without end', async () => {
  const { clock, player } = await startTestPlayer();
  chooseItem(player, dead, { autoplay: false });
  expect(player.state.status.loading).toBe(true);
  await clock.advance(15_100);
  expect(player.state.status).toMatchObject({ currentTime: 40, loading: false, error: expect.any(Error) });
});

test('if a ready player stays silent, the button offers "play" again', async () => {
  const { audio, clock, player } = await startTestPlayer();
  chooseItem(player, dead);
  audio.show({ isLoaded: true, currentTime: 40 }); // another app uses the speakers
  expect(player.state.status.loading).toBe(true);
  await clock.advance(2_000);
  expect(player.state).toMatchObject({ wantsToPlay: false, status: { loading: false, playing: false } });
});

test('"play" on a failed episode tries again, and a second failure is told, too', async () => {
  const { player, settle, transport } = await open();
  chooseItem(player, dead);
  await settle();
  transport.toggle();
  await settle();
  const failure = 'failed e1 of audio.example.com';
  expect(told).toEqual([failure, failure]);
});

describe('a clip', () => {
  const openReview = async (own: Partial<PlayerHost> & { works?: (uri: string) => boolean }) => {
    const player = await open(own);
    player.signIn('mira');
    player.service.answer('GET /api/user/clip-playback/{id}', ({ params }) => {
      const { id } = params!.path as { id: number };
      const clip = { id, title: `Clip ${id}`, cover: '', podcastName: '', episodeId: 'e1', episodeSeq: 1 };
      return {
        success: true,
        result: { ...clip, mediaType: 'audio', mediaUrl: `https://clips.example.com/new/${id}` },
      };
    });
    const source = { type: 'recent', id: 'recent', name: '' } as const;
    const review = createClipReviewSession({ clipIds: [7, 8], currentIndex: 0, source }, true);
    player.player.change('clip-review', { clipReview: review });
    chooseItem(player.player, createTestClip(7));
    await player.settle();
    return player;
  };

  test('with an expired address is looked up again', async () => {
    const { player } = await openReview({ works: (uri) => uri.endsWith('new/7') });
    expect(player.state).toMatchObject({ clipReviewError: null, current: { clipId: 7 }, status: { playing: true } });
  });

  test('that fails again is skipped', async () => {
    const { player, tried } = await openReview({ works: (uri) => uri.endsWith('new/8') });
    expect(tried).toEqual([
      'https://clips.example.com/7.m4a',
      'https://clips.example.com/new/7',
      'https://clips.example.com/new/8',
    ]);
    expect(player.state).toMatchObject({ clipReview: { currentIndex: 1, skippedIds: [7] }, status: { playing: true } });
  });

  test('is not skipped without network', async () => {
    const { player } = await openReview({ network: createTestNetwork(false) });
    expect(player.state).toMatchObject({
      clipReview: { currentIndex: 0, skippedIds: [] },
      clipReviewError: 'clipReview.errors.playFailed',
      wantsToPlay: false,
    });
  });

  test('plays when the listener tries again', async () => {
    let isBack = false;
    const { player, recovery, settle } = await openReview({ works: () => isBack, network: createTestNetwork(false) });
    isBack = true;
    await recovery.retryCurrent();
    await settle();
    expect(player.state).toMatchObject({ clipReviewError: null, status: { playing: true } });
  });
});

test('trying again repairs the link first, and may ask the service once more', async () => {
  const player = await open({ works: (uri) => uri === PROXY && isReachable });
  let isReachable = false;
  player.signIn('mira');
  player.service.answer(FIX_LINK, () => ({ success: true, newLink: dead.uri }));
  player.service.answer(STREAM_URL, () => ({ audioUrl: PROXY, expiresAt: 1 }));
  chooseItem(player.player, dead);
  await player.settle();
  isReachable = true;
  await player.recovery.retryCurrent();
  await player.settle();
  expect(player.player.state.status).toMatchObject({ playing: true, currentTime: 40 });
});
