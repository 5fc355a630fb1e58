import { api, apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import type { ProfileChange } from '@/core/client/paths/account';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import { useAuth } from '@/core/session/AuthProvider';

/** The account's profile on the service. All pages share one read of it. Signed out, it stays pending. */
export function useProfile() {
  const signedIn = useAuth().user !== null;
  return api.useQuery('get', '/api/user/profile', {}, { enabled: signedIn });
}

/** The fields have other names when they are read. */
const storedFields = { username: 'UserName', language: 'Language', notification: 'Notification' } as const;

async function isStored(change: ProfileChange): Promise<boolean> {
  const { userProfile } = (await apiClient.GET('/api/user/profile')).data;
  const fields = Object.entries(change) as [keyof typeof storedFields, string | boolean][];
  return fields.every(([name, value]) => userProfile?.[storedFields[name]] === value);
}

/** Changes one field. Resolves when the profile has been read again. */
export async function saveProfile(userProfile: ProfileChange): Promise<void> {
  await sendChange(
    () => apiClient.PUT('/api/user/profile', { body: { userProfile } }),
    () => isStored(userProfile),
  );
  await queryClient.invalidateQueries({ queryKey: getQueryKey('/api/user/profile') });
}
