import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { openDatabaseAsync } from 'expo-sqlite';
import { resetFiles } from '../../../test/expoFileSystemNative';
import { notifyAccountChanged } from '@/core/accountChanges';
import { initializeDatabase } from '@/core/database/appDatabase';
import { i18n } from '@/locales/i18n';
import { createOfflineSource } from '@/media-services/offline/createOfflineSource';
import { createOfflineDownloads } from '@/media-services/offline/offlineDownloads';
import { ensureDocumentDirectory, resolveDocumentFile } from '@/media-services/offline/offlineFiles';
import { createPlayerDownloads } from '@/media-services/offline/playerDownloads';
import { episode } from '@/media-services/offline/startDownloads.fixture';
import { upsertOfflineEpisode } from '@/media-services/offline/store/offlineEpisodes';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { createCarHeadUnit } from '@/platform/web/carHeadUnit';
import { createNativeEvents } from '@/platform/web/nativeEvents';
import { changeAccount } from '@/playback/player/changeAccount';
import { createPlayerValues } from '@/playback/player/playerValues';
import { openPhones } from '@/playback/testPhones';
import { createCarAudioNative } from './carAudioNative';
import type { CarAudioInputs } from './CarAudioHost';
import { carConnection, useCarConnection } from './carConnection';
import { createCarAudio } from './createCarAudio';

const AUDIO = 'the sound of tides';

/** A car with a phone in it: a real player, real downloads, and the local service behind them. */
export function openCars() {
  const startPhone = openPhones();
  const stops: (() => void)[] = [];
  afterEach(() => {
    stops.splice(0).forEach((stop) => stop());
    useCarConnection.setState({ connected: false, notice: null });
    resetFiles();
  });

  return async (world: string, options: { email?: string; isOnline?: boolean } = {}) => {
    const { email = 'mira@example.com' } = options;
    const database = await openDatabaseAsync(':memory:', { useNewConnection: true });
    await initializeDatabase(database);
    const downloads = createOfflineDownloads({ database, apiClient: {} as never, objectStorageHost: null });
    await downloads.openAccount(email);
    const own = { database, downloads: createPlayerDownloads(downloads), car: carConnection };
    const phone = await startPhone(world, { ...options, ...own });

    const { addListener, tell } = createNativeEvents();
    const { car, operations } = createCarHeadUnit(tell);
    const native = createCarAudioNative({ ...operations, addListener } as Partial<SonivexAudio> as SonivexAudio);
    const { apiClient, clock } = phone.host;
    const values = createPlayerValues(phone, phone.host);
    const offline = createOfflineSource(downloads);
    const clips = { canCreate: true, carPreviousClip: false, needsProcessing: false, capture: async () => {} };
    const inputs: CarAudioInputs = { initialized: true, userId: email, clips, t: i18n.t, locale: 'en' };
    const service = createCarAudio({ apiClient, clock, native, offline, player: values }, inputs);
    stops.push(service.start());
    car.plugIn();

    return {
      ...phone,
      ...car,
      downloads: downloads.operations,
      /** How many requests of this kind the service has had. */
      async countRequests(template: string): Promise<number> {
        const { requests } = await (await phone.app.send('GET', '/local/requests')).json();
        return requests.filter((request: { template: string }) => request.template === template).length;
      },
      setClips: (change: Partial<CarAudioInputs['clips']>) => {
        inputs.clips = { ...inputs.clips, ...change };
        service.setInputs({ ...inputs });
      },
      async signIn(userId: string | null) {
        notifyAccountChanged(inputs.userId, userId);
        inputs.userId = userId;
        service.setInputs({ ...inputs });
        changeAccount(phone.player, userId);
        await downloads.openAccount(userId);
      },
      /** Puts a finished download on the phone. */
      async storeDownload(): Promise<{ breakFile: () => void }> {
        const directory = 'offline-episodes/audio/ep-1101';
        ensureDocumentDirectory(directory);
        const path = `${directory}/audio.mp3`;
        const write = (text: string) => writeFileSync(fileURLToPath(resolveDocumentFile(path).uri), text);
        write(AUDIO);
        await upsertOfflineEpisode(database, {
          ...{ userId: email, episode, state: 'ready', error: null },
          ...{ textPath: null, translations: {}, podcastCoverPath: null, episodeCoverPath: null },
          audio: { path, size: AUDIO.length, md5: null },
          ...{ createdAt: 1, updatedAt: 1 },
        });
        await downloads.operations.refresh();
        return { breakFile: () => write(`${AUDIO}, cut`) };
      },
    };
  };
}
