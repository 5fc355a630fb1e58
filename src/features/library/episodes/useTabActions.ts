import { useCallback, useMemo } from 'react';
import BookOpenIcon from 'lucide-react-native/icons/book-open';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import RotateCcwIcon from 'lucide-react-native/icons/rotate-ccw';
import StarOffIcon from 'lucide-react-native/icons/star-off';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { queryClient } from '@/core/client/queryClient';
import { invalidateEpisodeStatus } from '@/core/client/queryKeys';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { changeEpisodeMark, type EpisodeMark } from '@/features/actions/episodeMarks';
import type { EpisodeMenuOptions } from '@/features/actions/useEpisodeMenu';
import { deleteUploadedEpisode } from '@/features/actions/deleteUploadedEpisode';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { useAct } from '@/ui/tasks/useAct';
import type { EpisodeLibraryTab } from './episodeTabs';

/** What each tab lets change; the history is only looked at. */
export function getTabMarks(tab: EpisodeLibraryTab): Pick<EpisodeMenuOptions, 'marks' | 'canAddToList'> {
  if (tab === 'PlayHistory') return { canAddToList: false, marks: [] };
  if (tab === 'Uploaded') return { canAddToList: true, marks: [] };
  return { canAddToList: true, marks: tab === 'Hidden' ? ['complete', 'read'] : ['star', 'complete', 'read'] };
}

/**
 * How an episode is removed from each tab: by swiping its row to the left, and by the last entry of its menu. `drop` is
 * that of the pages that are shown.
 */
export function useTabActions(tab: EpisodeLibraryTab, drop: (id: string) => void) {
  const { t } = useTranslation();
  const { act } = useAct();
  const { confirmDeletion, confirmHiding, confirmRestoring } = useQuestions();

  const leave = useCallback(
    async (item: LibraryEpisode, mark: EpisodeMark) => {
      await changeEpisodeMark(mark, item);
      drop(item.episode.Id);
      await invalidateEpisodeStatus(queryClient);
    },
    [drop],
  );

  const getTrailing = useCallback(
    (item: LibraryEpisode): SwipeRowAction | null => {
      const leaving = { removesRow: true, tone: 'neutral' } as const;
      switch (tab) {
        case 'Uploaded':
          return {
            confirm: confirmDeletion,
            icon: Trash2Icon,
            label: t('common.remove'),
            onPress: () => deleteUpload(item),
            removesRow: true,
            tone: 'danger',
          };
        case 'Inbox': {
          // Whatever the row says: listening elsewhere may have completed the episode since it was read.
          const complete = () => leave({ ...item, completed: false }, 'complete');
          return { ...leaving, icon: CircleCheckIcon, label: t('episode.markCompleted'), onPress: complete };
        }
        case 'Hidden': {
          const restore = () => leave(item, 'restore');
          return { ...leaving, icon: RotateCcwIcon, label: t('library.actions.restore'), onPress: restore };
        }
        case 'Starred': {
          const unstar = () => leave(item, 'star');
          return { ...leaving, icon: StarOffIcon, label: t('library.actions.unstar'), onPress: unstar };
        }
        case 'Read': {
          const markUnread = () => leave(item, 'read');
          return { ...leaving, icon: BookOpenIcon, label: t('library.actions.markUnread'), onPress: markUnread };
        }
        default:
          return null;
      }
    },
    [confirmDeletion, leave, t, tab],
  );

  const getLastActions = (item: LibraryEpisode): ActionSheetAction[] => {
    const afterYes = (ask: () => Promise<boolean>, task: () => Promise<void>) => () =>
      act(item.episode.Id, task, { ask });
    switch (tab) {
      case 'Inbox':
      case 'PlayHistory':
        return [];
      case 'Uploaded': {
        const remove = afterYes(confirmDeletion, () => deleteUpload(item));
        return [{ destructive: true, icon: Trash2Icon, label: t('common.remove'), onPress: remove }];
      }
      case 'Hidden': {
        const restore = afterYes(confirmRestoring, () => leave(item, 'restore'));
        return [{ icon: RotateCcwIcon, label: t('library.actions.restore'), onPress: restore }];
      }
      default: {
        const hide = afterYes(confirmHiding, () => leave(item, 'hide'));
        const label = t('library.actions.removeFromLibrary');
        return [{ destructive: true, icon: Trash2Icon, label, onPress: hide }];
      }
    }
  };
  return { getLastActions, getTrailing };
}

function useQuestions() {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useMemo(
    () => ({
      confirmDeletion: () =>
        confirm({
          title: t('library.deleteUploadTitle'),
          description: t('library.deleteUploadDescription'),
          confirmLabel: t('common.remove'),
          destructive: true,
        }),
      confirmHiding: () =>
        confirm({
          title: t('library.updateEpisodeTitle'),
          description: t('library.removeDescription'),
          confirmLabel: t('library.actions.hide'),
          destructive: true,
        }),
      confirmRestoring: () =>
        confirm({
          title: t('library.updateEpisodeTitle'),
          description: t('library.restoreDescription'),
          confirmLabel: t('library.actions.restore'),
        }),
    }),
    [confirm, t],
  );
}

const deleteUpload = ({ episode }: LibraryEpisode) => deleteUploadedEpisode(episode.Id);
