/** One point of a waveform: the highest and the lowest value of its tenth of a second, as signed bytes. */
export type WaveformSample = readonly [number, number];

/** Points to a second. */
export const WAVEFORM_SAMPLE_SCALE = 10;
