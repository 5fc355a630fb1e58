import { useCallback } from 'react';
import type { RefusalError } from '@/core/client/refusal';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import type { PressedPage } from '@/ui/tasks/useAct';

/** Refusals that the listener can only mend on the page of connections. */
const missing = ['not-connected', 'not-configured'] as const;
const broken = ['unauthorized', 'database-not-found', 'property-not-exists'] as const;
const connectionCodes = [...missing, ...broken];

type Options = { area: 'episodeExport' | 'clipExport'; openAfterClose: (href: AppHref) => void };

/**
 * Asks whether to open the connections when a send was refused for their sake. Who has left the page of the send is only
 * told, wherever they are. Gives false for other refusals.
 */
export function useOfferConnections({ area, openAfterClose }: Options) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  return useCallback(
    async (
      { code: reason, result }: Partial<Pick<RefusalError, 'code' | 'result'>>,
      page: PressedPage,
    ): Promise<boolean> => {
      const code = connectionCodes.find((known) => known === reason);
      if (!code) return false;
      const property = code === 'property-not-exists' && typeof result === 'string' && result.trim() !== '' && result;
      const refusal = {
        title: missing.some((known) => known === code) ? t('clipExport.connectionTitle') : t(`${area}.failedTitle`),
        description: property ? t(`${area}.propertyNotExists`, { property }) : t(`${area}.errors.${code}`),
      };
      if (page.isOver()) alert(refusal);
      else if (await confirm({ ...refusal, confirmLabel: t('clipExport.openConnections') }))
        openAfterClose('/connections');
      return true;
    },
    [alert, area, confirm, openAfterClose, t],
  );
}
