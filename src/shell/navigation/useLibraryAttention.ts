import { useTranslation } from 'react-i18next';
import { useClipsNeedAttention } from '@/media-services/clips/useClipsNeedAttention';

/** Whether a captured clip has failed to reach the service, and how the library's tab says so. */
export function useLibraryAttention() {
  const { t } = useTranslation();
  return { isNeeded: useClipsNeedAttention(), label: `${t('tabs.library')}, ${t('clips.capture.attentionBadge')}` };
}
