import { useState } from 'react';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { readPlayableEpisode } from '@/features/actions/readPlayableEpisode';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { usePlayerCommands } from '@/playback/player/usePlayer';

/**
 * Plays the podcast's latest episode; null while there is none to play. Once the whole list was seen from its newest
 * episode on, a filter, another order or a search doesn't change which one that is.
 */
export function usePlayLatest(rows: LibraryEpisode[], isWholeFromNewest: boolean): (() => Promise<void>) | null {
  const { play } = useEpisodeActions();
  const { beginChoice } = usePlayerCommands();
  const first = rows.find(({ episode }) => episode.Link)?.episode.Seq ?? null;
  const [remembered, setRemembered] = useState<number | null>(null);
  if (isWholeFromNewest && first !== null && first !== remembered) setRemembered(first);
  const latest = remembered ?? first;
  if (latest === null) return null;

  // The row may be old by now: the listener could have gone on with the episode elsewhere.
  return async () => play(await beginChoice().wait(readPlayableEpisode(latest)));
}
