import { playingTimeToTranscribedTime, type DAIAlignment } from './timeMapping';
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
  const itemIndex = findPlayingAd(items, playingSeconds, alignment, syncOffset);
  if (itemIndex >= 0) return { itemIndex, sentence: null };
  return findTranscriptSentenceAtTime(locations, playingTimeToTranscribedTime(playingSeconds, alignment) - syncOffset);
}

function findPlayingAd(
  items: TranscriptItem[],
  playingSeconds: number,
  alignment: DAIAlignment | null,
  syncOffset: number,
): number {
  if (alignment?.type !== 'DAI') return -1;
  const ratio = alignment.dnmRatio ?? 1;
  const playing = alignment.result.findIndex(
    (block) =>
      (block.playing.startTime + syncOffset) * ratio <= playingSeconds &&
      playingSeconds < (block.playing.endTime + syncOffset) * ratio,
  );
  return playing < 0 ? -1 : items.findIndex((item) => item.kind === 'dynamic' && item.alignmentIndex === playing);
}
