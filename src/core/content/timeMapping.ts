import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/**
 * All times from the service are transcript time: they refer to the audio that was transcribed. Podcast hosts may
 * insert ads when they serve the audio, so the playing audio differs. An alignment converts between transcript time and
 * playing time.
 */
export type DAIAlignment =
  | {
      type: 'DAI';
      /** The ranges in which the two files differ, in time order. Empty: the files match. */
      result: DAIBlock[];
      /** Playing times are stored divided by this ratio; absent means 1. */
      dnmRatio?: number;
      version?: 'v1' | 'v2';
    }
  | {
      /** The content is the same, but its length differs: times are scaled. */
      type: 'DNM';
      result: { playingDuration: number; transcribedDuration: number };
      version?: 'v1' | 'v2';
    };

/** Playing audio has the range `playing` where the transcript has the range `transcribed`. Either may be empty. */
export type DAIBlock = {
  playing: DAITimeRange;
  transcribed: DAITimeRange;
  /** By how many seconds playing time is ahead after this block. Absent: the distance between the two ends. */
  offset?: number;
};

/** Seconds; the end is not part of the range. */
type DAITimeRange = { startTime: number; endTime: number };

const timeRange = onFirstUse(() =>
  z
    .object({ startTime: z.number().min(0), endTime: z.number().min(0) })
    .refine((range) => range.endTime >= range.startTime),
);
const blocks = onFirstUse(() =>
  z.array(z.object({ playing: timeRange, transcribed: timeRange, offset: z.number().optional() })).refine((list) =>
    list.every((block, index) => {
      const next = list[index + 1];
      return (
        !next ||
        (block.playing.endTime <= next.playing.startTime && block.transcribed.endTime <= next.transcribed.startTime)
      );
    }),
  ),
);
const version = onFirstUse(() => z.enum(['v1', 'v2']).optional());
const alignmentSchema: z.ZodType<DAIAlignment> = onFirstUse(() =>
  z.discriminatedUnion('type', [
    z.object({ type: z.literal('DAI'), result: blocks, dnmRatio: z.number().positive().optional(), version }),
    z.object({
      type: z.literal('DNM'),
      result: z.object({ playingDuration: z.number().positive(), transcribedDuration: z.number().positive() }),
      version,
    }),
  ]),
);

/** An alignment that came through a native module or from storage; null when it can't be trusted. */
export function parseDAIAlignment(value: unknown): DAIAlignment | null {
  return (value != null && alignmentSchema.safeParse(value).data) || null;
}

export function transcribedTimeToPlayingTime(seconds: number, alignment: DAIAlignment | null): number {
  const time = toTime(seconds);
  if (!alignment) return time;
  if (alignment.type === 'DNM') {
    return time * (alignment.result.playingDuration / alignment.result.transcribedDuration);
  }
  return shiftToPlaying(time, alignment.result) * (alignment.dnmRatio ?? 1);
}

export function playingTimeToTranscribedTime(seconds: number, alignment: DAIAlignment | null): number {
  const time = toTime(seconds);
  if (!alignment) return time;
  if (alignment.type === 'DNM') {
    return time * (alignment.result.transcribedDuration / alignment.result.playingDuration);
  }
  return shiftToTranscribed(time / (alignment.dnmRatio ?? 1), alignment.result);
}

function toTime(seconds: number): number {
  return Number.isFinite(seconds) ? Math.max(0, seconds) : 0;
}

// An offset applies until the next block, so only the last block before the time matters.

function shiftToPlaying(time: number, list: DAIBlock[]): number {
  for (let index = list.length - 1; index >= 0; index--) {
    const block = list[index]!;
    if (time >= block.transcribed.endTime) return time + getOffset(block);
    if (time >= block.transcribed.startTime) return block.playing.startTime;
  }
  return time;
}

function shiftToTranscribed(time: number, list: DAIBlock[]): number {
  for (let index = list.length - 1; index >= 0; index--) {
    const block = list[index]!;
    if (time >= block.playing.endTime) return time - getOffset(block);
    if (time >= block.playing.startTime) return block.transcribed.startTime;
  }
  return time;
}

function getOffset({ offset, playing, transcribed }: DAIBlock): number {
  return offset ?? playing.endTime - transcribed.endTime;
}

const MAX_PLAUSIBLE_BLOCKS = 9;
const MIN_BLOCK_LIMIT_SECONDS = 180;

/** Many differences, or very long ones, mean that detection compared two different recordings. */
export function isDAIAlignmentReasonable(alignment: DAIAlignment, playingDuration: number): boolean {
  if (alignment.type === 'DNM') return true;
  const limit = Math.max(toTime(playingDuration) / 3, MIN_BLOCK_LIMIT_SECONDS);
  return (
    alignment.result.length <= MAX_PLAUSIBLE_BLOCKS &&
    alignment.result.every(({ playing, transcribed }) =>
      [playing, transcribed].every((range) => range.endTime - range.startTime <= limit),
    )
  );
}
