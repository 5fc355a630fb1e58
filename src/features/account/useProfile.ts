import { api, apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { hasValues, sendChange } from '@/core/client/lostAnswers';
import type { ProfileChange } from '@/core/client/paths/account';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { ProfileReply } from '@/core/client/records/account';
import { useAuth } from '@/core/session/AuthProvider';

/** The account's profile on the service. All pages share one read of it. Signed out, it stays pending. */
export function useProfile() {
  const signedIn = useAuth().user !== null;
  return api.useQuery('get', '/api/user/profile', {}, { enabled: signedIn });
}

/** The fields have other names when they are read. */
const storedFields = { username: 'UserName', language: 'Language', notification: 'Notification' } as const;

const toStored = (change: ProfileChange): NonNullable<ProfileReply['userProfile']> =>
  Object.fromEntries(
    Object.entries(change).map(([name, value]) => [storedFields[name as keyof typeof storedFields], value]),
  );

/** Changes one field. Resolves when the profile has been read again. */
export async function saveProfile(userProfile: ProfileChange): Promise<void> {
  const stored = toStored(userProfile);
  await sendChange(
    () => apiClient.PUT('/api/user/profile', { body: { userProfile } }),
    async () => hasValues((await apiClient.GET('/api/user/profile')).data.userProfile ?? {}, stored),
  );
  changeHeld('/api/user/profile', (reply) => ({ ...reply, userProfile: { ...reply.userProfile, ...stored } }));
  await readAgain(queryClient, getQueryKey('/api/user/profile'));
}
