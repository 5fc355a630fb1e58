import type { TFunction } from 'i18next';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';
import type { ClipCaptureValue } from '../clips/clipCaptureContext';
import type { OfflineSource } from '../offline/offlineContext';
import type { PlayerValues } from '@/playback/player/playerValues';
import type { CarAudioNative } from './carAudioNative';

/** What the car is served from. */
export type CarAudioHost = {
  apiClient: ServiceClient;
  clock: Clock;
  native: CarAudioNative;
  offline: OfflineSource;
  player: Pick<PlayerValues, 'readValue' | 'subscribe'>;
};

/** The rest, which comes with each render. */
export type CarAudioInputs = {
  /** It is known who is signed in, or that nobody is. */
  initialized: boolean;
  userId: string | null;
  clips: Pick<ClipCaptureValue, 'canCreate' | 'capture' | 'carPreviousClip' | 'needsProcessing'>;
  t: TFunction;
  locale: string;
};
