import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { playingTimeToTranscribedTime } from '@/core/content/timeMapping';
import { useReadEpisode } from '@/features/transcript/readEpisode';
import { subscribeTranscriptLocate, type TranscriptLocateRequest } from '@/features/transcript/transcriptLocate';

type Link = { initialLocate: number | null; initialFollowPlayback: boolean };

/**
 * What the transcript is asked to show. A moment that was shown is done with: the transcript is built anew with other
 * tabs, layouts and languages, and must not throw back a reader who has moved on.
 */
export function useTranscriptLocate({ initialLocate, initialFollowPlayback }: Link) {
  const { alignment } = useReadEpisode();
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

/** What lies over the page, such as the chat, may lead back to a moment of this episode. */
export function useLocateMessages(episodeId: string, onLocate: (seconds: number) => void): void {
  useEffect(
    () =>
      subscribeTranscriptLocate((id, seconds) => {
        if (id !== episodeId) return false;
        onLocate(seconds);
        return true;
      }),
    [episodeId, onLocate],
  );
}
