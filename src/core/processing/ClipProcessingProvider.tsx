import { createContext, useContext, useMemo, type ReactNode } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { Clip } from '@/core/client/records/clips';
import { refusedAs } from '@/core/client/refusal';
import { getAppState } from '@/platform/appState';
import { shouldPollClipProgress } from './clipStatus';
import type { ProgressSource, ProgressTracker } from './progressTracker';
import { useLiveStates, useProgressTracker } from './useProgress';

const POLL_INTERVAL_MS = 10_000;
const CLIP_QUERY_KEYS = [queryKeys.clips, queryKeys.clipsByEpisode, queryKeys.clipDetail, queryKeys.listClipsInf];

const clipProgress: ProgressSource<Clip['id'], Clip['status']> = {
  async fetchRows(clipIds, signal) {
    const { data } = await apiClient
      .POST('/api/user/clips/progress', { body: { clipIds }, signal })
      .catch(refusedAs('Could not refresh Clip processing states'));
    return (data ?? []).map((row) => ({
      id: row.ClipId,
      state: row.Status,
      // If the episode of a clip is not being processed, the clip cannot change by itself: the listener has to act.
      isFinished:
        row.Status === 'done' ||
        row.Status === 'failed' ||
        (row.WaitingForEpisode && row.EpisodeProcessing !== 'processing'),
    }));
  },
  isForeground: () => getAppState() === 'active',
  onFinished: () => Promise.all(CLIP_QUERY_KEYS.map((queryKey) => queryClient.invalidateQueries({ queryKey }))),
  getStatus: (status) => status,
};

const TrackerContext = createContext<ProgressTracker<Clip['id'], Clip['status']> | null | undefined>(undefined);

/** Polls the status of clips on the screen while the service creates them. */
export function ClipProcessingProvider({ children }: { children: ReactNode }) {
  const tracker = useProgressTracker(clipProgress, POLL_INTERVAL_MS);
  return <TrackerContext.Provider value={tracker}>{children}</TrackerContext.Provider>;
}

type ClipItem = Pick<Clip, 'id' | 'status' | 'waitingForEpisode' | 'episodeProcessing'>;

/** The current status of each clip of a list, by clip id. `clips` must be the same array until the list changes. */
export function useClipProcessingStatuses(clips: readonly ClipItem[]): ReadonlyMap<Clip['id'], Clip['status']> {
  const tracker = useContext(TrackerContext);
  if (tracker === undefined) throw new Error('useClipProcessingStatuses must be used inside ClipProcessingProvider');

  const own = useMemo(() => toStatuses(clips), [clips]);
  const running = useMemo(() => toStatuses(clips.filter((clip) => shouldPollClipProgress(clip.status, clip))), [clips]);
  return useLiveStates(tracker, own, running);
}

const toStatuses = (clips: readonly ClipItem[]) => new Map(clips.map(({ id, status }) => [id, status]));
