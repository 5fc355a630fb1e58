import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';

const FRESH_MS = 60_000;

/** Where an episode and its clips were already sent. */
export function useEpisodeExportRecords(episodeId: string | undefined, enabled = true) {
  const signedIn = useAuth().user !== null;
  return api.useQuery(
    'get',
    '/api/user/export-records/episode',
    { params: { query: { episodeId: episodeId ?? '' } } },
    { enabled: enabled && signedIn && Boolean(episodeId), staleTime: FRESH_MS },
  );
}
