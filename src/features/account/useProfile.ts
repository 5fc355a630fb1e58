import { api, apiClient } from '@/core/client/apiClient';
import type { ProfileChange } from '@/core/client/paths/account';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import { useAuth } from '@/core/session/AuthProvider';

/** The account's profile on the service. All pages share one read of it. Signed out, it stays pending. */
export function useProfile() {
  const signedIn = useAuth().user !== null;
  return api.useQuery('get', '/api/user/profile', {}, { enabled: signedIn });
}

/** Changes one field. Resolves when the profile has been read again. */
export async function saveProfile(userProfile: ProfileChange): Promise<void> {
  await apiClient.PUT('/api/user/profile', { body: { userProfile } });
  await queryClient.invalidateQueries({ queryKey: getQueryKey('/api/user/profile') });
}
