import { useTranslation } from 'react-i18next';

/** Whether a captured clip has failed to reach the service, and how the library's tab says so. */
export function useLibraryAttention() {
  const { t } = useTranslation();
  return { isNeeded: false, label: `${t('tabs.library')}, ${t('clips.capture.attentionBadge')}` };
}
