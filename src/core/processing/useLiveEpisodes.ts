import { useMemo } from 'react';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { useEpisodeProcessingStates } from './EpisodeProcessingProvider';

/** A list is read anew with each of its pages. An unchanged row stays the same object, and its card isn't drawn again. */
const knownRows = new WeakMap<object, LibraryEpisode | null>();

function readOnce<Row extends object>(row: Row, read: (row: Row) => LibraryEpisode | null): LibraryEpisode | null {
  const known = knownRows.get(row);
  if (known !== undefined) return known;
  const item = read(row);
  knownRows.set(row, item);
  return item;
}

/** The episodes of a list's rows. `read` is the reader of that kind of row in `libraryEpisode.ts`. */
export function useLibraryEpisodes<Row extends object>(
  rows: readonly Row[],
  read: (row: Row) => LibraryEpisode | null,
): LibraryEpisode[] {
  return useMemo(() => rows.map((row) => readOnce(row, read)).filter((item) => item !== null), [read, rows]);
}

/** The same episodes, with their processing as it is now. */
export function useLiveEpisodes(items: readonly LibraryEpisode[]): LibraryEpisode[] {
  const processing = useMemo(
    () =>
      items.flatMap(({ episode, processingProgress: progress, processingStatus: status }) =>
        status ? [{ episodeId: episode.Id, progress, status }] : [],
      ),
    [items],
  );
  const states = useEpisodeProcessingStates(processing);
  return useMemo(
    () =>
      items.map((item) => {
        const { status, progress } = states.get(item.episode.Id) ?? {};
        if (!status || (status === item.processingStatus && progress === item.processingProgress)) return item;
        return { ...item, processingProgress: progress ?? null, processingStatus: status };
      }),
    [items, states],
  );
}
