/** Enough to measure the loudness. Two hours at this rate still fit into memory. */
const SAMPLE_RATE = 8000;
const POINTS_PER_SECOND = 10;
const SLICE_MS = 8;

/** The highest and the lowest value of each tenth of a second, alternating, as signed bytes. */
export async function readWaveform(file: ArrayBuffer) {
  // `decodeAudioData` works outside the main thread, and converts to the context's rate.
  const audio = await new OfflineAudioContext(1, 1, SAMPLE_RATE).decodeAudioData(file);
  const samples = audio.getChannelData(0);
  const window = SAMPLE_RATE / POINTS_PER_SECOND;
  const samplesBytes = new Int8Array(Math.floor(samples.length / window) * 2);
  let sliceEnd = performance.now() + SLICE_MS;
  for (let point = 0; point < samplesBytes.length; point += 2) {
    let [highest, lowest] = [-1, 1];
    const start = (point / 2) * window;
    for (let at = start; at < start + window; at++) {
      const sample = samples[at]!;
      if (sample > highest) highest = sample;
      if (sample < lowest) lowest = sample;
    }
    samplesBytes[point] = toSignedByte(highest);
    samplesBytes[point + 1] = toSignedByte(lowest);
    if (performance.now() < sliceEnd) continue;
    await new Promise((resolve) => setTimeout(resolve));
    sliceEnd = performance.now() + SLICE_MS;
  }
  return { duration: audio.duration, sampleRate: audio.sampleRate, samplesBytes };
}

const toSignedByte = (value: number) => Math.round(Math.min(1, Math.max(-1, value)) * 127);
