import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { useToast } from '@/ui/toast/ToastProvider';

/** Keeps a sentence of the transcript as a clip, and opens it. */
export function useCreateClip(episodeId: string, daiStatus: DAIStatus) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const confirm = useConfirmDialog();
  const toast = useToast();
  const { openContent } = useContentNavigation();

  const create = async (seconds: number) => {
    if (daiStatus === 'detecting') {
      toast(t('clips.alignmentInProgressDescription'));
      return;
    }
    const isSure =
      daiStatus !== 'unavailable' ||
      (await confirm({
        title: t('clips.alignmentUnavailableTitle'),
        description: t('clips.alignmentUnavailableDescription'),
        confirmLabel: t('clips.createAnyway'),
      }));
    if (!isSure) return;
    const body = { episodeId, point: Math.max(0, Math.floor(seconds)) };
    const { data } = await apiClient.POST('/api/user/clips', { body });
    const lists = [queryKeys.clipsByEpisode, queryKeys.clips];
    // The clip is there, whatever becomes of these reads.
    await Promise.allSettled(lists.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
    openContent({ pathname: '/clips/[id]', params: { id: data.clipId } });
  };
  return ({ originalSeconds }: { originalSeconds: number }) =>
    void attempt(() => create(originalSeconds), { title: t('clips.createFailed') });
}
