import { api } from '@/core/client/apiClient';
import type { ExportRecords } from '@/core/client/paths/exports';
import { queryClient } from '@/core/client/queryClient';
import type { UserConnections } from '@/core/client/records/connections';

const FRESH_MS = 60_000;

/** Where an episode and its clips were already sent. */
export const exportRecordsRead = (episodeId: string) => ({
  ...api.queryOptions('get', '/api/user/export-records/episode', { params: { query: { episodeId } } }),
  staleTime: FRESH_MS,
});

export type EarlierExports = { records: ExportRecords; connections: UserConnections };

/**
 * For a send that begins now: waits for the records and the connections. Without them, something could go to the same
 * place twice without the question.
 */
export async function readEarlierExports(episodeId: string): Promise<EarlierExports> {
  const [records, connections] = await Promise.all([
    queryClient.fetchQuery(exportRecordsRead(episodeId)),
    queryClient.fetchQuery(api.queryOptions('get', '/api/user/connections')),
  ]);
  return { connections, records };
}
