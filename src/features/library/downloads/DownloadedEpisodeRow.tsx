import { memo, useMemo } from 'react';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { toLibraryEpisode } from '@/core/content/libraryEpisode';
import { LibraryEpisodeCard } from '@/features/cards/episodes/LibraryEpisodeCard';
import { useTranslation } from '@/locales/useTranslation';
import { getStoredCovers } from '@/media-services/offline/storedCovers';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import { useOfflinePlaybackProgress } from '@/media-services/offline/useOfflinePlaybackProgress';
import { SwipeableRow } from '@/ui/rows/SwipeableRow';
import { toStoredPlayback } from './storedPlayback';
import { useDownloadDeletion } from './useDownloadDeletion';

type DownloadedEpisodeRowProps = { entry: OfflineEpisode; onMore: (episodeId: string) => void };

/** A download in the list. Its covers and its progress are those of the phone. */
export const DownloadedEpisodeRow = memo(function DownloadedEpisodeRow({ entry, onMore }: DownloadedEpisodeRowProps) {
  const { t } = useTranslation();
  const { Id: id } = entry.episode;
  const state = useOfflineSelector(({ downloads }) => downloads.get(id)?.state) ?? entry.state;
  const progress = useOfflinePlaybackProgress(id);
  const deletion = useDownloadDeletion(id);
  const covers = useMemo(() => getStoredCovers(entry), [entry]);
  return (
    <SwipeableRow
      backgroundColor="transparent"
      itemId={id}
      testID={`download-${id}`}
      trailing={{
        confirm: deletion.confirm,
        icon: TrashIcon,
        label: t('downloads.delete'),
        onPress: deletion.run,
        removesRow: true,
        tone: 'danger',
      }}
    >
      <LibraryEpisodeCard
        completed={progress?.completed ?? false}
        download={{
          audio: entry.audio !== null,
          text: entry.textPath !== null || Object.keys(entry.translations).length > 0,
          state,
        }}
        href={{ pathname: '/downloads/[id]', params: { id } }}
        imageUrl={covers.episode ?? covers.podcast}
        item={toLibraryEpisode(entry.episode)}
        onLongPress={() => onMore(id)}
        playback={toStoredPlayback(progress)}
        podcastImageUrl={covers.podcast}
        transcribed={false}
      />
    </SwipeableRow>
  );
});
