/*
 * Checks that a time leads back to the right sentence or ad. In the shared data, transcript 20 to
 * 30 plays as 20 to 60: the ad replaces the sentence at 25, and playing time is 30 seconds ahead
 * afterwards.
 */
import { transcribedTimeToPlayingTime, type DAIAlignment } from './timeMapping';
import { prepareTranscriptItems } from './transcriptItems';
import {
  findTranscriptPlaybackLocation,
  findTranscriptSentenceAtTime,
  getTranscriptSentenceLocations,
} from './transcriptLookup';

const alignment: DAIAlignment = {
  type: 'DAI',
  result: [{ transcribed: { startTime: 20, endTime: 30 }, playing: { startTime: 20, endTime: 60 } }],
};
const lines = [10, 15, 15, 25, 30, 40].map((seconds) => ({ content: `${seconds}.`, time: '', start: seconds * 1000 }));
const items = prepareTranscriptItems(lines, { alignment });
const locations = getTranscriptSentenceLocations(items);

// Two sentences start at 15, and the search returns the later one.
test.each([
  [9.9, undefined],
  [10, 0],
  [14, 0],
  [15, 2],
  [1000, 5],
  [NaN, undefined],
])('at %d s of the transcript line %j is said', (seconds, originalIndex) => {
  expect(findTranscriptSentenceAtTime(locations, seconds)?.sentence?.originalIndex).toBe(originalIndex);
});

test('during an ad the ad is found, right after it the sentence that follows', () => {
  expect(findTranscriptPlaybackLocation(items, locations, 59.9, alignment)).toEqual({
    itemIndex: 3,
    sentence: null,
  });
  expect(findTranscriptPlaybackLocation(items, locations, 60, alignment)?.sentence?.originalIndex).toBe(4);
  expect(findTranscriptPlaybackLocation(items, locations, NaN, alignment)).toBeNull();
});

test('the listener’s own shift moves the sentences and the ads', () => {
  expect(findTranscriptPlaybackLocation(items, locations, 16, alignment, 2)?.sentence?.originalIndex).toBe(0);
  // The shift moves the ad to 22 to 62, so 61 is still inside it.
  expect(findTranscriptPlaybackLocation(items, locations, 61, alignment, 2)?.sentence).toBeNull();
});

test.each([12.5, 0, -12.5])('with a shift of %d s, each sentence is found when it is played', (shift) => {
  const inserted: DAIAlignment = {
    type: 'DAI',
    result: [{ transcribed: { startTime: 25, endTime: 25 }, playing: { startTime: 25, endTime: 65 } }],
  };
  const all = prepareTranscriptItems(lines, { alignment: inserted });
  // Of the two sentences at 15, the earlier can't be found by time, so it is left out.
  const spoken = getTranscriptSentenceLocations(all).filter(({ sentence }) => sentence!.originalIndex !== 1);
  const heard = spoken.map(({ sentence }) => {
    // With a shift of 12.5, the sentence at 15 plays at 27.5 + 40 = 67.5. The ad then covers 37.5
    // to 77.5, yet the sentence must win because it began after the ad did.
    const playingSeconds = transcribedTimeToPlayingTime(sentence!.seconds + shift, inserted);
    return findTranscriptPlaybackLocation(all, spoken, playingSeconds, inserted, shift);
  });
  expect(heard.slice(1)).toEqual(spoken.slice(1));
});
