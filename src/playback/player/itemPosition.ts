import type { PlayerState } from './playerState';

/** The place of the current item in seconds. During a seek, this is the target. */
export function getItemPosition({ current, pendingSeek, status }: PlayerState): number {
  return pendingSeek && pendingSeek.id === current?.id ? pendingSeek.time : status.currentTime;
}

/** Null while unknown. During a seek the engine may still report the previous item's length. */
export function getItemDuration({ current, pendingSeek, status }: PlayerState): number | null {
  const isBeingMoved = pendingSeek !== null && pendingSeek.id === current?.id;
  return !isBeingMoved && status.duration > 0 ? status.duration : (current?.duration ?? null);
}
