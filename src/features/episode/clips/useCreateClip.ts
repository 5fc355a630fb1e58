import { useMemo } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { getHeldRows } from '@/core/client/heldReplies';
import { createMaker } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import type { Clip } from '@/core/client/records/clips';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';

/** Keeps a sentence of the transcript as a clip, and opens it. */
export function useCreateClip(episodeId: string, daiStatus: DAIStatus) {
  const { t } = useTranslation();
  const { act } = useAct<number>();
  const confirm = useConfirmDialog();
  const toast = useToast();
  const { openContent } = useContentNavigation();
  const makeClip = useMemo(() => createClipMaker(episodeId), [episodeId]);

  const confirmInaccurate = () =>
    confirm({
      title: t('clips.alignmentUnavailableTitle'),
      description: t('clips.alignmentUnavailableDescription'),
      confirmLabel: t('clips.createAnyway'),
    });
  return ({ originalSeconds }: { originalSeconds: number }) => {
    if (daiStatus === 'detecting') {
      toast(t('clips.alignmentInProgressDescription'));
      return;
    }
    const point = Math.max(0, Math.floor(originalSeconds));
    act(
      point,
      async (page) => {
        toast(t('clips.capture.saving'));
        const id = await makeClip(point);
        await readAgain(queryClient, queryKeys.clipsByEpisode, queryKeys.clips);
        if (page.isOver()) toast(t('clips.capture.saved'));
        else openContent({ pathname: '/clips/[id]', params: { id } });
      },
      { ask: daiStatus === 'unavailable' ? confirmInaccurate : undefined, title: t('clips.createFailed') },
    );
  };
}

/** Makes a clip at a second of the transcript, and gives its id. */
const createClipMaker = (episodeId: string) =>
  createMaker({
    send: async (point: number) =>
      (await apiClient.POST('/api/user/clips', { body: { episodeId, point } })).data.clipId,
    getHeld: () => getHeldRows('/api/user/clips/by-episode'),
    read: async () => (await apiClient.GET('/api/user/clips/by-episode', { params: { query: { episodeId } } })).data,
    getId: ({ id }: Clip) => id,
    isOf: (clip, point) => clip.point === point,
    toMade: ({ id }) => id,
  });
