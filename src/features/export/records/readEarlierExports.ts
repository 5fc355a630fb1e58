import { api } from '@/core/client/apiClient';
import type { ExportRecords } from '@/core/client/paths/exports';
import { queryClient } from '@/core/client/queryClient';
import type { UserConnections } from '@/core/client/records/connections';
import type { ExportRecord } from '@/core/client/records/exports';

const FRESH_MS = 60_000;

/** Where an episode and its clips were already sent. */
export const exportRecordsRead = (episodeId: string) => ({
  ...api.queryOptions('get', '/api/user/export-records/episode', { params: { query: { episodeId } } }),
  staleTime: FRESH_MS,
});

export type EarlierExports = { records: ExportRecords; connections: UserConnections };

/**
 * For a send that begins now: reads the records anew, and the connections. Without them, something could go to the same
 * place twice without the question.
 */
export async function readEarlierExports(episodeId: string): Promise<EarlierExports> {
  const [records, connections] = await Promise.all([
    queryClient.fetchQuery({ ...exportRecordsRead(episodeId), staleTime: 0 }),
    queryClient.fetchQuery(api.queryOptions('get', '/api/user/connections')),
  ]);
  return { connections, records };
}

/** What was exported since `earlier`. It tells what came of a send whose answer was lost. */
export async function readNewExports(episodeId: string, earlier: EarlierExports): Promise<ExportRecord[]> {
  const known = new Set(listRecords(earlier).map(getKey));
  return listRecords(await readEarlierExports(episodeId)).filter((record) => !known.has(getKey(record)));
}

const listRecords = ({ records: { clips = [], episode = [] } }: EarlierExports) => [...episode, ...clips];
const getKey = ({ exportedAt, itemId, itemType, target }: ExportRecord) =>
  [itemType, itemId, target, exportedAt].join();
