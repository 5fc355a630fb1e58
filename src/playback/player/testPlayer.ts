import { QueryClient } from '@tanstack/react-query';
import { openDatabaseAsync } from 'expo-sqlite';
import { getAccountScope } from '@/core/accountChanges';
import { readReply } from '@/core/client/readReply';
import type { ServiceClient } from '@/core/client/typedClient';
import { initializeDatabase } from '@/core/database/appDatabase';
import { createFakeClock } from '@/core/fakeClock';
import { createFakeEngine } from '../engine/fakeEngine';
import type { PlaybackEngine } from '../engine/PlaybackEngine';
import { createYoutubeEngine } from '../engine/youtubeEngine';
import type { PlaybackItem } from '../playbackItem';
import { createPlayer } from './createPlayer';
import { followEngines } from './followEngines';
import { changeAccount } from './changeAccount';
import type { LoadOptions, Player } from './Player';
import { noCar, noDownloads, type PlayerHost } from './PlayerHost';
import { createPlayerParts } from './playerParts';

type FakeEngine = ReturnType<typeof createFakeEngine>;
export type TestOptions = Partial<PlayerHost> & {
  /** Another engine for audio: `createHandMovedPhone`. */
  openAudio?: () => PlaybackEngine;
};
type Answer = (init: { body?: unknown; params?: { path?: object; query?: object } }) => unknown;

/** A player for tests: with fake engines, a clock that the test moves, and replies that the test sets. */
export async function createTestPlayer(own: TestOptions = {}) {
  const test = await createTestHost(own);
  const player = createPlayer(test.host);
  followEngines(player, test.host);
  return { ...test, player, signIn: createSignIn(player) };
}

/** The same with all parts started. */
export async function startTestPlayer(own: TestOptions = {}) {
  const test = await createTestHost(own);
  const parts = createPlayerParts(test.host);
  const stop = parts.start();
  return { ...test, ...parts, signIn: createSignIn(parts.player), stop };
}

/** As if the listener had just chosen this item. */
export const chooseItem = (player: Player, item: PlaybackItem, options?: LoadOptions): void =>
  player.loadItem(player.beginChoice(), item, options);

const createSignIn = (player: Player) => (userId: string | null) => changeAccount(player, userId);

async function createTestHost({ openAudio = createFakeEngine, ...own }: TestOptions) {
  const clock = createFakeClock();
  const engines = { audio: openAudio() as FakeEngine, video: createFakeEngine(), youtube: createYoutubeEngine() };
  const service = createTestService();
  const database = own.database ?? (await openDatabaseAsync(':memory:', { useNewConnection: true }));
  if (!own.database) await initializeDatabase(database);
  const appState = createTestAppState();
  let ids = 0;
  const host: PlayerHost = {
    engines,
    getVideoPlayer: () => ({}) as ReturnType<PlayerHost['getVideoPlayer']>,
    apiClient: service.client,
    getAccount: getAccountScope,
    queryClient: new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } }),
    database,
    clock,
    getServiceTime: () => host.clock.now(),
    createId: () => `id-${++ids}`,
    appState,
    network: createTestNetwork(),
    translate: (key) => key,
    downloads: noDownloads,
    car: noCar,
    sonivexAudio: null,
    objectStorageHost: null,
    appVariant: 'beta',
    ...own,
  };
  return { host, clock, service, database, appState, ...engines };
}

/** Answers calls named as in `answer('PUT /api/user/playlist/playing', …)`, fails the others, and keeps all of them. */
function createTestService() {
  const answers = new Map<string, Answer>();
  const calls: { call: string; body?: unknown; params?: { path?: object; query?: object } }[] = [];
  const send =
    (method: string) =>
    async (path: string, init: Parameters<Answer>[0] = {}) => {
      const call = `${method} ${path}`;
      calls.push({ call, ...init });
      const answer = answers.get(call);
      if (!answer) throw new Error(`No answer for ${call}`);
      return readReply(method.toLowerCase(), path, await answer(init));
    };
  return {
    client: { GET: send('GET'), POST: send('POST'), PUT: send('PUT'), DELETE: send('DELETE') } as ServiceClient,
    answer: (call: string, answer: Answer) => void answers.set(call, answer),
    /** The calls since the start, or since they were last taken. */
    takeCalls: () => calls.splice(0),
  };
}

export function createTestNetwork(isOnline = true) {
  const listeners = new Set<(isConnected: boolean) => void>();
  return {
    get isOnline() {
      return isOnline;
    },
    set isOnline(next: boolean) {
      isOnline = next;
      for (const listener of [...listeners]) listener(next);
    },
    getIsConnected: async () => isOnline,
    subscribe(listener: (isConnected: boolean) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

function createTestAppState() {
  const listeners = new Set<(state: string) => void>();
  let current = 'active';
  return {
    get: () => current,
    subscribe(listener: (state: string) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    set(state: string) {
      current = state;
      for (const listener of [...listeners]) listener(state);
    },
  };
}

export function createTestEpisode(seq: number, more: Partial<PlaybackItem> = {}): PlaybackItem {
  return {
    id: `episode-${seq}`,
    owner: 'episode',
    mediaType: 'audio',
    uri: `https://audio.example.com/${seq}.mp3`,
    title: `Episode ${seq}`,
    subtitle: 'Harbour Notes',
    artworkUrl: null,
    duration: 600,
    initialTime: 0,
    episodeId: `e${seq}`,
    episodeSeq: seq,
    clipId: null,
    linkType: 'mp3',
    offline: false,
    ...more,
  };
}

export const createTestClip = (id: number, more: Partial<PlaybackItem> = {}): PlaybackItem =>
  createTestEpisode(id, {
    id: `clip-${id}`,
    owner: 'clip',
    uri: `https://clips.example.com/${id}.m4a`,
    clipId: id,
    linkType: null,
    duration: null,
    ...more,
  });
