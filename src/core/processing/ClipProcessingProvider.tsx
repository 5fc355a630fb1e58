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
      // A clip whose episode isn't being processed waits for the listener, not for the service.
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

/** Follows the clips that the screens show while the service makes them. */
export function ClipProcessingProvider({ children }: { children: ReactNode }) {
  const tracker = useProgressTracker(clipProgress, POLL_INTERVAL_MS);
  return <TrackerContext.Provider value={tracker}>{children}</TrackerContext.Provider>;
}

type ClipItem = Pick<Clip, 'id' | 'status' | 'waitingForEpisode' | 'episodeProcessing'>;

/** The live status of each clip of a list, by clip id. Keep `clips` the same while the list is. */
export function useClipProcessingStatuses(clips: readonly ClipItem[]): ReadonlyMap<Clip['id'], Clip['status']> {
  const tracker = useContext(TrackerContext);
  if (tracker === undefined) throw new Error('useClipProcessingStatuses must be used inside ClipProcessingProvider');

  const own = useMemo(() => toStatuses(clips), [clips]);
  const running = useMemo(() => toStatuses(clips.filter((clip) => shouldPollClipProgress(clip.status, clip))), [clips]);
  return useLiveStates(tracker, own, running);
}

const toStatuses = (clips: readonly ClipItem[]) => new Map(clips.map(({ id, status }) => [id, status]));
