import { useTranslation } from 'react-i18next';
import { useClipsNeedAttention } from '@/media-services/clips/useClipsNeedAttention';

/** Whether a captured clip has failed to reach the service, and how the library's tab says so. */
export function useLibraryAttention() {
  const { t } = useTranslation();
  const label = t('common.joined', { first: t('tabs.library'), second: t('clips.capture.attentionBadge') });
  return { isNeeded: useClipsNeedAttention(), label };
}
