import { useRouter } from 'expo-router';
import BookOpenIcon from 'lucide-react-native/icons/book-open';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import CompassIcon from 'lucide-react-native/icons/compass';
import FileCheckIcon from 'lucide-react-native/icons/file-check';
import FileDownIcon from 'lucide-react-native/icons/file-down';
import ImportIcon from 'lucide-react-native/icons/import';
import LanguagesIcon from 'lucide-react-native/icons/languages';
import ListEndIcon from 'lucide-react-native/icons/list-end';
import ListStartIcon from 'lucide-react-native/icons/list-start';
import MessageCircleIcon from 'lucide-react-native/icons/message-circle';
import SendIcon from 'lucide-react-native/icons/send';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { isPrivateEpisode, isUploadedEpisode, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { openWebAddress } from '@/core/links/openWebAddress';
import { buildEpisodeShareUrl } from '@/core/links/shareLinks';
import { readWebAddress } from '@/core/links/webAddress';
import { platformCapabilities } from '@/core/platformCapabilities';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { deleteUploadedEpisode } from '@/features/actions/deleteUploadedEpisode';
import type { EpisodeMark } from '@/features/actions/episodeMarks';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import type { AppIcon } from '@/ui/icon';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import type { EpisodeSheet } from '../episodeSheet';
import type { EpisodeActionGroups } from '../view/episodeViewProps';
import { formatTranslationActionDetail } from './translationActionDetail';
import type { useEpisodeMarks } from './useEpisodeMarks';

type EpisodePageMenuOptions = {
  item: LibraryEpisode;
  /** "Original" or the language that is read. */
  language: string;
  marks: ReturnType<typeof useEpisodeMarks>;
  openSheet: (sheet: EpisodeSheet) => void;
};

/** Everything that can be done with the episode of the page. Who is not signed in may read, share and look it up. */
export function useEpisodePageMenu({ item, language, marks, openSheet }: EpisodePageMenuOptions): EpisodeActionGroups {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const signedIn = useAuth().user !== null;
  const { translationOnly } = useSettings();
  const { queueBusy } = usePlayerCommands();
  const { enqueue, share } = useEpisodeActions();
  const deletion = useUploadDeletion(item.episode.Id);
  const { completed, episode, read, starred } = item;
  const isStored = useOfflineSelector(({ getEpisode }) => getEpisode(episode.Id) !== null);

  const translate = episode.Transcribed === true && {
    active: language !== 'Original',
    detail: formatTranslationActionDetail(language, translationOnly, t),
    icon: LanguagesIcon,
    label: t('translation.action'),
    onPress: () => openSheet({ kind: 'language' }),
  };
  const passOn = [
    !isPrivateEpisode(episode) && {
      icon: ShareIcon,
      label: t('common.share'),
      onPress: () => act('share', (page) => share(episode, page), { title: t('episode.shareFailed') }),
    },
    readWebAddress(episode.Url) !== null && {
      icon: CompassIcon,
      label: t('podcast.originalLink'),
      onPress: () => act('original', () => openWebAddress(episode.Url)),
    },
  ];
  if (!signedIn) return withoutGaps([[translate], passOn]);

  const toQueue = (action: 'playNext' | 'addToEnd', icon: AppIcon) => ({
    disabled: queueBusy || running.includes('queue') || !episode.Link,
    icon,
    label: t(`queue.${action}`),
    onPress: () => act('queue', () => enqueue(item, action)),
  });
  const toMark = (mark: EpisodeMark, icon: AppIcon, label: string) => ({
    disabled: marks.busy.includes(mark),
    icon,
    label,
    onPress: () => marks.toggle(mark),
  });
  const toSheet = (sheet: EpisodeSheet, icon: AppIcon, label: string) => ({
    icon,
    label,
    onPress: () => openSheet(sheet),
  });
  const link = buildEpisodeShareUrl(runtimeConfig.apiUrl, episode.Seq);
  return withoutGaps([
    [toSheet({ kind: 'export' }, SendIcon, t('episodeExport.title')), translate],
    [toQueue('playNext', ListStartIcon), toQueue('addToEnd', ListEndIcon)],
    [
      read && toMark('read', BookOpenIcon, t('library.actions.markUnread')),
      toMark('complete', CircleCheckIcon, t(completed ? 'episode.markIncomplete' : 'episode.markCompleted')),
    ],
    [
      toMark('star', StarIcon, t(starred ? 'episode.removeStar' : 'episode.star')),
      toSheet({ kind: 'lists', itemId: episode.Id, type: 'Episodes' }, ImportIcon, t('lists.addEpisode')),
    ],
    passOn,
    [
      platformCapabilities.offlineDownloads &&
        (isStored
          ? toSheet({ kind: 'download' }, FileCheckIcon, t('downloads.manage'))
          : toSheet({ kind: 'download' }, FileDownIcon, t('downloads.download'))),
    ],
    [
      isUploadedEpisode(episode) && {
        destructive: true,
        disabled: deletion.isBusy,
        icon: TrashIcon,
        label: t('common.delete'),
        onPress: deletion.start,
      },
    ],
    [toSheet({ kind: 'feedback', request: { kind: 'episode', url: link } }, MessageCircleIcon, t('feedback.title'))],
  ]);
}

const withoutGaps = (groups: (ActionSheetAction | false)[][]): EpisodeActionGroups =>
  groups.map((group) => group.filter((action) => action !== false));

/** Deletes an episode that the listener has uploaded, and leads back to the uploads. */
function useUploadDeletion(episodeId: string) {
  const { t } = useTranslation();
  const router = useRouter();
  const confirm = useConfirmDialog();
  const { act, running } = useAct();
  const ask = () =>
    confirm({
      title: t('library.deleteUploadTitle'),
      description: t('library.deleteUploadDescription'),
      confirmLabel: t('common.delete'),
      destructive: true,
    });
  const remove = async (page: PressedPage) => {
    await deleteUploadedEpisode(episodeId);
    if (!page.isOver()) router.dismissTo('/upload');
  };
  return { isBusy: running.length > 0, start: () => act('delete', remove, { ask }) };
}
