/*
 * Checks the label key and the poll decision from one table, since the second is derived from the
 * first.
 */
import { getClipStatusKey, shouldPollClipProgress } from './clipStatus';

// The episode fields count only while the clip is waiting: with a failed episode, a processing
// clip is still polled, a waiting one is not.
test.each([
  ['done', {}, 'done', false],
  ['failed', {}, 'failed', false],
  ['processing', {}, 'processing', true],
  ['waiting', {}, 'waiting', true],
  ['processing', { waitingForEpisode: true, episodeProcessing: 'failed' }, 'processing', true],
  ['waiting', { waitingForEpisode: true, episodeProcessing: 'processing' }, 'waitingForEpisode', true],
  ['waiting', { waitingForEpisode: true, episodeProcessing: 'failed' }, 'episodeProcessingFailed', false],
  ['waiting', { waitingForEpisode: true }, 'needsEpisodeProcessing', false],
] as const)('a clip that is %s with %j reads %s; asked for: %s', (status, clip, key, isPolled) => {
  expect(getClipStatusKey(status, clip)).toBe(key);
  expect(shouldPollClipProgress(status, clip)).toBe(isPolled);
});
