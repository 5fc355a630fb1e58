import { randomUUID } from 'expo-crypto';
import type { SQLiteDatabase } from 'expo-sqlite';
import { useEffect, useLayoutEffect, useState, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { api, apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { systemClock } from '@/core/clock';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { parseEpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { subscribeNetworkState } from '@/platform/networkState';
import type { PlayerValues } from '@/playback/player/playerValues';
import { PlayerValuesContext, usePlayerSelector } from '@/playback/player/usePlayer';
import { isCapturable } from './capturedPlayer';
import type { ClipCaptureInputs } from './captureState';
import { CaptureContext } from './clipCaptureContext';
import { clipCaptureNative } from './clipCaptureNative';
import { createClipService } from './clipService';
import { createClipCapture } from './createClipCapture';
import { notifyClipFailure } from './clipNotifications';

const CHECK_MS = 30_000;

/** Keeps and sends clips for both roots; mounted once, in the media root. */
export function ClipCaptureProvider({ children }: { children: ReactNode }) {
  const database = useDatabase();
  const player = PlayerValuesContext.useValue();
  if (!player) throw new Error('ClipCaptureProvider must be used inside PlayerProvider');
  const inputs = useClipCaptureInputs();
  const [service] = useState(() => openClipCapture(database, player, inputs));

  // A layout effect runs before all ordinary ones: they must find the new account and language here.
  useLayoutEffect(() => service.setInputs(inputs));
  useEffect(() => service.start(), [service]);
  return <CaptureContext.Provider value={useStore(service.value)}>{children}</CaptureContext.Provider>;
}

const openClipCapture = (database: SQLiteDatabase, player: PlayerValues, inputs: ClipCaptureInputs) =>
  createClipCapture(
    {
      database,
      player,
      clock: systemClock,
      createId: randomUUID,
      native: clipCaptureNative,
      appState: { get: getAppState, subscribe: subscribeAppState },
      subscribeNetworkState,
      service: createClipService(apiClient, systemClock),
      onClipCreated() {
        void queryClient.invalidateQueries({ queryKey: queryKeys.clips });
        void queryClient.invalidateQueries({ queryKey: queryKeys.clipsByEpisode });
      },
      onClipFailed: notifyClipFailure,
    },
    inputs,
  );

function useClipCaptureInputs(): ClipCaptureInputs {
  const { t } = useTranslation();
  const userId = useAuth().user?.id ?? null;
  return {
    userId,
    unprocessedEpisodeId: useUnprocessedEpisodeId(userId !== null),
    t,
  };
}

/** The id of the loaded episode while it has no transcript. Asks again as long as the transcript is being made. */
function useUnprocessedEpisodeId(isSignedIn: boolean): string | null {
  const seq = usePlayerSelector(({ current }) => (isCapturable(current) ? current.episodeSeq : null));
  const { data } = api.useQuery(
    'get',
    '/api/no-auth/episodes/{episodeId}/detail',
    { params: { path: { episodeId: String(seq) } } },
    {
      enabled: isSignedIn && seq !== null,
      refetchInterval: ({ state }) => (isBeingProcessed(state.data) ? CHECK_MS : false),
    },
  );
  return isSignedIn && data?.episode.Transcribed === false ? data.episode.Id : null;
}

function isBeingProcessed(detail: EpisodeDetail | undefined): boolean {
  if (detail?.episode.Transcribed !== false) return false;
  const status = parseEpisodeProcessingStatus(detail.states)?.queueStatus;
  return status === 'waiting' || status === 'processing';
}
