/*
 * Sends a retry for a failed clip, then marks it as waiting in the replies already held, confirms
 * with a toast and reads the clip queries again. The order matters: nothing held changes before
 * the service has accepted, and a rejection skips straight to the alert.
 */
import { useCallback, useState } from 'react';
import { useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import type { Clip } from '@/core/client/records/clips';
import { explainedAs } from '@/core/client/refusal';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { useToast } from '@/ui/toast/ToastProvider';

const { clips, clipsByEpisode, clipDetail, listClipsInf } = queryKeys;

/** Generates a failed clip again and says how it went. `retryingId` is the clip whose retry runs. */
export function useClipRetry() {
  const { t } = useTranslation();
  const toast = useToast();
  const alert = useAlertDialog();
  const queryClient = useQueryClient();
  // Holds one id, so a second retry takes the place of the first while both requests run.
  const [retryingId, setRetryingId] = useState<number | null>(null);

  const retry = useCallback(
    async (id: number): Promise<void> => {
      setRetryingId(id);
      try {
        await sendRetry(id).catch(explainedAs(t('clips.retryClipFailed')));
        // Copies the matching clip and returns any other as it is, so one function serves both the
        // single reply and the list.
        const showWaiting = (clip: Clip): Clip => (clip.id === id ? { ...clip, status: 'waiting' } : clip);
        changeHeld('/api/user/clips/{id}', showWaiting);
        changeHeld('/api/user/clips/by-episode', (held) => held.map(showWaiting));
        toast(t('clips.retryClipQueued'));
        await readAgain(queryClient, clips, clipsByEpisode, clipDetail, listClipsInf);
      } catch (error) {
        alert({ title: t('clips.retryClipFailed'), description: getUserFacingMessage(error, t('common.loadError')) });
      } finally {
        // Another clip's retry may have started meanwhile.
        setRetryingId((current) => (current === id ? null : current));
      }
    },
    [alert, queryClient, t, toast],
  );

  return { retry, retryingId };
}

/**
 * The second function reads the clip back and takes any status but `failed` as a sign that the
 * retry got through.
 */
async function sendRetry(id: number): Promise<void> {
  const clip = { params: { path: { id } } };
  await sendChange(
    () => apiClient.POST('/api/user/clips/{id}/retry', clip),
    async () => (await apiClient.GET('/api/user/clips/{id}', clip)).data?.status !== 'failed',
  );
}
