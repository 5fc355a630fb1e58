import { useTranslation } from 'react-i18next';
import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useAttempt } from '@/ui/dialogs/useAttempt';
import { useToast } from '@/ui/toast/ToastProvider';

/** Plays all clips of an episode or a list, one after the other. */
export function useClipReview({ sourceId, sourceType }: Pick<ClipPlaybackRequest, 'sourceId' | 'sourceType'>) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const toast = useToast();
  const { clipReviewBusy, startClipReview } = usePlayerCommands();
  const start = async () => {
    const { skippedCount } = await startClipReview({ autoplayNext: true, sourceId, sourceType });
    if (skippedCount > 0) toast(t('clipReview.skippedDescription', { count: skippedCount }));
  };
  return {
    isStarting: clipReviewBusy,
    reviewAll: () => void attempt(start, { fallback: t('clipReview.noPlayable'), title: t('clips.notReady') }),
  };
}
