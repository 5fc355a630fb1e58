import { useStore } from 'zustand';
import { useTranslation } from '@/locales/useTranslation';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { useConfirmDiscard } from '@/ui/dialogs/useConfirmDiscard';
import { useToast } from '@/ui/toast/ToastProvider';
import type { AudioUpload } from './audioUpload';

/** Asks before the screen is left with a file on it. */
export function useUploadLeaveGuard(upload: AudioUpload): void {
  const { t } = useTranslation();
  const confirmDiscard = useConfirmDiscard(t('upload.discardDescription'));
  const tell = useToast();
  const hasFile = useStore(upload, ({ file }) => file !== null);

  useLeaveGuard(hasFile, async () => {
    const state = upload.getState();
    if (state.step === 'uploaded' && state.isSaving) {
      tell(t('upload.saving'));
      return false;
    }
    return confirmDiscard();
  });
}
