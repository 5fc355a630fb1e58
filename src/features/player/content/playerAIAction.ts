/*
 * Picks the one thing the AI button offers by testing connection, transcript and queue in a fixed
 * order, so that an earlier fact hides the later ones.
 */
import type { EpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';

/** What the player's AI button does for the current episode. */
export type PlayerAIAction =
  | { kind: 'offline' }
  /** Pending until the episode's state is known. */
  | { kind: 'chat'; pending: boolean }
  | { kind: 'processing'; progress: number; waiting: boolean }
  | { kind: 'process'; gate: 'sign-in' | 'retry' | 'request' };

type Facts = {
  offline: boolean;
  signedIn: boolean;
  status: Pick<EpisodeProcessingStatus, 'progress' | 'queueStatus'> | null;
  transcribed: boolean | null;
};

export function getPlayerAIAction({ offline, signedIn, status, transcribed }: Facts): PlayerAIAction {
  if (offline) return { kind: 'offline' };
  // Comes before the truth test below, where null would pass for "not transcribed" and offer
  // processing too early.
  if (transcribed === null || status === null) return { kind: 'chat', pending: true };
  if (transcribed) return { kind: 'chat', pending: false };
  switch (status.queueStatus) {
    case 'waiting':
      return { kind: 'processing', progress: 0, waiting: true };
    case 'processing':
      return { kind: 'processing', progress: status.progress, waiting: false };
    // The job has finished but `transcribed` is still false, so the button stays at 100 instead of
    // opening a chat.
    case 'done':
      return { kind: 'processing', progress: 100, waiting: false };
    case 'failed':
      // Without a session even a failed job leads to sign-in first.
      return { kind: 'process', gate: signedIn ? 'retry' : 'sign-in' };
    case 'none':
      return { kind: 'process', gate: signedIn ? 'request' : 'sign-in' };
  }
}
