import type { Clip } from '@/core/client/records/clips';

export type ClipStatusKey = Clip['status'] | 'waitingForEpisode' | 'needsEpisodeProcessing' | 'episodeProcessingFailed';

type EpisodeWait = Pick<Clip, 'waitingForEpisode' | 'episodeProcessing'>;

/** What a clip's status line says: the key of its text under "clips.statusLabels". */
export function getClipStatusKey(status: Clip['status'], clip: EpisodeWait): ClipStatusKey {
  if (status !== 'waiting' || !clip.waitingForEpisode) return status;
  if (clip.episodeProcessing === 'failed') return 'episodeProcessingFailed';
  return clip.episodeProcessing === 'processing' ? 'waitingForEpisode' : 'needsEpisodeProcessing';
}

/** Whether the clip can change by itself. If it waits for an unprocessed episode, it cannot. */
export function shouldPollClipProgress(status: Clip['status'], clip: EpisodeWait): boolean {
  return ['waiting', 'processing', 'waitingForEpisode'].includes(getClipStatusKey(status, clip));
}
