import { useQuery } from '@tanstack/react-query';
import { api, apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { OpmlImport, OpmlImportSummary } from '@/core/client/records/imports';
import { isOpmlImportPolling } from './opmlImport';

const JOB_POLL_MS = 2000;
const SUMMARY_POLL_MS = 3000;
const SUMMARY = '/api/podcasts/import/opml/active/summary';

const activeRead = api.queryOptions(
  'get',
  '/api/podcasts/import/opml/active',
  {},
  {
    refetchInterval: ({ state: { data } }) => (data && isOpmlImportPolling(data.status) ? JOB_POLL_MS : false),
  },
);

/** The listener's OPML import with all its feeds. Null when there is none. */
export const useActiveOpmlImport = () => useQuery(activeRead);

/** How far the import is, without its feeds. Null when there is none. */
export function useOpmlImportSummary(enabled: boolean) {
  return api.useQuery('get', SUMMARY, undefined, {
    enabled,
    refetchInterval: ({ state: { data } }) => (data && isOpmlImportPolling(data.status) ? SUMMARY_POLL_MS : false),
  });
}

/** Shows the import that a reply has brought. A read that is under way may still bring the old one, so it is dropped. */
export async function showOpmlImport(latest: OpmlImport | null): Promise<void> {
  await queryClient.cancelQueries({ queryKey: activeRead.queryKey });
  queryClient.setQueryData(activeRead.queryKey, latest);
  void queryClient.invalidateQueries({ queryKey: getQueryKey(SUMMARY) });
}

/** After a lost answer: the import as the service has it now. */
export async function findActiveImport(): Promise<{ data: OpmlImport } | undefined> {
  const { data } = await apiClient.GET('/api/podcasts/import/opml/active');
  return data ? { data } : undefined;
}

/** Tells the service that the listener has seen how the import ended. */
export async function dismissOpmlImport({ id }: Pick<OpmlImportSummary, 'id'>): Promise<void> {
  await apiClient.POST('/api/podcasts/import/opml/{id}/read', { params: { path: { id } } });
}

/** Reads the import again, its summary and its feeds. */
export async function refreshOpmlImport(): Promise<void> {
  await readAgain(queryClient, getQueryKey(SUMMARY), getQueryKey('/api/podcasts/import/opml/active'));
}
