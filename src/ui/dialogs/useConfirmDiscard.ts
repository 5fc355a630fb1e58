import { useCallback } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from './ConfirmDialogProvider';

/** Nobody reads a question so quickly. A second press of Back, meant for the page, has answered it. */
const HASTY_MS = 300;

/** Asks whether unsaved changes may be lost. */
export function useConfirmDiscard(description?: string): () => Promise<boolean> {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useCallback(async () => {
    const ask = () =>
      confirm({
        title: t('common.discardChangesTitle'),
        description: description ?? t('common.discardChangesDescription'),
        confirmLabel: t('common.discard'),
        destructive: true,
      });
    const askedAt = performance.now();
    if (await ask()) return true;
    return performance.now() - askedAt < HASTY_MS && ask();
  }, [confirm, description, t]);
}
