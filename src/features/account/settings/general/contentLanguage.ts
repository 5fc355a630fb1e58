import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { ProfileReply } from '@/core/client/records/account';
import { refusedAs } from '@/core/client/refusal';
import { i18n } from '@/locales/i18n';
import { saveProfile } from '../../useProfile';

export const CONTENT_LANGUAGES = ['All', 'English', 'Chinese', 'Japanese', 'Korean'] as const;
/** The language of what the service recommends. */
type ContentLanguage = (typeof CONTENT_LANGUAGES)[number];

export function readContentLanguage({ language, userProfile }: ProfileReply): ContentLanguage {
  const stored = userProfile?.Language ?? language;
  return CONTENT_LANGUAGES.find((known) => known === stored) ?? 'All';
}

/** What the service answers in the listener's language. */
const RECOMMENDATIONS = [
  getQueryKey('/api/trending'),
  getQueryKey('/api/trending/episodes'),
  getQueryKey('/api/trending/podcasts'),
  getQueryKey('/api/trending/latest'),
];

export async function saveContentLanguage(language: ContentLanguage): Promise<void> {
  await saveProfile({ language }).catch(refusedAs(i18n.t('settings.saveFailed.contentLanguage')));
  void readAgain(queryClient, ...RECOMMENDATIONS);
}
