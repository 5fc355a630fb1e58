/** Players do not seek exactly. A target counts as reached within this distance. */
const SEEK_SETTLE_TOLERANCE_SECONDS = 2;

export function isSeekSettled(currentTime: number, target: number): boolean {
  'worklet';
  return Math.abs(currentTime - target) < SEEK_SETTLE_TOLERANCE_SECONDS;
}

/** The time under a finger on the track; null while there is no track to point at. */
export function getTimeAt(fingerX: number, track: { x: number; width: number }, duration: number): number | null {
  'worklet';
  if (track.width <= 0) return null;
  return Math.min(1, Math.max(0, (fingerX - track.x) / track.width)) * duration;
}
