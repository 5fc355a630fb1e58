import { api } from '@/core/client/apiClient';
import { findExportRecord, readNotionDatabaseIds } from '../records/exportRecords';
import { useEpisodeExportRecords } from '../records/useEpisodeExportRecords';

/** Where the episode was already sent, and what the connections say about sending it now. */
export function useEpisodeExportHistory(episodeId: string) {
  const episodeRecords = useEpisodeExportRecords(episodeId).data?.episode;
  const { data: connections } = api.useQuery('get', '/api/user/connections');
  return {
    isObsidianConnected: connections?.obsidian?.hasAK === true,
    notionDatabase: readNotionDatabaseIds(connections?.notion?.config).episode,
    records: {
      notion: findExportRecord(episodeRecords, 'episode', episodeId, 'notion'),
      obsidian: findExportRecord(episodeRecords, 'episode', episodeId, 'obsidian'),
      readwise: findExportRecord(episodeRecords, 'episode', episodeId, 'readwise'),
    },
  };
}

export type EpisodeExportHistory = ReturnType<typeof useEpisodeExportHistory>;
