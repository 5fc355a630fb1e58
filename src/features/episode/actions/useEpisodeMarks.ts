import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import type { EpisodeMark } from '@/features/actions/episodeMarks';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useAct } from '@/ui/tasks/useAct';

/** Changes the listener's marks on the episode. `busy` holds those that are on their way until the page shows them. */
export function useEpisodeMarks(item: LibraryEpisode) {
  const { act, running } = useAct<EpisodeMark>();
  const { change } = useEpisodeActions();
  const { toggle } = useSameFunctions({ toggle: (mark: EpisodeMark) => act(mark, () => change(item, mark)) });
  return { busy: running, toggle };
}
