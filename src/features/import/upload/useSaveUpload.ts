import { ApiError } from '@/core/client/apiError';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import { restartLibraryList } from '@/features/library/librarySession';
import { useProcessingPushPrompt } from '@/features/push/useProcessingPushPrompt';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import type { AudioUpload, UploadDetails } from './audioUpload';

/** Asks, then makes an episode of the uploaded file. */
export function useSaveUpload(upload: AudioUpload, onSaved: () => void) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const alert = useAlertDialog();
  const offerPush = useProcessingPushPrompt();

  return async (details: UploadDetails): Promise<void> => {
    const asked = upload.getState();
    if (asked.step !== 'uploaded' || asked.isSaving) return;
    const isConfirmed = await confirm({
      title: t('upload.confirmTitle'),
      description: t('upload.confirmDescription', { duration: formatPlaybackTime(asked.stored.duration) }),
      confirmLabel: t('upload.process'),
    });
    if (!isConfirmed || upload.getState() !== asked) return;
    try {
      if (!(await upload.finalize(details))) return;
    } catch (error) {
      const fallback = t('upload.saveFailed');
      const reason = error instanceof ApiError ? error.message : getUserFacingMessage(error, fallback);
      alert({ title: t('upload.failedTitle'), description: reason || fallback });
      return;
    }
    onSaved();
    restartLibraryList('uploads', { search: '' });
    for (const queryKey of [queryKeys.episodesInf, queryKeys.uploadAudios])
      void queryClient.invalidateQueries({ queryKey });
    await offerPush();
  };
}
