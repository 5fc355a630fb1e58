import { ApiError } from '@/core/client/apiError';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import { restartLibraryList } from '@/features/library/librarySession';
import { useProcessingPushPrompt } from '@/features/push/useProcessingPushPrompt';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { useAct } from '@/ui/tasks/useAct';
import type { AudioUpload, UploadDetails } from './audioUpload';

/** Asks, then makes an episode of the uploaded file. */
export function useSaveUpload(upload: AudioUpload, onSaved: () => void) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const alert = useAlertDialog();
  const { act } = useAct();
  const offerPush = useProcessingPushPrompt();

  return (details: UploadDetails): void => {
    const asked = upload.getState();
    if (asked.step !== 'uploaded') return;
    const ask = async () => {
      const isConfirmed = await confirm({
        title: t('upload.confirmTitle'),
        description: t('upload.confirmDescription', { duration: formatPlaybackTime(asked.stored.duration) }),
        confirmLabel: t('upload.process'),
      });
      return isConfirmed && upload.getState() === asked;
    };
    const save = async () => {
      if (!(await upload.finalize(details))) return;
      onSaved();
      restartLibraryList('uploads', { search: '' });
      for (const queryKey of [queryKeys.episodesInf, queryKeys.uploadAudios])
        void queryClient.invalidateQueries({ queryKey });
      void offerPush();
    };
    const tell = (error: unknown) => {
      const fallback = t('upload.saveFailed');
      const reason = error instanceof ApiError ? error.message : getUserFacingMessage(error, fallback);
      alert({ title: t('upload.failedTitle'), description: reason || fallback });
    };
    act('save', save, { ask, tell });
  };
}
