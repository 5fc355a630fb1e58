import { useCallback } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from './ConfirmDialogProvider';

/** Asks whether unsaved changes may be lost. */
export function useConfirmDiscard(description?: string): () => Promise<boolean> {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useCallback(
    () =>
      confirm({
        title: t('common.discardChangesTitle'),
        description: description ?? t('common.discardChangesDescription'),
        confirmLabel: t('common.discard'),
        destructive: true,
        followsBack: true,
      }),
    [confirm, description, t],
  );
}
