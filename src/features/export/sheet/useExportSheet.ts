import { useRouter } from 'expo-router';
import { useCallback, useRef } from 'react';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';
import type { AppHref } from '@/navigation/routes';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';

/** The life of an export sheet. `openAfterClose` closes it and then leads to another page. */
export function useExportSheet(onClose: () => void) {
  const router = useRouter();
  const { closePlayerAndQueue } = usePlayerOverlay();
  // The listener may close the sheet while a send runs. The outcome is told all the same, and may lead to a page.
  const hasClosed = useRef(false);
  const close = useCallback(() => {
    hasClosed.current = true;
    onClose();
  }, [onClose]);
  const lifecycle = useBottomSheetLifecycle(close);
  const { dismiss } = lifecycle;
  const openAfterClose = useCallback(
    (href: AppHref) => {
      if (hasClosed.current) {
        closePlayerAndQueue();
        return router.push(href);
      }
      dismiss(() => {
        close();
        router.push(href);
      });
    },
    [close, closePlayerAndQueue, dismiss, router],
  );
  return { ...lifecycle, openAfterClose };
}

export type ExportSheet = ReturnType<typeof useExportSheet>;
