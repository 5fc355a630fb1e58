import { useCallback } from 'react';
import type { RefusalError } from '@/core/client/refusal';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { useOfferNextStep } from '@/ui/dialogs/useOfferNextStep';

/** Refusals that the listener can only mend on the page of connections. */
const missing = ['not-connected', 'not-configured'] as const;
const broken = ['unauthorized', 'database-not-found', 'property-not-exists'] as const;
const connectionCodes = [...missing, ...broken];

type Options = { area: 'episodeExport' | 'clipExport'; openAfterClose: (href: AppHref) => void };

/** Offers the connections when a send was refused for their sake. Gives false for other refusals. */
export function useOfferConnections({ area, openAfterClose }: Options) {
  const { t } = useTranslation();
  const offer = useOfferNextStep();
  return useCallback(
    async ({ code: reason, result }: Partial<Pick<RefusalError, 'code' | 'result'>>): Promise<boolean> => {
      const code = connectionCodes.find((known) => known === reason);
      if (!code) return false;
      const property = code === 'property-not-exists' && typeof result === 'string' && result.trim() !== '' && result;
      const wantsToConnect = await offer({
        title: missing.some((known) => known === code) ? t('clipExport.connectionTitle') : t(`${area}.failedTitle`),
        description: property ? t(`${area}.propertyNotExists`, { property }) : t(`${area}.errors.${code}`),
        confirmLabel: t('clipExport.openConnections'),
      });
      if (wantsToConnect) openAfterClose('/connections');
      return true;
    },
    [area, offer, openAfterClose, t],
  );
}
