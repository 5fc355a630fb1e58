import { useRef } from 'react';
import { useNavigation, usePreventRemove, type NavigationAction } from 'expo-router/react-navigation';
import { useStore } from 'zustand';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import type { AudioUpload } from './audioUpload';

/** Asks before the screen is left with a file on it. Pages that open above the screen are not held. */
export function useUploadLeaveGuard(upload: AudioUpload): void {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const confirm = useConfirmDialog();
  const tell = useToast();
  const isAsking = useRef(false);
  const hasFile = useStore(upload, ({ file }) => file !== null);

  const ask = async (heldBack: NavigationAction) => {
    const state = upload.getState();
    if (state.step === 'uploaded' && state.isSaving) {
      tell(t('upload.saving'));
      return;
    }
    if (isAsking.current) return;
    isAsking.current = true;
    const isConfirmed = await confirm({
      title: t('common.discardChangesTitle'),
      description: t('upload.discardDescription'),
      confirmLabel: t('common.discard'),
      destructive: true,
    });
    isAsking.current = false;
    if (isConfirmed) navigation.dispatch(heldBack);
  };
  usePreventRemove(hasFile, ({ data }) => void ask(data.action));
}
