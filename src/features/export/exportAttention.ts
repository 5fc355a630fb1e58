import { api } from '@/core/client/apiClient';

/** A number younger than this is shown without a new read. */
const EXPORT_ATTENTION_STALE_MS = 5 * 60_000;

/** `unread` is the number of automatic exports that need the listener and were not looked at yet. */
export const exportAttentionRead = api.queryOptions(
  'get',
  '/api/user/episode-export-tasks/summary',
  {},
  { staleTime: EXPORT_ATTENTION_STALE_MS },
);
