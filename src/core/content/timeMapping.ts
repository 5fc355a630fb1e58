import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/**
 * Everything that the service says about an episode is timed on the audio it transcribed. Podcast hosts insert ads
 * as they serve, so the audio that plays may run differently. An alignment relates the two clocks.
 */
export type DAIAlignment =
  | {
      type: 'DAI';
      /** The stretches where the two files differ, in time order. None: the files match. */
      result: DAIBlock[];
      /** Playing times are stored divided by this ratio; absent means 1. */
      dnmRatio?: number;
      version?: 'v1' | 'v2';
    }
  | {
      /** The same content at another length: times scale. */
      type: 'DNM';
      result: { playingDuration: number; transcribedDuration: number };
      version?: 'v1' | 'v2';
    };

/** Where the playing range is heard, the transcript has the transcribed range. Either may be empty. */
export type DAIBlock = {
  playing: DAITimeRange;
  transcribed: DAITimeRange;
  /** How far playing time is ahead after this block, in all. Absent: the distance between the two ends. */
  offset?: number;
};

/** Seconds; the end is not part of the range. */
export type DAITimeRange = { startTime: number; endTime: number };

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
  return alignmentSchema.safeParse(value).data ?? null;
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

// A block's offset holds until the next block, so the last block that the time has reached decides alone.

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
