import { api, apiClient } from '@/core/client/apiClient';
import { getHeld } from '@/core/client/heldReplies';
import type { ExportRecords } from '@/core/client/paths/exports';
import { readForAct } from '@/core/client/readForAct';
import type { ExportRecord } from '@/core/client/records/exports';

const FRESH_MS = 60_000;

/** Where an episode and its clips were already sent. */
export const exportRecordsRead = (episodeId: string) => ({
  ...api.queryOptions('get', '/api/user/export-records/episode', { params: { query: { episodeId } } }),
  staleTime: FRESH_MS,
});

/** Undefined if they could not be read in time. The send then begins without a question. */
export type EarlierExports = ExportRecords | undefined;

/** For a send that may have to ask whether something is to go to the same place again. */
export const readEarlierExports = (episodeId: string): Promise<EarlierExports> =>
  readForAct(exportRecordsRead(episodeId));

/** For a send that never asks. */
export const getEarlierExports = (episodeId: string): EarlierExports => getHeld(exportRecordsRead(episodeId));

/** For a send that depends on them. */
export const readConnections = () => readForAct(api.queryOptions('get', '/api/user/connections'));

/** What was exported since `earlier`. It tells what came of a send whose answer was lost. */
export async function readNewExports(episodeId: string, earlier: EarlierExports): Promise<ExportRecord[]> {
  if (!earlier) return []; // nothing can tell what is new
  const known = new Set(listRecords(earlier).map(getKey));
  const { data } = await apiClient.GET('/api/user/export-records/episode', { params: { query: { episodeId } } });
  return listRecords(data).filter((record) => !known.has(getKey(record)));
}

const listRecords = ({ clips = [], episode = [] }: ExportRecords) => [...episode, ...clips];
const getKey = ({ exportedAt, itemId, itemType, target }: ExportRecord) =>
  [itemType, itemId, target, exportedAt].join();
