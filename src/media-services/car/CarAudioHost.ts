import type { TFunction } from 'i18next';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';
import type { ClipCaptureValue } from '../clips/clipCaptureContext';
import type { OfflineSource } from '../offline/offlineContext';
import type { PlayerValues } from '@/playback/player/playerValues';
import type { CarAudioNative } from './carAudioNative';

/** The parts of the app that answer a car. */
export type CarAudioHost = {
  apiClient: ServiceClient;
  clock: Clock;
  native: CarAudioNative;
  offline: OfflineSource;
  player: Pick<PlayerValues, 'readValue' | 'subscribe'>;
};

/** What the provider hands in with each render. */
export type CarAudioInputs = {
  /** The stored session has been read: `userId` is right, also when it is null. */
  initialized: boolean;
  userId: string | null;
  clips: Pick<ClipCaptureValue, 'canCreate' | 'capture' | 'carPreviousClip' | 'needsProcessing'>;
  t: TFunction;
  locale: string;
};
