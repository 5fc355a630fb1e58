import { api } from '@/core/client/apiClient';
import { findExportRecord } from '../records/exportRecords';
import { useEpisodeExportRecords } from '../records/useEpisodeExportRecords';

/** Where the episode was already sent, as far as it is known. A send reads it anew. */
export function useEpisodeExportHistory(episodeId: string) {
  const episodeRecords = useEpisodeExportRecords(episodeId).data?.episode;
  const { data: connections, isPending } = api.useQuery('get', '/api/user/connections');
  return {
    isObsidianConnected: connections?.obsidian?.hasAK === true,
    /** Nobody knows yet whether a vault is connected. */
    isObsidianUnknown: isPending,
    records: {
      notion: findExportRecord(episodeRecords, 'episode', episodeId, 'notion'),
      obsidian: findExportRecord(episodeRecords, 'episode', episodeId, 'obsidian'),
      readwise: findExportRecord(episodeRecords, 'episode', episodeId, 'readwise'),
    },
  };
}

export type EpisodeExportHistory = ReturnType<typeof useEpisodeExportHistory>;
