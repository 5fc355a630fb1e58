import { useCallback } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

/**
 * Asks whether so many episodes may leave the end of a full queue. For whoever adds to it: add with "reject"; on an
 * overflow ask, and after a yes add the same again with "dropTail".
 */
export function useConfirmQueueOverflow(): (count: number) => Promise<boolean> {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useCallback(
    (count) =>
      confirm({
        title: t('queue.fullTitle'),
        description: t('queue.fullDescription', { count }),
        confirmLabel: t('queue.dropTail'),
        destructive: true,
      }),
    [confirm, t],
  );
}
