import type { PlayerState } from './playerState';

/** Where the current item is, in seconds: where it is being moved counts, not where the engine still stands. */
export function getItemPosition({ current, pendingSeek, status }: PlayerState): number {
  return pendingSeek && pendingSeek.id === current?.id ? pendingSeek.time : status.currentTime;
}

/** Null while nobody knows. A moved item's engine may still tell the length of the one before. */
export function getItemDuration({ current, pendingSeek, status }: PlayerState): number | null {
  const isBeingMoved = pendingSeek !== null && pendingSeek.id === current?.id;
  return !isBeingMoved && status.duration > 0 ? status.duration : (current?.duration ?? null);
}
