import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import type { AppHref } from '@/navigation/routes';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';

/** The life of an export sheet. `openAfterClose` closes it and then leads to another page. */
export function useExportSheet(onClose: () => void) {
  const router = useRouter();
  const lifecycle = useBottomSheetLifecycle(onClose);
  const { dismiss } = lifecycle;
  const openAfterClose = useCallback(
    (href: AppHref) =>
      dismiss(() => {
        onClose();
        router.push(href);
      }),
    [dismiss, onClose, router],
  );
  return { ...lifecycle, openAfterClose };
}

export type ExportSheet = ReturnType<typeof useExportSheet>;
