import { useState } from 'react';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { useEpisodeActions, type EpisodeMark } from '@/features/actions/useEpisodeActions';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import { useAttempt } from '@/ui/tasks/useAttempt';

const NONE: readonly EpisodeMark[] = [];

/** Changes the listener's marks on the episode. `busy` holds those that are on their way until the page shows them. */
export function useEpisodeMarks(item: LibraryEpisode) {
  const attempt = useAttempt();
  const { change } = useEpisodeActions();
  const [busy, setBusy] = useState(NONE);
  const { toggle } = useLatestCallbacks({
    toggle: (mark: EpisodeMark) => {
      if (busy.includes(mark)) return;
      setBusy([...busy, mark]);
      void attempt(() => change(item, mark)).then(() => setBusy((marks) => marks.filter((other) => other !== mark)));
    },
  });
  return { busy, toggle };
}
