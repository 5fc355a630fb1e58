/*
 * Completes a Notion authorization from the code and state in a link, then moves on to the
 * connections page. A link without exactly one of each counts as failed at once. Otherwise a
 * loading notice stays until the authorization succeeds, or fails and offers a way back.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { completeWebAuthSessionIfNeeded } from '@/core/session/webAuthSession';
import { NotionIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { useOpenAboveTabs } from '@/navigation/useOpenAboveTabs';
import { AppButton } from '@/ui/Button';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ConnectionFrame } from './connections/ConnectionFrame';
import { buildNotionReturnUrl, completeNotionAuthorization } from './connections/notionAuthorization';

/** Finishes the connection of a Notion workspace whose return reached the app as a link, not in its own browser. */
export function NotionCallbackScreen() {
  const { t } = useTranslation();
  const openAboveTabs = useOpenAboveTabs();
  const { code, state } = usePageParams();
  // A parameter that comes twice arrives as a list.
  const link = typeof code === 'string' && typeof state === 'string' ? buildNotionReturnUrl(code, state) : null;
  // Holds the link that failed rather than a flag, so a different link shows the loading notice
  // again without a reset.
  const [failedLink, setFailedLink] = useState<string | null>(null);
  const openConnections = useEffectEvent(() => openAboveTabs('/connections'));

  useEffect(() => {
    // When the waiting web session takes the return, nothing more happens here: the code isn't
    // sent a second time from this screen.
    if (link === null || completeWebAuthSessionIfNeeded()) return;
    // Cleared on unmount or when the link changes, so a late answer neither navigates nor marks a
    // failure.
    let isCurrent = true;
    completeNotionAuthorization(link).then(
      () => isCurrent && openConnections(),
      () => isCurrent && setFailedLink(link),
    );
    return () => {
      isCurrent = false;
    };
  }, [link]);

  return (
    <ConnectionFrame icon={NotionIcon} testID="notion-callback" title={t('connections.notionCallbackTitle')}>
      {link === null || failedLink === link ? (
        <>
          <QueryFeedback error message={t('connections.notionFailed')} />
          <AppButton label={t('common.back')} onPress={() => openAboveTabs('/connections')} />
        </>
      ) : (
        <QueryFeedback loading />
      )}
    </ConnectionFrame>
  );
}
