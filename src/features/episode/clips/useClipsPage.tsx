import PlusIcon from 'lucide-react-native/icons/plus';
import type { Clip } from '@/core/client/records/clips';
import { useClipActions } from '@/features/actions/useClipActions';
import { useTranslation } from '@/locales/useTranslation';
import type { EpisodeSheet } from '../episodeSheet';
import { EpisodeClipsContent } from './EpisodeClipsContent';
import { useEpisodeClips } from './useEpisodeClips';

const getEpisodeOfClip = ({ episodeId }: Clip) => ({ sourceId: episodeId, sourceType: 'episode' as const });

/** The page of the listener's clips of an episode, and the menu of one of them. */
export function useClipsPage(episodeId: string, openSheet: (sheet: EpisodeSheet) => void) {
  const { t } = useTranslation();
  const list = useEpisodeClips(episodeId);
  const actions = useClipActions({
    clips: list.clips,
    deleteLabel: t('clips.delete'),
    getListActions: ({ id }) => [
      {
        icon: PlusIcon,
        label: t('lists.addItem'),
        onPress: () => openSheet({ kind: 'lists', itemId: id, type: 'Clips' }),
      },
    ],
    getSource: getEpisodeOfClip,
  });
  return {
    content: (
      <EpisodeClipsContent
        actions={actions}
        episodeId={episodeId}
        list={list}
        onExportAll={() => openSheet({ kind: 'allClipsExport' })}
      />
    ),
    count: list.clips.length,
    menu: actions.menu,
    readyClips: list.readyClips,
  };
}
