/*
 * Feeds raw `states` values to the parser and to the poll interval, which is derived from the
 * parsed status, so unreadable input has to end in null and in no polling.
 */
import { getEpisodeProcessingPollInterval, parseEpisodeProcessingStatus } from './episodeProcessingStatus';

// An unknown text such as "asr-2" counts as processing. The final underscore is tested before the
// "failed" prefix, which is why "failed_" and "failed-asr" differ.
test.each([
  [undefined, 'none', false],
  ['None', 'none', false],
  ['waiting', 'waiting', 3000],
  ['asr-2', 'processing', 3000],
  ['done', 'done', 5000],
  ['summary_', 'done', 5000],
  ['failed_', 'done', 5000],
  ['failed', 'failed', false],
  ['failed-asr', 'failed', false],
])('transStatus %j is %s, asked again after %j ms', (transStatus, queueStatus, interval) => {
  const states = { state: 'ok', extra: { transStatus } };
  expect(parseEpisodeProcessingStatus(states)).toMatchObject({ queueStatus });
  expect(getEpisodeProcessingPollInterval(states)).toBe(interval);
});

// Numbers are limited to 0 to 100, and a numeric string counts as 0. A blank message becomes null,
// but any other keeps its spaces.
test.each([
  [{ transProgress: 140 }, { progress: 100 }],
  [{ transProgress: -5 }, { progress: 0 }],
  [{ transProgress: '40' }, { progress: 0 }],
  [{ errorMsg: '  ' }, { errorMessage: null }],
  [{ errorMsg: ' Too long ' }, { errorMessage: ' Too long ' }],
  [[], { queueStatus: 'none', progress: 0, errorMessage: null }],
])('extra %j gives %j', (extra, expected) => {
  expect(parseEpisodeProcessingStatus({ state: 'preview', extra })).toMatchObject({
    accessState: 'preview',
    ...expected,
  });
});

test.each([null, 'ok', [], {}, { state: 1 }])('%j is no status, and is not asked for again', (states) => {
  expect(parseEpisodeProcessingStatus(states)).toBeNull();
  expect(getEpisodeProcessingPollInterval(states)).toBe(false);
});
