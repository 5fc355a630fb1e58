/*
 * Shows the feedback form as a page of a modal and leaves that page some seconds after the form
 * was sent. A 'processing' request stays open, and without a page id nothing is left. Once the
 * account is left, the form disappears and a running timer is cancelled.
 */
import { useContext } from 'react';
import { useIsAccountLeft } from '@/core/session/useAccountScope';
import { SheetPageContext } from '@/navigation/useLeaveGuard';
import { useYouModal } from '@/ui/youModal';
import type { FeedbackRequest } from './feedbackForm';
import { FeedbackWebView } from './FeedbackWebView';
import { useAutoClose } from './useAutoClose';

/** The feedback form as a page of the You modal. */
export function FeedbackModalContent({ request }: { request: FeedbackRequest }) {
  const youModal = useYouModal();
  const pageId = useContext(SheetPageContext);
  const isAccountLeft = useIsAccountLeft();
  const closeSoon = useAutoClose(!isAccountLeft && request.kind !== 'processing', () => {
    if (pageId !== null) void youModal?.leave(pageId);
  });
  return !isAccountLeft && <FeedbackWebView onSubmitted={closeSoon} request={request} />;
}
