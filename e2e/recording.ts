import { createWavFile } from '../service/files/wavFile';

/** A silent recording, as a phone's recorder would save it. */
export async function createRecording(seconds: number): Promise<Buffer> {
  const { size, read } = createWavFile(() => 0, seconds);
  return Buffer.from(await read(0, size));
}
