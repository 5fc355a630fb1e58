import { useRef, useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { Highlight } from '@/core/client/paths/episodes';
import { refusedAs, RefusalError } from '@/core/client/refusal';
import { openWebAddress } from '@/core/links/openWebAddress';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAttempt } from '@/ui/tasks/useAttempt';

type BusyAction = 'copyImage' | 'shareImage' | 'shareLink' | 'readwise';

type QuoteSharingOptions = {
  highlight: Highlight;
  signedIn: boolean;
  /** The listener wants to connect Readwise first. */
  onConnect: () => void;
};

/** What can be done with a quote, one thing at a time. */
export function useQuoteSharing({ highlight, signedIn, onConnect }: QuoteSharingOptions) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const confirm = useConfirmDialog();
  const [busyAction, setBusyAction] = useState<BusyAction | null>(null);
  const isRecorded = useRef(false);

  const run = (action: BusyAction, work: () => Promise<void>) => {
    const failure =
      action === 'readwise'
        ? { title: t('quoteShare.readwiseFailedTitle'), fallback: t('quoteShare.readwiseFailed') }
        : { title: t('shareCard.failedTitle'), fallback: t('shareCard.failed') };
    setBusyAction(action);
    void attempt(work, failure).then(() => setBusyAction(null));
  };

  /** Keeps the quote among the listener's highlights, once for each time that the sheet is opened. */
  const record = () => {
    if (!signedIn || isRecorded.current) return;
    isRecorded.current = true;
    apiClient
      .POST('/api/user/highlights', { body: { highlight } })
      .catch((error: unknown) => noteFailure('record a highlight', error));
  };

  const sendToReadwise = async () => {
    const address = await sendHighlight(highlight);
    if (address === null) {
      const wantsToConnect = await confirm({
        title: t('clipExport.connectionTitle'),
        description: t('quoteShare.readwiseNotConnected'),
        confirmLabel: t('clipExport.openConnections'),
      });
      if (wantsToConnect) onConnect();
      return;
    }
    isRecorded.current = true;
    // The button is done; the listener may look at the result at leisure.
    void confirm({
      title: t('quoteShare.readwiseSentTitle'),
      description: t('quoteShare.readwiseSentDescription'),
      confirmLabel: t('clipExport.openResult'),
      cancelLabel: t('common.done'),
    }).then((opens) => (opens ? attempt(() => openWebAddress(address)) : undefined));
  };

  return { busyAction, record, run, sendToReadwise };
}

/** The address of the quote there. Null: no Readwise account is connected. */
async function sendHighlight(highlight: Highlight): Promise<string | null> {
  try {
    return (await apiClient.POST('/api/user/send/readwise/highlight', { body: { highlight } })).data;
  } catch (error) {
    if (error instanceof RefusalError && error.code === 'not-connected') return null;
    return refusedAs(i18n.t('quoteShare.readwiseFailed'))(error);
  }
}
