import { api, apiClient } from '@/core/client/apiClient';
import { expectSuccess } from '@/core/client/expectSuccess';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import type { OpmlImportSummary } from '@/core/client/records/imports';
import { isOpmlImportPolling } from './opmlImportStatus';

const POLL_INTERVAL_MS = 3000;
const SUMMARY = '/api/podcasts/import/opml/active/summary';

/** How far the listener's OPML import is; null when there is none. */
export function useOpmlImportSummary(enabled: boolean) {
  return api.useQuery('get', SUMMARY, undefined, {
    enabled,
    refetchInterval: ({ state: { data } }) => (data && isOpmlImportPolling(data.status) ? POLL_INTERVAL_MS : false),
  });
}

/** Tells the service that the listener has seen how the import ended. */
export async function dismissOpmlImport({ id }: Pick<OpmlImportSummary, 'id'>): Promise<void> {
  const { data } = await apiClient.POST('/api/podcasts/import/opml/{id}/read', { params: { path: { id } } });
  expectSuccess(data);
}

/** Reads the import again, its summary and its feeds. */
export async function refreshOpmlImport(): Promise<void> {
  const reads = [getQueryKey(SUMMARY), getQueryKey('/api/podcasts/import/opml/active')];
  await Promise.all(reads.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}
