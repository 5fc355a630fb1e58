import { memo } from 'react';
import ListPlusIcon from 'lucide-react-native/icons/list-plus';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import type { EpisodeCardProps } from '@/features/cards/episodes/EpisodeCard';
import { LibraryEpisodeCard } from '@/features/cards/episodes/LibraryEpisodeCard';
import { useTranslation } from '@/locales/useTranslation';
import { SwipeableRow, type SwipeRowAction } from '@/ui/rows/SwipeableRow';

type EpisodeRowProps = {
  item: LibraryEpisode;
  onMore: (item: LibraryEpisode) => void;
  /** Drawn to the right, the row puts the episode next into the queue. Left out where nothing can be queued. */
  onPlayNext?: (item: LibraryEpisode) => Promise<void>;
  /** What drawing the row to the left does. Keep the function the same between renders. */
  getTrailing?: (item: LibraryEpisode) => SwipeRowAction | null;
  /** Of the card. Keep the object the same between renders. */
  look?: Partial<EpisodeCardProps>;
};

/** The row of a list of episodes: the library's, a list's and a podcast's. */
export const EpisodeRow = memo(function EpisodeRow({ item, onMore, onPlayNext, getTrailing, look }: EpisodeRowProps) {
  const { t } = useTranslation();
  const { episode } = item;
  return (
    <SwipeableRow
      backgroundColor="transparent"
      itemId={episode.Id}
      leading={
        onPlayNext && episode.Link
          ? { icon: ListPlusIcon, label: t('queue.playNext'), onPress: () => onPlayNext(item), tone: 'neutral' }
          : null
      }
      testID={`episode-${episode.Seq}`}
      trailing={getTrailing?.(item)}
    >
      <LibraryEpisodeCard {...look} item={item} onLongPress={() => onMore(item)} />
    </SwipeableRow>
  );
});
