import type { TranscriptLocateRequest } from '../transcriptLocate';
import type { ReaderCore } from './readerCore';
import type { ReaderMoves } from './readerMoves';

/** Scrolls to the moments that links, chapters and the mind map request. Each request is answered once. */
export function createLocateRequests(
  { store: { getState, setState }, getFacts, saver }: ReaderCore,
  { findSentence, goTo, goToPlaying }: ReaderMoves,
) {
  const initial = getFacts().locateRequest;
  let answered: string | null = null;
  let endedNonce: number | null = null;
  let unreported: TranscriptLocateRequest | null = null;

  return {
    /** If there is no target yet, the request stays open. */
    answer() {
      const request = getFacts().locateRequest;
      if (!request || request.nonce === endedNonce) return;
      const { followPlayback = false, nonce, seconds } = request;
      const key = [nonce, seconds, followPlayback].join(':');
      if (key === answered) return;
      const target = followPlayback ? getState().playing : findSentence(seconds);
      if (!target) return;

      answered = key;
      unreported = request;
      saver.arm();
      setState({ chosenChapter: null, isFollowing: followPlayback, located: null, selection: null });
      const how = { animated: nonce >= 0 && request !== initial, showLocating: true };
      if (followPlayback) goToPlaying(how);
      else goTo(target, how);
    },

    /** Call it when the reader goes elsewhere. A new alignment changes the request's time, and must not repeat it. */
    end: () => void (endedNonce = getFacts().locateRequest?.nonce ?? null),

    /** Call it only in mounted pages: React may create a reader and drop it, and then the request is still open. */
    takeAnswered(): TranscriptLocateRequest | null {
      const request = unreported;
      unreported = null;
      return request;
    },
  };
}
