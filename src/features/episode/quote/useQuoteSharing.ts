/*
 * Runs the tasks of the share sheet and sends the quote to the service. Recording happens in the
 * background and tells the listener nothing, while sending to Readwise waits for an answer and
 * then offers a next step: connecting an account or opening the result. Both share one flag, so a
 * quote that was sent or recorded is not recorded again.
 */
import { useRef } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { Highlight } from '@/core/client/paths/episodes';
import { refusedAs, RefusalError } from '@/core/client/refusal';
import { openWebAddress } from '@/core/links/openWebAddress';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useOfferNextStep } from '@/ui/dialogs/useOfferNextStep';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';

type QuoteAction = 'copyImage' | 'shareImage' | 'shareLink' | 'readwise' | 'openResult';

type QuoteSharingOptions = {
  highlight: Highlight;
  signedIn: boolean;
  /** The listener wants to connect Readwise first. */
  onConnect: () => void;
};

/** What can be done with a quote. */
export function useQuoteSharing({ highlight, signedIn, onConnect }: QuoteSharingOptions) {
  const { t } = useTranslation();
  const { act, running } = useAct<QuoteAction>();
  const offer = useOfferNextStep();
  // A ref, because nothing on the screen depends on it and a change must count at once, before any
  // further render.
  const isRecorded = useRef(false);

  const run = (action: QuoteAction, work: (page: PressedPage) => Promise<void>) =>
    act(action, work, { title: t('shareCard.failedTitle'), reason: t('shareCard.failed') });

  /** Keeps the quote among the listener's highlights, once for each time that the sheet is opened. */
  const record = () => {
    if (!signedIn || isRecorded.current) return;
    // Set before the request goes out, so that two quick exports post one highlight. It stays set
    // if the post fails; the failure is only noted.
    isRecorded.current = true;
    apiClient
      .POST('/api/user/highlights', { body: { highlight } })
      .catch((error: unknown) => noteFailure('record a highlight', error));
  };

  const send = async () => {
    const address = await sendHighlight(highlight);
    // A missing connection is a question to the listener and not a failure. The flag stays as it
    // was, so a later export can still be recorded.
    if (address === null) {
      const wantsToConnect = await offer({
        title: t('clipExport.connectionTitle'),
        description: t('quoteShare.readwiseNotConnected'),
        confirmLabel: t('clipExport.openConnections'),
      });
      if (wantsToConnect) onConnect();
      return;
    }
    // Sending counts as recording: a picture exported afterwards posts nothing more.
    isRecorded.current = true;
    // The button is done; the listener may look at the result at leisure.
    void offer({
      title: t('quoteShare.readwiseSentTitle'),
      description: t('quoteShare.readwiseSentDescription'),
      confirmLabel: t('clipExport.openResult'),
      cancelLabel: t('common.done'),
    }).then((opens) => opens && act('openResult', () => openWebAddress(address)));
  };
  const sendToReadwise = () =>
    act('readwise', send, { title: t('quoteShare.readwiseFailedTitle'), reason: t('quoteShare.readwiseFailed') });

  return { record, run, running, sendToReadwise };
}

/** The address of the quote there. Null: no Readwise account is connected. */
async function sendHighlight(highlight: Highlight): Promise<string | null> {
  try {
    return (await apiClient.POST('/api/user/send/readwise/highlight', { body: { highlight } })).data;
  } catch (error) {
    // This one refusal becomes null, so that the caller can offer to connect. Every other error
    // goes on to refusedAs.
    if (error instanceof RefusalError && error.code === 'not-connected') return null;
    return refusedAs(i18n.t('quoteShare.readwiseFailed'))(error);
  }
}
