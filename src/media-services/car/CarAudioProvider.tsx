import { useEffect, useLayoutEffect, useState } from 'react';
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

/** Answers the car. Mounted once, in the media root, inside the providers of player, downloads and clips. */
export function CarAudioProvider() {
  const player = PlayerValuesContext.useValue();
  const offline = OfflineSourceContext.useValue();
  if (!player || !offline) throw new Error('CarAudioProvider must be used inside PlayerProvider and OfflineProvider');
  const inputs = useCarAudioInputs();
  const [car] = useState(() =>
    createCarAudio({ apiClient, clock: systemClock, native: carAudioNative, offline, player }, inputs),
  );

  // A layout effect runs before all ordinary ones: no request may be answered for the previous account.
  useLayoutEffect(() => car.setInputs(inputs));
  useEffect(() => car.start(), [car]);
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
