import { isRecord } from '@/core/content/readProperty';

export type EpisodeProcessingStatus = {
  /** What the listener may see of the episode, in the service's words. */
  accessState: string;
  queueStatus: 'none' | 'waiting' | 'processing' | 'done' | 'failed';
  /** Percent. */
  progress: number;
  errorMessage: string | null;
};

/** Reads the `states` of an episode's detail reply; null when there is nothing to read. */
export function parseEpisodeProcessingStatus(states: unknown): EpisodeProcessingStatus | null {
  if (!isRecord(states) || typeof states.state !== 'string') return null;
  const extra = isRecord(states.extra) ? states.extra : {};
  const { transProgress, errorMsg } = extra;
  return {
    accessState: states.state,
    queueStatus: readQueueStatus(extra.transStatus),
    progress: Number.isFinite(transProgress) ? Math.min(100, Math.max(0, transProgress as number)) : 0,
    errorMessage: typeof errorMsg === 'string' && errorMsg.trim() ? errorMsg : null,
  };
}

function readQueueStatus(transStatus: unknown): EpisodeProcessingStatus['queueStatus'] {
  if (typeof transStatus !== 'string' || transStatus === 'None') return 'none';
  // "failed_" counts as done: an earlier text exists, and only its renewal has failed.
  if (transStatus === 'done' || transStatus.endsWith('_')) return 'done';
  if (transStatus === 'waiting') return 'waiting';
  return transStatus.startsWith('failed') ? 'failed' : 'processing';
}

/** The interval in ms at which the episode page reloads; false if nothing will change. */
export function getEpisodeProcessingPollInterval(states: unknown): number | false {
  switch (parseEpisodeProcessingStatus(states)?.queueStatus) {
    case 'waiting':
    case 'processing':
      return 3000;
    case 'done':
      return 5000;
    default:
      return false;
  }
}
