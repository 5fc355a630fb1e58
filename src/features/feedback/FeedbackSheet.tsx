/*
 * Shows the feedback form in a sheet of its own. The lifecycle hook holds whether the sheet is
 * visible, and leaving the account closes it as well. A submission reaches `closeSoon`, which
 * dismisses the sheet after a delay; the close buttons dismiss it at once.
 */
import { StyleSheet } from 'react-native';
import { useIsAccountLeft } from '@/core/session/useAccountScope';
import { useTranslation } from '@/locales/useTranslation';
import { BottomSheetSection } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import type { FeedbackRequest } from './feedbackForm';
import { FeedbackWebView } from './FeedbackWebView';
import { useAutoClose } from './useAutoClose';

/** The feedback form over any screen. It belongs to the account that opened it. */
export function FeedbackSheet({ request, onClose }: { request: FeedbackRequest; onClose: () => void }) {
  const { t } = useTranslation();
  const isAccountLeft = useIsAccountLeft();
  const { visible, dismiss, handleClosed } = useBottomSheetLifecycle(onClose);
  // Both conditions count, so the sheet closes when the account is left even if nobody dismissed
  // it. The form inside is unmounted in the same render.
  const isOpen = visible && !isAccountLeft;
  const isReport = request.kind === 'processing';
  // A sheet that is no longer open cancels the timer, so `dismiss` isn't called again later. A
  // report of a failed episode has no timer at all.
  const closeSoon = useAutoClose(isOpen && !isReport, dismiss);
  return (
    <BottomSheetModal
      fullHeight
      onClose={() => dismiss()}
      onClosed={handleClosed}
      testID="feedback-sheet"
      visible={isOpen}
      wideWidth="medium"
    >
      <BottomSheetScaffold
        edgeToEdge
        onClose={() => dismiss()}
        style={styles.fill}
        title={t(isReport ? 'feedback.report' : 'feedback.title')}
      >
        <BottomSheetSection style={styles.fill}>
          {!isAccountLeft && <FeedbackWebView onSubmitted={closeSoon} request={request} />}
        </BottomSheetSection>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
