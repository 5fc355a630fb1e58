import { useEffect, useLayoutEffect, useRef } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { systemClock } from '@/core/clock';
import { useLanguage } from '@/core/language/LanguageProvider';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useClipCapture } from '@/media-services/clips/clipCaptureContext';
import { OfflineSourceContext } from '@/media-services/offline/offlineContext';
import { PlayerValuesContext } from '@/playback/player/usePlayer';
import { carAudioNative } from './carAudioNative';
import type { CarAudioInputs } from './CarAudioHost';
import { createCarAudio } from './createCarAudio';

/** It waits no longer than this for a pause in the script's work. */
const LATEST_START_MS = 500;

/**
 * Answers the car. Mounted once, in the media root, inside the providers of player, downloads and clips. It starts when
 * the script has nothing else to do, so that the first screen is drawn sooner. It needs no screen: a car can start the
 * app alone.
 */
export function CarAudioProvider() {
  const player = PlayerValuesContext.useValue();
  const offline = OfflineSourceContext.useValue();
  if (!player || !offline) throw new Error('CarAudioProvider must be used inside PlayerProvider and OfflineProvider');
  const inputs = useCarAudioInputs();
  const latestInputs = useRef(inputs);
  const car = useRef<ReturnType<typeof createCarAudio> | null>(null);

  // A layout effect runs before all ordinary ones: no request may be answered for the previous account.
  useLayoutEffect(() => {
    latestInputs.current = inputs;
    car.current?.setInputs(inputs);
  });
  useEffect(() => {
    let stop = () => {};
    const start = () => {
      const host = { apiClient, clock: systemClock, native: carAudioNative, offline, player };
      car.current = createCarAudio(host, latestInputs.current);
      stop = car.current.start();
    };
    const pause = requestIdleCallback(start, { timeout: LATEST_START_MS });
    return () => {
      cancelIdleCallback(pause);
      stop();
      car.current = null;
    };
  }, [offline, player]);
  return null;
}

function useCarAudioInputs(): CarAudioInputs {
  const { initialized, user } = useAuth();
  const clips = useClipCapture();
  const { t } = useTranslation();
  const { formattingLocale: locale } = useLanguage();
  if (!clips) throw new Error('CarAudioProvider must be used inside ClipCaptureProvider');
  return { initialized, userId: user?.id ?? null, clips, t, locale };
}
