import { useRef, useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { Highlight } from '@/core/client/paths/episodes';
import { openWebAddress } from '@/core/links/openWebAddress';
import { noteFailure } from '@/core/noteFailure';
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
    const { data } = await apiClient.POST('/api/user/send/readwise/highlight', { body: { highlight } });
    const address = data?.success ? data.result : null;
    if (!address) {
      if (data?.errorCode !== 'not-connected') throw new Error(t('quoteShare.readwiseFailed'));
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
