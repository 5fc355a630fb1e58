import { api } from '@/core/client/apiClient';

/** How long the number of exports that need attention may be shown without asking again. */
export const EXPORT_ATTENTION_STALE_MS = 5 * 60_000;

/** The number of automatic exports that need the listener and were not looked at yet. */
export const exportAttentionRead = api.queryOptions(
  'get',
  '/api/user/episode-export-tasks/summary',
  {},
  { staleTime: EXPORT_ATTENTION_STALE_MS },
);
