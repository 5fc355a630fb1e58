import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { startService, type Service } from '../../../service/startService';
import { findAddress, killTransfers, phone, resetFiles } from '../../../test/expoFileSystemNative';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { createAuthenticatedFetch } from '@/core/client/authenticatedFetch';
import { createApiClient } from '@/core/client/createApiClient';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { ServiceClient } from '@/core/client/typedClient';
import { DATABASE_NAME, DATABASE_OPTIONS, initializeDatabase } from '@/core/database/appDatabase';
import { createOfflineDownloads, type OfflineDownloads, type OfflineState } from './offlineDownloads';
import type { OfflineDownloadState } from './offlineRecords';

let service: Service;

/** Call it once in a test file: starts the local service, and gives each test a new phone. */
export function setUpPhone(): void {
  beforeAll(async () => {
    service = await startService({ port: 0 });
  });
  afterAll(() => service.close());
  beforeEach(() => {
    phone.origin = service.origin;
    const send = globalThis.fetch;
    jest
      .spyOn(globalThis, 'fetch')
      .mockImplementation((to, init) => send(typeof to === 'string' ? findAddress(to) : to, init));
  });
  afterEach(async () => {
    jest.restoreAllMocks();
    resetFiles();
    resetDatabases();
    await tellService('DELETE', 'rule');
  });
}

export const tellService = (method: string, call: string, body?: object) =>
  fetch(`${service.origin}/local/${call}`, { method, body: body && JSON.stringify(body) });

/** Makes a call fail until the test ends. */
export const refuse = (path: string, status = 500) => tellService('POST', 'rule', { method: 'GET', path, status });

async function createClient(): Promise<ServiceClient> {
  const reply = await fetch(`${service.origin}/api/no-auth/signin`, {
    method: 'POST',
    body: JSON.stringify({ email: 'mira@example.com', password: 'Listen123' }),
  });
  const { result } = (await reply.json()) as { result: { accessToken: string } };
  const access = { token: result.accessToken, userId: 'mira' };
  return createApiClient({
    baseUrl: service.origin,
    authenticatedFetch: createAuthenticatedFetch({ clientWord: 'test', getAccessToken: async () => access }),
    isReachable: async () => true,
  }) as ServiceClient;
}

export type RunningApp = OfflineDownloads['operations'] & {
  state: OfflineDownloads['state'];
  openAccount: OfflineDownloads['openAccount'];
  database: SQLiteDatabase;
  apiClient: ServiceClient;
  /** Waits until the downloads are as described. */
  until: (isReached: (state: OfflineState) => boolean) => Promise<OfflineState>;
  /** Waits for the live state of an episode. */
  untilDownload: (episodeId: string, isReached: (download: OfflineDownloadState) => boolean) => Promise<void>;
  /** The system ends the app: no goodbye, nothing more is written. */
  kill: () => Promise<void>;
};

/** Starts the app with the files and the database of earlier runs. */
export async function startApp(userId: string | null = 'mira'): Promise<RunningApp> {
  const database = await openDatabaseAsync(DATABASE_NAME, DATABASE_OPTIONS);
  await initializeDatabase(database);
  const apiClient = await createClient();
  const downloads = createOfflineDownloads({ database, apiClient, objectStorageHost: null });
  await downloads.openAccount(userId);

  const until = (isReached: (state: OfflineState) => boolean) =>
    new Promise<OfflineState>((resolve) => {
      const check = (state: OfflineState) => {
        if (!isReached(state)) return;
        stop();
        resolve(state);
      };
      const stop = downloads.state.subscribe(check);
      check(downloads.state.getState());
    });
  return {
    ...downloads.operations,
    state: downloads.state,
    openAccount: downloads.openAccount,
    database,
    apiClient,
    until,
    async untilDownload(episodeId, isReached) {
      await until(({ downloads: all }) => {
        const download = all.get(episodeId);
        return download !== undefined && isReached(download);
      });
    },
    async kill() {
      killTransfers();
      await database.closeAsync();
    },
  };
}

/** An episode with half a minute of audio: 480 KB. */
export const episode: EpisodeRecord = {
  Id: 'ep-1101',
  Seq: 1101,
  Title: 'How Tides Keep Time',
  Description: null,
  PublishTime: '2024-03-05T07:00:00Z',
  Duration: '30',
  Link: '/media/episodes/1101/0-30.mp3',
  LinkType: 'mp3',
  EpImg: null,
  Img: '/media/covers/11.png',
  PodName: 'Harbour Notes',
  PodSeq: 11,
  Transcribed: true,
  Indexed: 1,
};

export const audioOnly = { audio: true, text: false, translations: [] };
