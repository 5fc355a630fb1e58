import { playingTimeToTranscribedTime, transcribedTimeToPlayingTime, type DAIAlignment } from './timeMapping';
import type { TranscriptItem, TranscriptSentence } from './transcriptItems';

/** A position in the items. An ad has no sentence. */
export type TranscriptSentenceLocation = { itemIndex: number; sentence: TranscriptSentence | null };

/** Every sentence in reading order, for the lookups below. */
export function getTranscriptSentenceLocations(items: TranscriptItem[]): TranscriptSentenceLocation[] {
  return items.flatMap((item, itemIndex) =>
    item.kind === 'transcript' ? item.sentences.map((sentence) => ({ itemIndex, sentence })) : [],
  );
}

/** The last sentence that starts before this time. */
export function findTranscriptSentenceAtTime(
  locations: TranscriptSentenceLocation[],
  seconds: number,
): TranscriptSentenceLocation | null {
  if (!Number.isFinite(seconds)) return null;
  let begun = 0;
  let end = locations.length;
  while (begun < end) {
    const middle = (begun + end) >> 1;
    if (locations[middle]!.sentence!.seconds <= seconds) begun = middle + 1;
    else end = middle;
  }
  return locations[begun - 1] ?? null;
}

/** The sentence, or the inserted ad, at a playing time. */
export function findTranscriptPlaybackLocation(
  items: TranscriptItem[],
  locations: TranscriptSentenceLocation[],
  playingSeconds: number,
  alignment: DAIAlignment | null,
  /** The seconds by which the listener has shifted the transcript against the audio. */
  syncOffset = 0,
): TranscriptSentenceLocation | null {
  if (!Number.isFinite(playingSeconds)) return null;
  const seconds = playingTimeToTranscribedTime(playingSeconds, alignment) - syncOffset;
  const location = findTranscriptSentenceAtTime(locations, seconds);
  const ad = findPlayingAd(items, playingSeconds, alignment, syncOffset);
  if (!ad) return location;
  // The shift moves the ad over sentences beside it. One that has begun since then is what is heard.
  const begin = location && transcribedTimeToPlayingTime(location.sentence!.seconds + syncOffset, alignment);
  const hasBegun = begin !== null && begin >= ad.begin && begin <= playingSeconds;
  return hasBegun ? location : { itemIndex: ad.itemIndex, sentence: null };
}

function findPlayingAd(
  items: TranscriptItem[],
  playingSeconds: number,
  alignment: DAIAlignment | null,
  syncOffset: number,
): { itemIndex: number; begin: number } | null {
  if (alignment?.type !== 'DAI') return null;
  const ratio = alignment.dnmRatio ?? 1;
  const playing = alignment.result.findIndex(
    (block) =>
      (block.playing.startTime + syncOffset) * ratio <= playingSeconds &&
      playingSeconds < (block.playing.endTime + syncOffset) * ratio,
  );
  const itemIndex = items.findIndex((item) => item.kind === 'dynamic' && item.alignmentIndex === playing);
  if (itemIndex < 0) return null;
  return { itemIndex, begin: (alignment.result[playing]!.playing.startTime + syncOffset) * ratio };
}
