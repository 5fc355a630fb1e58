import { findChapterIndexAtTime } from '@/core/content/chapters';
import type { SummaryChapter } from '@/core/content/episodeSummary';
import { playingTimeToTranscribedTime, type DAIAlignment } from '@/core/content/timeMapping';
import type { TranscriptItem, TranscriptSentence } from '@/core/content/transcriptItems';
import { findTranscriptPlaybackLocation } from '@/core/content/transcriptLookup';
import type { ReaderCore } from './readerCore';
import type { ReaderFacts, ReaderState } from './readerState';

/** Finds the sentence that is heard and the chapters, with the manual offset between transcript and audio. */
export function createReaderTiming({ store: { getState, setState }, getFacts, window }: ReaderCore) {
  /** True when another sentence is heard than before. */
  function update(): boolean {
    const before = getState();
    const heard = findHeard(getFacts(), before.manualOffset);
    const { playing, playingChapter, isInPlayer } = heard;
    const hasMoved = playing?.itemIndex !== before.playing?.itemIndex || playing?.sentence !== before.playing?.sentence;
    // Most ticks stay within the sentence, and must not render anything.
    if (hasMoved || playingChapter !== before.playingChapter || isInPlayer !== before.isInPlayer) setState(heard);
    return hasMoved;
  }

  function shift(manualOffset: number): boolean {
    const { toPlayingTime = (seconds) => seconds } = getFacts();
    setState({ manualOffset, toPlayingTime: (seconds) => toPlayingTime(Math.max(0, seconds + manualOffset)) });
    return update();
  }

  return {
    update,
    shift,
    updateViewedChapter() {
      const { alignment, chapters } = getFacts();
      const first = window.getFirstItem();
      const chapter = first && findChapter(first, chapters, alignment);
      if (chapter !== null && chapter !== getState().viewedChapter) setState({ viewedChapter: chapter });
    },
    /** Sets the offset so that this sentence is the one heard now. */
    synchronize({ seconds }: TranscriptSentence): boolean {
      const { alignment, currentPlayingSeconds } = getFacts();
      return shift(playingTimeToTranscribedTime(currentPlayingSeconds!, alignment) - seconds);
    },
  };
}

type Heard = Pick<ReaderState, 'isInPlayer' | 'playing' | 'playingChapter'>;

function findHeard(facts: ReaderFacts, manualOffset: number): Heard {
  const { text, alignment, chapters, currentPlayingSeconds: seconds, daiStatus } = facts;
  if (seconds === null) return { isInPlayer: false, playing: null, playingChapter: null };
  const playing =
    daiStatus === 'detecting'
      ? null
      : findTranscriptPlaybackLocation(text.items, text.locations, seconds, alignment, manualOffset);
  const transcribed = playingTimeToTranscribedTime(seconds, alignment) - manualOffset;
  return { isInPlayer: true, playing, playingChapter: findChapterIndexAtTime(chapters, transcribed) };
}

function findChapter(item: TranscriptItem, chapters: SummaryChapter[], alignment: DAIAlignment | null): number | null {
  if (item.kind === 'chapter') return item.chapterIndex;
  // An ad's item has only playing times. Its block may be missing while the rows belong to an older alignment.
  const ad = item.kind === 'dynamic' && alignment?.type === 'DAI' ? alignment.result[item.alignmentIndex] : undefined;
  return findChapterIndexAtTime(chapters, ad ? ad.transcribed.startTime : item.seconds);
}
