import { cutAudio, encodeAgain, getWaveform, joinAudio, synthesizeSpeech } from '../../../test/syntheticAudio';
import { transcribedTimeToPlayingTime, type DAIBlock } from '@/core/content/timeMapping';
import { alignWaveforms, type WaveformAlignmentInput } from './alignWaveforms';

const SHOW_SECONDS = 600;
const show = synthesizeSpeech(SHOW_SECONDS, 1);
const ad = synthesizeSpeech(30, 2);
const withAdAt = (seconds: number) => joinAudio(cutAudio(show, 0, seconds), ad, cutAudio(show, seconds));

const align = (playing: Float32Array, transcribed: Float32Array, options: Partial<WaveformAlignmentInput> = {}) =>
  alignWaveforms({
    playing: getWaveform(playing),
    transcribed: getWaveform(transcribed),
    playingBytes: 2 * playing.length + 1,
    transcribedBytes: 2 * transcribed.length,
    transcribedDuration: 0,
    ...options,
  });
const edges = ({ playing, transcribed }: DAIBlock) => [
  playing.startTime,
  playing.endTime,
  transcribed.startTime,
  transcribed.endTime,
];

test.each<[string, Float32Array, Float32Array, number[][]]>([
  ['an ad at the start', withAdAt(0), show, [[0, 30, 0, 0]]],
  ['an ad in the middle', withAdAt(300), show, [[300, 330, 300, 300]]],
  ['an ad at the end', withAdAt(600), show, [[600, 630, 600, 600]]],
  ['an ad that is gone', show, withAdAt(300), [[300, 300, 300, 330]]],
  ['an ad in a file of another encoder', encodeAgain(withAdAt(300)), show, [[300, 330, 300, 300]]],
  ['a file of another encoder', encodeAgain(show), show, []],
  ['a few noisy seconds', joinAudio(cutAudio(show, 0, 300), cutAudio(ad, 0, 8), cutAudio(show, 308)), show, []],
])('%s is found to the second', async (_, playing, transcribed, expected) => {
  const alignment = await align(playing, transcribed);
  const found = alignment.type === 'DAI' ? alignment.result.map(edges) : [];
  expect(found).toHaveLength(expected.length);
  found.flat().forEach((seconds, index) => {
    expect(Math.abs(seconds - expected.flat()[index]!)).toBeLessThan(1);
  });
});

test('after an ad that was replaced by a longer one the transcript is right again', async () => {
  const playing = joinAudio(cutAudio(show, 0, 300), synthesizeSpeech(45, 3), cutAudio(show, 300));
  const alignment = await align(playing, withAdAt(300));
  expect(transcribedTimeToPlayingTime(290, alignment)).toBe(290);
  expect(Math.abs(transcribedTimeToPlayingTime(400, alignment) - 415)).toBeLessThan(0.2);
});

test('at half the bit rate the same words are still heard at the same time', async () => {
  const alignment = await align(encodeAgain(show), show, { playingBytes: show.length });
  expect(transcribedTimeToPlayingTime(500, alignment)).toBe(500);
});

test('files of the same size are taken for the same, whatever their waveforms', async () => {
  const sameSize = { playingBytes: 9, transcribedBytes: 9, playingDuration: 601 };
  await expect(align(ad, show, { ...sameSize, transcribedDuration: 601.05 })).resolves.toMatchObject({ result: [] });
  await expect(align(ad, show, { ...sameSize, transcribedDuration: 600 })).resolves.toMatchObject({
    type: 'DNM',
    result: { playingDuration: 601, transcribedDuration: 600 },
  });
});

test('two different recordings have no alignment', async () => {
  const other = synthesizeSpeech(SHOW_SECONDS, 8);
  await expect(align(other, show)).rejects.toThrow('Detecting block duration too long');
});

test('progress only rises, from 20 to 95', async () => {
  const heard: number[] = [];
  await align(withAdAt(300), show, { onProgress: (percent) => heard.push(percent) });
  expect([heard[0], heard.at(-1)]).toEqual([20, 95]);
  expect(heard).toEqual([...heard].sort((a, b) => a - b));
});

test('cancelling ends the search where it stands', async () => {
  const controller = new AbortController();
  const onProgress = (percent: number) => percent > 50 && controller.abort();
  await expect(align(withAdAt(300), show, { onProgress, signal: controller.signal })).rejects.toThrow('DAI cancelled');
});
