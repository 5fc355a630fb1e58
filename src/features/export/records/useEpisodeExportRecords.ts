import { useQuery } from '@tanstack/react-query';
import { useAuth } from '@/core/session/AuthProvider';
import { exportRecordsRead } from './earlierExports';

/** Where an episode and its clips were already sent. */
export function useEpisodeExportRecords(episodeId: string | undefined, enabled = true) {
  const signedIn = useAuth().user !== null;
  return useQuery({ ...exportRecordsRead(episodeId ?? ''), enabled: enabled && signedIn && Boolean(episodeId) });
}
