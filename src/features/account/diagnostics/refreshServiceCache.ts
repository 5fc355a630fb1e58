import type { QueryClient } from '@tanstack/react-query';
import { getIsConnected } from '@/platform/networkState';

/**
 * Forgets the replies that no screen shows, and reads the others again. Rejects if one of them can't be read. Without a
 * network it forgets nothing.
 */
export async function refreshServiceCache(client: QueryClient): Promise<void> {
  if (!(await getIsConnected())) throw new Error('No network');
  client.removeQueries({ type: 'inactive' });
  await client.invalidateQueries({ refetchType: 'active' }, { throwOnError: true });
}
