import type { EpisodeRecord } from '@/core/client/records/episodes';
import { getSeconds } from '../content/episodeText';
import { burstLoudness, SAMPLE_RATE, type Sound, burstSound, calmSound } from '../files/soundscape';
import { getWavSize } from '../files/wavFile';

const HEADER_LENGTH = 16;
const PAIRS_PER_SECOND = 10;
/** "Storm Glass" plays with 30 seconds of ads that the transcribed recording doesn't have. */
const WITH_INSERTED_AD = 1103;
const AD_START = 180;
const AD_LENGTH = 30;
const AD_SEED = 77;

export const hasReference = ({ SampleDuration }: EpisodeRecord) => (SampleDuration ?? 0) > 0;

/** The recording that plays, with the inserted ads. */
export function getRecording(seq: number, seconds: number): { sound: Sound; seconds: number } {
  if (seq !== WITH_INSERTED_AD) return { sound: calmSound(Math.floor(seq / 100)), seconds };
  const [speech, ad] = [burstSound(seq), burstSound(AD_SEED)];
  const [start, end] = [AD_START * SAMPLE_RATE, (AD_START + AD_LENGTH) * SAMPLE_RATE];
  return {
    seconds: seconds + AD_LENGTH,
    sound: (at) => (at < start ? speech(at) : at < end ? ad(at - start) : speech(at - (end - start))),
  };
}

/** The waveform of the transcribed recording: the highest and lowest value of each tenth of a second. */
export function createReferenceSample(record: EpisodeRecord): Buffer {
  const seconds = getSeconds(record);
  const body = Buffer.alloc(HEADER_LENGTH + seconds * PAIRS_PER_SECOND * 2);
  body.write('v1', 0, 'latin1');
  body.writeUInt32LE(getWavSize(seconds), 2);
  body.writeFloatLE(seconds, 6);
  body.writeUInt16LE(SAMPLE_RATE, 10);
  body.writeUInt32LE(SAMPLE_RATE * 16, 12);
  for (let pair = 0; pair < seconds * PAIRS_PER_SECOND; pair++) {
    const height = Math.round(burstLoudness(record.Seq, pair) * 127);
    body.writeInt8(height, HEADER_LENGTH + pair * 2);
    body.writeInt8(-height, HEADER_LENGTH + pair * 2 + 1);
  }
  return body;
}
