import { useMemo, useState } from 'react';
import { useAuth } from '@/core/session/AuthProvider';
import { useYouModal, useYouModalLeaveGuard } from '@/ui/youModal';
import type { FeedbackRequest } from './feedbackForm';
import { FeedbackWebView } from './FeedbackWebView';
import { useAutoClose } from './useAutoClose';

/** The feedback form as a page of the You modal. */
export function FeedbackModalContent({ request }: { request: FeedbackRequest }) {
  const youModal = useYouModal();
  const userId = useAuth().user?.id;
  const [openedBy] = useState(userId);
  const isSameUser = userId === openedBy;
  const { start, stop } = useAutoClose(isSameUser && request.kind !== 'processing', () => void youModal?.pop());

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
  return isSameUser && <FeedbackWebView onSubmitted={start} request={request} />;
}
