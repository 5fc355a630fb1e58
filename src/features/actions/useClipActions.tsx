import { useCallback, useState, type ReactNode } from 'react';
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import SendIcon from 'lucide-react-native/icons/send';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import type { Clip } from '@/core/client/records/clips';
import { useClipProcessingStatuses } from '@/core/processing/ClipProcessingProvider';
import { clipPrimaryAction } from '@/features/cards/clips/clipPrimaryAction';
import { useClipRemoval } from '@/features/cards/clips/useClipRemoval';
import { useClipRetry } from '@/features/cards/clips/useClipRetry';
import { ClipExportModal } from '@/features/export/ClipExportModal';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useItemMenu } from '@/ui/controls/useItemMenu';
import { useAct } from '@/ui/tasks/useAct';
import { useClipDeletion } from './useClipDeletion';
import { useStartClipReview } from './useClipReview';

type ClipActionsOptions = {
  /** The list as it is shown. */
  clips: readonly Clip[];
  /** Where the review of one clip begins. Keep the function the same between renders. */
  getSource: (clip: Clip) => Pick<ClipPlaybackRequest, 'sourceId' | 'sourceType'>;
  /** What this list alone offers, before the entry that deletes the clip. */
  getListActions: (clip: Clip) => ActionSheetAction[];
  /** On the button that confirms a deletion. */
  deleteLabel: string;
};

export type ClipActions = Pick<
  ReturnType<typeof useClipActions>,
  'confirmDelete' | 'deleteClip' | 'finishRemoval' | 'open' | 'play'
>;

/** What a listener can do with the clips of a list: from a row's swipes, and from its sheet of further actions. */
export function useClipActions({ clips, getSource, getListActions, deleteLabel }: ClipActionsOptions) {
  const { t } = useTranslation();
  const { act } = useAct();
  const { openContent } = useContentNavigation();
  const startReview = useStartClipReview();
  const { retry, retryingId } = useClipRetry();
  const { animateRemoval, finishRemoval, removingIds } = useClipRemoval(clips);
  const { confirmDelete, deleteClip } = useClipDeletion(deleteLabel);
  const statuses = useClipProcessingStatuses(clips);
  const [exported, setExported] = useState<Clip | null>(null);
  const getStatus = (clip: Clip) => statuses.get(clip.id) ?? clip.status;

  const play = useCallback(
    async (clip: Clip) => {
      await startReview({ ...getSource(clip), autoplayNext: false, selectedClipId: clip.id });
    },
    [getSource, startReview],
  );

  const { menu: actionSheet, open } = useItemMenu((clip: Clip): ActionSheetAction[][] => [
    [
      clipPrimaryAction({
        clip,
        onPlay: () => void play(clip),
        onRetry: () => void retry(clip.id),
        retrying: retryingId === clip.id,
        status: getStatus(clip),
        t,
      }),
      {
        icon: ArrowUpRightIcon,
        label: t('episode.openEpisode'),
        onPress: () => openContent(`/episodes/${clip.episodeSeq}`),
      },
    ],
    getStatus(clip) === 'done'
      ? [{ icon: SendIcon, label: t('clipExport.action'), onPress: () => setExported(clip) }]
      : [],
    getListActions(clip),
    [
      {
        destructive: true,
        icon: Trash2Icon,
        label: t('clips.delete'),
        onPress: () =>
          act(`delete ${clip.id}`, () => deleteClip(clip, animateRemoval), {
            ask: confirmDelete,
            title: t('clips.deleteFailed'),
          }),
      },
    ],
  ]);
  const menu: ReactNode = (
    <>
      {actionSheet}
      {exported && (
        <ClipExportModal
          clip={exported}
          episodeId={exported.episodeId}
          episodeTitle={exported.episodeTitle}
          mode="single"
          onClose={() => setExported(null)}
        />
      )}
    </>
  );
  return {
    animateRemoval,
    confirmDelete,
    deleteClip,
    exportClip: setExported,
    finishRemoval,
    menu,
    open,
    play,
    removingIds,
    retry,
    retryingId,
    statuses,
  };
}
