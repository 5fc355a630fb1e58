import { useCallback, useMemo, useRef, useState } from 'react';
import { playingTimeToTranscribedTime, type DAIAlignment } from '@/core/content/timeMapping';

/** A moment of the transcript to show. Each has its own number, so that the same moment can be asked for again. */
export type TranscriptLocateRequest = {
  /** On the transcript's clock. */
  seconds: number;
  /** -1 came with the link that opened the page. */
  nonce: number;
  /** Then goes on with what is heard. */
  followPlayback?: boolean;
};

type Link = { initialLocate: number | null; initialFollowPlayback: boolean; alignment: DAIAlignment | null };

/**
 * What the transcript is asked to show. A moment that was shown is done with: the transcript is built anew with other
 * tabs, layouts and languages, and must not throw back a reader who has moved on.
 */
export function useTranscriptLocate({ initialLocate, initialFollowPlayback, alignment }: Link) {
  const count = useRef(0);
  const [asked, setAsked] = useState<TranscriptLocateRequest | null>(() =>
    initialLocate === null ? null : { seconds: initialLocate, nonce: -1, followPlayback: initialFollowPlayback },
  );
  const locate = useCallback((seconds: number) => setAsked({ seconds, nonce: ++count.current }), []);
  const onLocated = useCallback(
    ({ nonce }: TranscriptLocateRequest) => setAsked((current) => (current?.nonce === nonce ? null : current)),
    [],
  );

  // A link that follows the player names playing time; every other one the transcript's.
  const request = useMemo(
    () =>
      asked?.followPlayback ? { ...asked, seconds: playingTimeToTranscribedTime(asked.seconds, alignment) } : asked,
    [alignment, asked],
  );
  return { locate, onLocated, request };
}
