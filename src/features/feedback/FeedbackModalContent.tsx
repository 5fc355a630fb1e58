import { useMemo } from 'react';
import { useIsAccountLeft } from '@/core/session/useAccountScope';
import { useYouModal, useYouModalLeaveGuard } from '@/ui/youModal';
import type { FeedbackRequest } from './feedbackForm';
import { FeedbackWebView } from './FeedbackWebView';
import { useAutoClose } from './useAutoClose';

/** The feedback form as a page of the You modal. */
export function FeedbackModalContent({ request }: { request: FeedbackRequest }) {
  const youModal = useYouModal();
  const isAccountLeft = useIsAccountLeft();
  const { start, stop } = useAutoClose(!isAccountLeft && request.kind !== 'processing', () => void youModal?.pop());

  // A page that slides out is still mounted. It must not close the page below, too.
  const guard = useMemo(
    () => ({
      canLeave: async () => {
        stop();
        return true;
      },
      dismissible: true,
    }),
    [stop],
  );
  useYouModalLeaveGuard(guard);
  return !isAccountLeft && <FeedbackWebView onSubmitted={start} request={request} />;
}
