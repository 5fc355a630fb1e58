import { api, apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import type { ProfileChange } from '@/core/client/paths/account';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import { useAuth } from '@/core/session/AuthProvider';

/** The account's profile on the service. All pages share one read of it. Signed out, it stays pending. */
export function useProfile() {
  const signedIn = useAuth().user !== null;
  return api.useQuery('get', '/api/user/profile', {}, { enabled: signedIn });
}

/** The fields have other names when they are read. */
const storedFields = { username: 'UserName', language: 'Language', notification: 'Notification' } as const;

type StoredField = (typeof storedFields)[keyof typeof storedFields];

const toStored = (change: ProfileChange) =>
  Object.fromEntries(
    Object.entries(change).map(([name, value]) => [storedFields[name as keyof typeof storedFields], value]),
  );

async function isStored(change: ProfileChange): Promise<boolean> {
  const { userProfile } = (await apiClient.GET('/api/user/profile')).data;
  return Object.entries(toStored(change)).every(([name, value]) => userProfile?.[name as StoredField] === value);
}

/** Changes one field. Resolves when the profile has been read again. */
export async function saveProfile(userProfile: ProfileChange): Promise<void> {
  await sendChange(
    () => apiClient.PUT('/api/user/profile', { body: { userProfile } }),
    () => isStored(userProfile),
  );
  changeHeld('/api/user/profile', (reply) => ({
    ...reply,
    userProfile: { ...reply.userProfile, ...toStored(userProfile) },
  }));
  await readAgain(queryClient, getQueryKey('/api/user/profile'));
}
