import { useTranslation } from '@/locales/useTranslation';
import { useClipsNeedAttention } from '@/media-services/clips/clipCaptureContext';

/** Whether a captured clip could not be sent, and the label of the Library tab in that case. */
export function useLibraryAttention() {
  const { t } = useTranslation();
  const label = t('common.joined', { first: t('tabs.library'), second: t('clips.capture.attentionBadge') });
  return { isNeeded: useClipsNeedAttention(), label };
}
