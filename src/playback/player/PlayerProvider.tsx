/*
 * Builds the app's one player from the platform, the account and the two services handed in, and
 * ties its life to this component. The first render creates the host, the parts and the published
 * values together; the mount effect then starts the parts, and its cleanup takes everything down.
 * Account changes arrive through a separate opener, which passes them on to the player's state.
 * The children get the player through the contexts around them.
 */
import { useQueryClient } from '@tanstack/react-query';
import { randomUUID } from 'expo-crypto';
import { useEffect, useState, type ReactNode } from 'react';
import { getAccountScope } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { getServiceTime } from '@/core/client/serviceTime';
import { systemClock } from '@/core/clock';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAccountOpener } from '@/core/session/useAccountScope';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { openAudioPlayer, prepareAudioSession } from '@/platform/audio';
import { getIsConnected, subscribeNetworkState } from '@/platform/networkState';
import { sonivexAudio } from '@/platform/sonivexAudio';
import { openVideoPlayer } from '@/platform/video';
import type { PhoneVideoPlayer } from '@/platform/video.types';
import { publishPlaces } from '../places/episodePlace';
import { AdDetection } from '../adDetection/AdDetection';
import { createAudioEngine } from '../engine/audioEngine';
import { createEngineOnFirstUse } from '../engine/engineOnFirstUse';
import { createVideoEngine } from '../engine/videoEngine';
import { createYoutubeEngine } from '../engine/youtubeEngine';
import { changeAccount } from './changeAccount';
import { KeepAwake } from './KeepAwake';
import type { CarConnection, PlayerDownloads, PlayerHost } from './PlayerHost';
import { createPlayerParts } from './playerParts';
import { createPlayerValues } from './playerValues';
import { PublishedPlayer } from './PublishedPlayer';

const AUDIO_REPORT_MS = 200;

type HandedIn = { downloads: PlayerDownloads; car: CarConnection };

/** The app's player. It is mounted once, in the media root, which passes in downloads and car. */
export function PlayerProvider({ car, children, downloads }: HandedIn & { children: ReactNode }) {
  const database = useDatabase();
  const queryClient = useQueryClient();
  // The initializer runs for the first render only, so a later `car` or `downloads` prop is
  // ignored: the caller must pass objects that stay valid for as long as this is mounted.
  const [{ host, openAccount, parts, values }] = useState(() => openPlayer({ car, downloads, database, queryClient }));

  useEffect(() => {
    // Not awaited: if the audio session can't be prepared, the failure is noted and the player
    // starts all the same.
    prepareAudioSession().catch((error) => noteFailure('player: audio session', error));
    const stop = parts.start();
    publishPlaces(parts.places);
    return () => {
      // The order matters: the places are withdrawn first, so that nobody is handed places of a
      // stopped player, and the engines are released last, after the parts that drive them have
      // stopped.
      publishPlaces(null);
      stop();
      for (const engine of Object.values(host.engines)) engine.release();
    };
  }, [host, parts]);
  // Effects of a child run first. So the player still writes the place of a download before the downloads change hands.
  useAccountOpener(openAccount);

  return (
    <PublishedPlayer values={values}>
      <KeepAwake player={parts.player} />
      <AdDetection player={parts.player} host={host} />
      {children}
    </PublishedPlayer>
  );
}

function openPlayer(given: HandedIn & Pick<PlayerHost, 'database' | 'queryClient'>) {
  let videoPlayer: PhoneVideoPlayer | null = null;
  // Whoever asks first, the video engine or a view, opens the player, and both get the same one. A
  // second one would show a picture that the engine doesn't control.
  const getVideoPlayer = () => (videoPlayer ??= openVideoPlayer());
  const host: PlayerHost = {
    ...given,
    engines: {
      audio: createEngineOnFirstUse(() => createAudioEngine(openAudioPlayer(AUDIO_REPORT_MS))),
      video: createEngineOnFirstUse(() => createVideoEngine(getVideoPlayer())),
      youtube: createYoutubeEngine(),
    },
    getVideoPlayer,
    apiClient,
    getAccount: getAccountScope,
    clock: systemClock,
    getServiceTime,
    createId: randomUUID,
    appState: { get: getAppState, subscribe: subscribeAppState },
    network: { getIsConnected, subscribe: subscribeNetworkState },
    translate: (key) => i18n.t(key),
    sonivexAudio,
    objectStorageHost: runtimeConfig.objectStorageHost,
    appVariant: runtimeConfig.appVariant,
  };
  const parts = createPlayerParts(host);
  // Made once with the player, so its identity is stable over renders. Calling it again for the
  // same account changes nothing, because `changeAccount` returns early.
  const openAccount = (userId: string | null) => changeAccount(parts.player, userId);
  return { host, openAccount, parts, values: createPlayerValues(parts, host) };
}
