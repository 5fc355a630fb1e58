import { useTranslation } from 'react-i18next';
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import PlusIcon from 'lucide-react-native/icons/plus';
import SendIcon from 'lucide-react-native/icons/send';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { apiClient } from '@/core/client/apiClient';
import { expectSuccess } from '@/core/client/expectSuccess';
import { queryClient } from '@/core/client/queryClient';
import { invalidateClipDeleted } from '@/core/client/queryKeys';
import type { Clip } from '@/core/client/records/clips';
import { clipPrimaryAction } from '@/features/cards/clips/clipPrimaryAction';
import { useClipRemoval } from '@/features/cards/clips/useClipRemoval';
import { useClipRetry } from '@/features/cards/clips/useClipRetry';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAttempt } from '@/ui/dialogs/useAttempt';
import { useToast } from '@/ui/toast/ToastProvider';
import type { EpisodeClipsState } from './useEpisodeClips';

type ClipActionsOptions = {
  episodeId: string;
  list: EpisodeClipsState;
  onAddToList: (clip: Clip) => void;
  onExport: (clip: Clip) => void;
};

/** What can be done with the clips of an episode, one by one and together. */
export function useClipActions({ episodeId, list: { clips, statuses }, onAddToList, onExport }: ClipActionsOptions) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const toast = useToast();
  const { openContent } = useContentNavigation();
  const { startClipReview } = usePlayerCommands();
  const { retry, retryingId } = useClipRetry();
  const removal = useClipRemoval(clips);
  const deleteClip = useClipDeletion(removal);
  const source = { sourceId: episodeId, sourceType: 'episode' } as const;

  const reviewAll = () =>
    void attempt(
      async () => {
        const { skippedCount } = await startClipReview({ ...source, autoplayNext: true });
        if (skippedCount > 0) toast(t('clipReview.skippedDescription', { count: skippedCount }));
      },
      { title: t('clips.notReady'), fallback: t('clipReview.noPlayable') },
    );

  const getStatus = (clip: Clip) => statuses.get(clip.id) ?? clip.status;
  const getActions = (clip: Clip): ActionSheetAction[][] => [
    [
      clipPrimaryAction({
        clip,
        onPlay: () =>
          void attempt(() => startClipReview({ ...source, autoplayNext: false, selectedClipId: clip.id }), {
            title: t('clips.notReady'),
          }),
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
      ? [{ icon: SendIcon, label: t('clipExport.action'), onPress: () => onExport(clip) }]
      : [],
    [{ icon: PlusIcon, label: t('lists.addItem'), onPress: () => onAddToList(clip) }],
    [{ destructive: true, icon: TrashIcon, label: t('clips.delete'), onPress: () => deleteClip(clip.id) }],
  ];
  return { getActions, removal, reviewAll };
}

function useClipDeletion({ animateRemoval }: ReturnType<typeof useClipRemoval>) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const confirm = useConfirmDialog();
  const deleteClip = async (id: number) => {
    const isSure = await confirm({
      title: t('clips.deleteTitle'),
      description: t('clips.deleteDescription'),
      confirmLabel: t('clips.delete'),
      destructive: true,
    });
    if (!isSure) return;
    expectSuccess((await apiClient.DELETE('/api/user/clips/{id}', { params: { path: { id } } })).data);
    await animateRemoval(id);
    await invalidateClipDeleted(queryClient);
  };
  return (id: number) => void attempt(() => deleteClip(id), { title: t('clips.deleteFailed') });
}
