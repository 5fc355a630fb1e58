import { useCallback } from 'react';
import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import { noteFailure } from '@/core/noteFailure';
import { ScopeEndedError } from '@/core/scope';
import { useTranslation } from '@/locales/useTranslation';
import { ClipReviewStartError, ClipUnavailableError } from '@/playback/clipReview/clipPlayback';
import type { ClipReviewRequest } from '@/playback/clipReview/clipReviewControl';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useToast } from '@/ui/toast/ToastProvider';

/** Starts a review. Tells the listener why it could not start, and never rejects. Gives how many clips were left out. */
export function useStartClipReview(): (request: ClipReviewRequest) => Promise<number> {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { startClipReview } = usePlayerCommands();
  return useCallback(
    async (request) => {
      try {
        return (await startClipReview(request)).skippedCount;
      } catch (error) {
        const reason = getReason(error);
        if (reason) {
          noteFailure('clip review: start', error);
          alert({ title: t('clips.notReady'), description: t(`clipReview.errors.${reason}`) });
        }
        return 0;
      }
    },
    [alert, startClipReview, t],
  );
}

/** Null if nothing failed: the listener has chosen something else meanwhile. The errors' own messages are English. */
function getReason(error: unknown) {
  if (error instanceof ScopeEndedError) return null;
  if (error instanceof ClipReviewStartError) return 'noneReady';
  return error instanceof ClipUnavailableError ? 'playFailed' : 'startFailed';
}

/** Plays all clips of an episode or a list, one after the other. */
export function useClipReview({ sourceId, sourceType }: Pick<ClipPlaybackRequest, 'sourceId' | 'sourceType'>) {
  const { t } = useTranslation();
  const toast = useToast();
  const { clipReviewBusy } = usePlayerCommands();
  const start = useStartClipReview();
  const startAll = async () => {
    const count = await start({ autoplayNext: true, sourceId, sourceType });
    if (count > 0) toast(t('clipReview.skippedDescription', { count }));
  };
  return { isStarting: clipReviewBusy, reviewAll: () => void startAll() };
}
