import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import FileCheckIcon from 'lucide-react-native/icons/file-check';
import FileDownIcon from 'lucide-react-native/icons/file-down';
import ImportIcon from 'lucide-react-native/icons/import';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { fromDetail, isPrivateEpisode } from '@/core/content/libraryEpisode';
import { platformCapabilities } from '@/core/platformCapabilities';
import { useAuth } from '@/core/session/AuthProvider';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { usePodcastDestination } from '@/features/actions/usePodcastDestination';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { PlaybackItem } from '@/playback/playbackItem';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useAct } from '@/ui/tasks/useAct';
import type { PlayerEpisodeDetail } from '../content/usePlayerEpisodeDetail';

export type PlayerActionsOptions = {
  detail: PlayerEpisodeDetail;
  item: PlaybackItem;
  onLeavePlayer: () => void;
  /** Null while it isn't known which page to open. */
  onOpenEpisode: (() => void) | null;
};

/** A sheet stays with the episode it was opened for, also when the next one begins to play. */
export type OpenedEpisodeSheet = {
  kind: 'download' | 'lists';
  episode: EpisodeRecord;
  transcriptToken: string | null;
};

/** What the player offers for the episode that plays. A download offers only its page. */
export function usePlayerActions(
  { detail, item, onLeavePlayer, onOpenEpisode }: PlayerActionsOptions,
  openSheet: (sheet: OpenedEpisodeSheet) => void,
): ActionSheetAction[][] {
  const { t } = useTranslation();
  const episode = item.offline ? null : detail.episode;
  const { result } = detail;
  const isSignedIn = useAuth().user !== null;
  const mayKeep = isSignedIn && result !== null && result.isPreview !== true;
  const isStored = useOfflineSelector(({ getEpisode }) => episode !== null && getEpisode(episode.Id) !== null);
  const openPodcast = usePodcastDestination(episode);
  const share = useEpisodeSharing(episode);
  const star = useEpisodeStar(detail);

  const open = (kind: OpenedEpisodeSheet['kind']) => () => {
    if (episode) openSheet({ episode, kind, transcriptToken: result?.states.extra.transcriptToken ?? null });
  };

  const groups: (ActionSheetAction | false | null)[][] = [
    [
      onOpenEpisode && { icon: ArrowUpRightIcon, label: t('player.goToEpisode'), onPress: onOpenEpisode },
      openPodcast && {
        icon: PodcastIcon,
        label: t('player.goToPodcast'),
        onPress: () => {
          onLeavePlayer();
          openPodcast();
        },
      },
    ],
    [
      share && { icon: ShareIcon, label: t('common.share'), onPress: share },
      mayKeep &&
        platformCapabilities.offlineDownloads && {
          icon: isStored ? FileCheckIcon : FileDownIcon,
          label: t(isStored ? 'downloads.manage' : 'downloads.download'),
          onPress: open('download'),
        },
    ],
    [
      mayKeep && {
        disabled: star.isBusy,
        icon: StarIcon,
        label: t(result.starred ? 'episode.removeStar' : 'episode.star'),
        onPress: star.toggle,
      },
      mayKeep && { icon: ImportIcon, label: t('lists.addEpisode'), onPress: open('lists') },
    ],
  ];
  return groups.map((group) => group.filter((action) => action !== null && action !== false));
}

function useEpisodeSharing(episode: EpisodeRecord | null): (() => void) | null {
  const { t } = useTranslation();
  const { act } = useAct();
  const { share } = useEpisodeActions();
  if (!episode || isPrivateEpisode(episode)) return null;
  return () => act('share', (page) => share(episode, page), { title: t('episode.shareFailed') });
}

function useEpisodeStar({ result }: PlayerEpisodeDetail) {
  const { change } = useEpisodeActions();
  const { act, running } = useAct();
  const toggle = () => act('star', () => result && change(fromDetail(result), 'star'));
  return { isBusy: running.length > 0, toggle };
}
