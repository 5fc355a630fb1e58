import {
  isDAIAlignmentReasonable,
  parseDAIAlignment,
  playingTimeToTranscribedTime,
  transcribedTimeToPlayingTime,
  type DAIAlignment,
} from './timeMapping';

const block = (transcribed: [number, number], playing: [number, number]) => ({
  transcribed: { startTime: transcribed[0], endTime: transcribed[1] },
  playing: { startTime: playing[0], endTime: playing[1] },
});
const dai = (...result: ReturnType<typeof block>[]): DAIAlignment => ({ type: 'DAI', result });
const longerAd = dai(block([100, 130], [100, 190]));
const insertedAds = dai(block([100, 100], [100, 130]), block([500, 500], [530, 560]));
const longerFile: DAIAlignment = { type: 'DNM', result: { playingDuration: 3600, transcribedDuration: 3000 } };

const toPlaying = (times: number[], alignment: DAIAlignment | null) =>
  times.map((time) => transcribedTimeToPlayingTime(time, alignment));
const toTranscribed = (times: number[], alignment: DAIAlignment | null) =>
  times.map((time) => playingTimeToTranscribedTime(time, alignment));

test('a transcript time gives the right playing time', () => {
  expect(toPlaying([50, 100, 129.9, 130, 200], longerAd)).toEqual([50, 100, 100, 190, 260]);
  expect(toPlaying([99, 100, 600], insertedAds)).toEqual([99, 130, 660]);
  expect(toPlaying([100], longerFile)).toEqual([120]);
});

test('a playing time gives the right transcript time', () => {
  expect(toTranscribed([50, 100, 189.9, 190, 260], longerAd)).toEqual([50, 100, 100, 130, 200]);
  expect(toTranscribed([110, 130, 660], insertedAds)).toEqual([100, 100, 600]);
  expect(toTranscribed([120], longerFile)).toEqual([100]);
});

test('without an alignment times do not change, and an invalid time counts as 0', () => {
  expect(toPlaying([100, -1, NaN, Infinity], null)).toEqual([100, 0, 0, 0]);
  expect(toTranscribed([100, -1, NaN, Infinity], null)).toEqual([100, 0, 0, 0]);
});

test('a bit-rate ratio and an own offset count in both directions', () => {
  const stretched: DAIAlignment = { ...longerAd, dnmRatio: 1.02 } as DAIAlignment;
  expect(transcribedTimeToPlayingTime(200, stretched)).toBeCloseTo(265.2);
  expect(playingTimeToTranscribedTime(265.2, stretched)).toBeCloseTo(200);
  const shifted = dai({ ...block([100, 130], [100, 190]), offset: 61 } as ReturnType<typeof block>);
  expect([transcribedTimeToPlayingTime(200, shifted), playingTimeToTranscribedTime(261, shifted)]).toEqual([261, 200]);
});

test.each<[unknown, boolean]>([
  [dai(), true],
  [dai(block([0, 10], [0, 10]), block([10, 30], [10, 20])), true],
  [dai(block([0, 10], [0, 10]), block([20, 30], [5, 20])), false],
  [dai(block([10, 5], [0, 10])), false],
  [{ ...dai(), dnmRatio: 0 }, false],
  [{ ...dai(), version: 'v3' }, false],
  [{ ...longerFile, result: { playingDuration: 0, transcribedDuration: 10 } }, false],
  [{ type: 'other', result: [] }, false],
  ['text', false],
])('%j is an alignment: %s', (value, valid) => {
  expect(parseDAIAlignment(value)).toEqual(valid ? value : null);
});

test('few differences of moderate length are plausible', () => {
  const long = (seconds: number) => dai(block([0, 0], [0, seconds]));
  expect([isDAIAlignmentReasonable(long(1200), 3600), isDAIAlignmentReasonable(long(1200.5), 3600)]).toEqual([
    true,
    false,
  ]);
  expect([isDAIAlignmentReasonable(long(180), NaN), isDAIAlignmentReasonable(long(181), 300)]).toEqual([true, false]);
  const ten = dai(...Array.from({ length: 10 }, (_, i) => block([i, i], [2 * i, 2 * i + 1])));
  expect(isDAIAlignmentReasonable(ten, 3600)).toBe(false);
});
