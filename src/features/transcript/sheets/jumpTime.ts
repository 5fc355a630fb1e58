import type { TranscriptItem } from '@/core/content/transcriptItems';

export type JumpTime = { hours: number; minutes: number; seconds: number };

export const toJumpSeconds = ({ hours, minutes, seconds }: JumpTime) => hours * 3600 + minutes * 60 + seconds;

/** The last hour that begins before the transcript ends, on the player's clock. */
export function getLastHour(items: TranscriptItem[], toPlayingTime: (seconds: number) => number): number {
  // Ads are timed on the player's clock already.
  const ends = items.map((item) =>
    item.kind === 'dynamic'
      ? item.endSeconds
      : toPlayingTime(item.kind === 'transcript' ? item.sentences.at(-1)!.seconds : item.seconds),
  );
  return Math.floor(ends.reduce((latest, end) => Math.max(latest, end), 0) / 3600);
}

export function toJumpTime(playingSeconds: number | null, lastHour: number): JumpTime {
  const time = Math.max(0, Math.floor(playingSeconds ?? 0));
  return {
    hours: Math.min(lastHour, Math.floor(time / 3600)),
    minutes: Math.floor(time / 60) % 60,
    seconds: time % 60,
  };
}
