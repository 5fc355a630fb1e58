import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';
import type { PlaybackCacheStatus, PlaybackWaveform } from '../waveform/detectionCache';
import type { WaveformSample } from '../waveform/waveformSample';

// Checks the replies of the native module.

const byteCount = onFirstUse(() => z.int().positive());

export const playbackCacheStatus: z.ZodType<PlaybackCacheStatus> = onFirstUse(() =>
  z.object({
    cachedBytes: z.int().min(0),
    complete: z.boolean(),
    failed: z.boolean(),
    fileUri: z.string().optional(),
    totalBytes: byteCount.optional(),
    versionChanged: z.boolean().optional(),
  }),
);

/** The host now sends another file than the playing one. */
export type PlaybackVersionChange = z.infer<typeof playbackVersionChange>;
export const playbackVersionChange = onFirstUse(() =>
  z.object({
    /** Of the cache session. */
    id: z.string(),
    reason: z.string(),
    cachedBytes: z.int().min(0),
    totalBytes: byteCount.optional(),
    observedBytes: byteCount.optional(),
  }),
);

const nativeWaveform = onFirstUse(() =>
  z.object({
    duration: z.number().positive(),
    sampleRate: z.int().positive(),
    samplesBytes: z.unknown().optional(),
    samples: z.unknown().optional(),
  }),
);

export function parseNativeWaveform(value: unknown): PlaybackWaveform {
  const { duration, sampleRate, samples, samplesBytes } = nativeWaveform.parse(value);
  return { duration, sampleRate, samples: samplesBytes == null ? readPairs(samples) : readBytes(samplesBytes) };
}

function readPairs(samples: unknown): WaveformSample[] {
  if (!Array.isArray(samples)) throw new Error('Missing native waveform samples');
  return samples.map((pair: unknown) => {
    if (!Array.isArray(pair) || pair.length !== 2) throw new Error('Invalid native waveform sample tuple');
    if (!pair.every(isSignedByte)) throw new Error('Invalid native waveform sample range');
    return [pair[0], pair[1]];
  });
}

const isSignedByte = (value: unknown) => Number.isInteger(value) && Number(value) >= -128 && Number(value) <= 127;

function readBytes(value: unknown): WaveformSample[] {
  const bytes = toSignedBytes(value);
  if (bytes.length % 2 !== 0) throw new Error('Invalid native waveform byte length');
  return Array.from({ length: bytes.length / 2 }, (_, pair) => [bytes[pair * 2]!, bytes[pair * 2 + 1]!]);
}

function toSignedBytes(value: unknown): Int8Array {
  if (ArrayBuffer.isView(value)) return new Int8Array(value.buffer, value.byteOffset, value.byteLength);
  if (value instanceof ArrayBuffer) return new Int8Array(value);
  throw new Error('Invalid native waveform bytes');
}
