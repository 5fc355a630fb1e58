/*
 * Offers a sound as a WAV file whose bytes are computed when a range is read. The size follows
 * from the duration alone, so it is known before any sample exists.
 */
import { SAMPLE_RATE, type Sound } from './soundscape';

const HEADER_LENGTH = 44;
/**
 * Each sample takes two bytes: one second gives 44 + 12000 * 2 = 24044.
 */
export const getWavSize = (seconds: number) => HEADER_LENGTH + Math.round(seconds * SAMPLE_RATE) * 2;

/** A recording of any length. Only the requested parts are generated. */
export function createWavFile(sound: Sound, seconds: number) {
  const size = getWavSize(seconds);
  const header = createHeader(size);
  return {
    type: 'audio/wav',
    size,
    // `end` is exclusive. A range may begin inside the header or in the middle of a sample.
    read(start: number, end: number) {
      const part = Buffer.alloc(end - start);
      if (start < HEADER_LENGTH) header.copy(part, 0, start, Math.min(end, HEADER_LENGTH));
      for (let at = Math.max(start, HEADER_LENGTH); at < end;) {
        // Byte 47 is 3 bytes into the data, so it is the high half of sample 1. The low half is
        // then skipped, and the next round starts at byte 48.
        const [sample, half] = [(at - HEADER_LENGTH) >> 1, (at - HEADER_LENGTH) & 1];
        const value = Math.round(Math.max(-1, Math.min(1, sound(sample))) * 32767);
        if (half === 0) part[at++ - start] = value & 255;
        if (at < end) part[at++ - start] = (value >> 8) & 255;
      }
      return part;
    },
  };
}

function createHeader(size: number): Buffer {
  const header = Buffer.alloc(HEADER_LENGTH);
  header.write('RIFF', 0, 'latin1');
  header.writeUInt32LE(size - 8, 4);
  header.write('WAVEfmt ', 8, 'latin1');
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20); // plain samples
  header.writeUInt16LE(1, 22); // one channel
  header.writeUInt32LE(SAMPLE_RATE, 24);
  header.writeUInt32LE(SAMPLE_RATE * 2, 28);
  header.writeUInt16LE(2, 32);
  header.writeUInt16LE(16, 34);
  header.write('data', 36, 'latin1');
  header.writeUInt32LE(size - HEADER_LENGTH, 40);
  return header;
}
