import { changeHeld } from '@/core/client/heldReplies';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { ConnectionProvider, UserConnections } from '@/core/client/records/connections';

/** The listener may have changed the connections outside the app. */
export const reloadConnections = () => readAgain(queryClient, getQueryKey('/api/user/connections'));

/**
 * After the service has taken a change: shows it at once, and reads the rest of the connection again. Without `change`,
 * the service is no longer connected.
 */
export async function showConnection<Provider extends ConnectionProvider>(
  provider: Provider,
  change: UserConnections[Provider],
): Promise<void> {
  changeHeld('/api/user/connections', (known) => ({
    ...known,
    [provider]: change && { ...known[provider], ...change },
  }));
  await reloadConnections();
}
