import { createContext, useContext, useMemo, type ReactNode } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { invalidateEpisodeProcessed } from '@/core/client/queryKeys';
import type { WorkStatus } from '@/core/client/records/common';
import { refusedAs } from '@/core/client/refusal';
import { getAppState } from '@/platform/appState';
import type { ProgressSource, ProgressTracker } from './progressTracker';
import { useLiveStates, useProgressTracker } from './useProgress';

const POLL_INTERVAL_MS = 30_000;

/** The live processing state of an episode in a list. */
type EpisodeProcessingState = {
  status: WorkStatus;
  /** Percent; null while the service tells none. */
  progress: number | null;
};

const episodeProgress: ProgressSource<string, EpisodeProcessingState> = {
  async fetchRows(episodeIds, signal) {
    const { data } = await apiClient
      .POST('/api/episodes/progress', { body: { episodeIds }, signal })
      .catch(refusedAs('Could not refresh Episode processing states'));
    return (data ?? []).map(({ EpisodeId: id, Status: status, Progress: progress }) => ({
      id,
      state: { status, progress },
      isFinished: status === 'done' || status === 'failed',
    }));
  },
  isForeground: () => getAppState() === 'active',
  onFinished: () => invalidateEpisodeProcessed(queryClient),
  getStatus: (state) => state.status,
};

const TrackerContext = createContext<ProgressTracker<string, EpisodeProcessingState> | null | undefined>(undefined);

/** Polls the progress of episodes on the screen while the service processes them. */
export function EpisodeProcessingProvider({ children }: { children: ReactNode }) {
  const tracker = useProgressTracker(episodeProgress, POLL_INTERVAL_MS);
  return <TrackerContext.Provider value={tracker}>{children}</TrackerContext.Provider>;
}

type EpisodeItem = EpisodeProcessingState & { episodeId: string };

/**
 * The current state of each episode of a list, by episode id. `items` must be the same array until the list changes.
 */
export function useEpisodeProcessingStates(items: readonly EpisodeItem[]): ReadonlyMap<string, EpisodeProcessingState> {
  const tracker = useContext(TrackerContext);
  if (tracker === undefined)
    throw new Error('useEpisodeProcessingStates must be used inside EpisodeProcessingProvider');

  const own = useMemo(() => toStates(items), [items]);
  const running = useMemo(() => toStates(items.filter(isRunning)), [items]);
  return useLiveStates(tracker, own, running);
}

const isRunning = ({ status }: EpisodeItem) => status === 'waiting' || status === 'processing';
const toStates = (items: readonly EpisodeItem[]) =>
  new Map(items.map(({ episodeId, status, progress }) => [episodeId, { status, progress }]));
