import type { WaveformSample } from './waveformSample';

/** The waveform that the service keeps of the audio it transcribed. */
export type ReferenceSample = {
  meta: {
    /** Size of the transcribed file. */
    bytes: number;
    /** Seconds. */
    duration: number;
    sampleRate: number;
    /** Bits per second. */
    bitRate: number;
  };
  samples: WaveformSample[];
};

const TAG_BYTES = 2;
const HEADER_BYTES = 14;

/** The version that a reply of the service begins with. */
function readDAISampleVersion(bytes: Uint8Array): 'v1' | 'v2' {
  if (bytes.length < TAG_BYTES) throw new Error('Invalid DAI sample version');
  const version = String.fromCharCode(bytes[0]!, bytes[1]!);
  if (version !== 'v1' && version !== 'v2') throw new Error('Unsupported DAI sample version');
  return version;
}

/** Reads a whole reply: version, header, and a pair of bytes for each tenth of a second. */
export function parseReferenceSample(bytes: Uint8Array): ReferenceSample {
  const version = readDAISampleVersion(bytes);
  if (version !== 'v1') throw new Error(`Invalid stored sample version: ${version}`);
  return parseStoredWaveformSample(bytes.subarray(TAG_BYTES));
}

/** `bytes` is what follows the version. All numbers are little-endian. */
function parseStoredWaveformSample(bytes: Uint8Array): ReferenceSample {
  if (bytes.length < HEADER_BYTES || bytes.length % 2 !== 0) throw new Error('Invalid stored v1 DAI sample');
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const samples: WaveformSample[] = [];
  for (let at = HEADER_BYTES; at < bytes.length; at += 2) samples.push([view.getInt8(at), view.getInt8(at + 1)]);
  return {
    meta: {
      bytes: view.getUint32(0, true),
      duration: view.getFloat32(4, true),
      sampleRate: view.getUint16(8, true),
      bitRate: view.getUint32(10, true),
    },
    samples,
  };
}

export function assertValidReferenceMeta({ meta }: ReferenceSample) {
  if (meta.bytes === 0 || !Number.isFinite(meta.duration) || meta.duration <= 0) {
    throw new Error('Invalid reference audio metadata');
  }
  return { referenceDuration: meta.duration, referenceSize: meta.bytes };
}
