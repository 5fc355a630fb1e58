import { useId } from 'react';
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/client/apiClient';
import { readStringProperty } from '@/core/content/readProperty';
import { DownloadEpisodeModal } from '@/features/episode/download/DownloadEpisodeModal';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import { findStoredAudio } from '@/media-services/offline/storedAudio';

/** Adds texts or audio to a download, and replaces damaged audio. */
export function ManageDownloadSheet({ entry, onClose }: { entry: OfflineEpisode; onClose: () => void }) {
  const { data, isError, isFetching, refetch } = useQuery({
    // Read anew each time: the token that opens the texts doesn't last.
    queryKey: ['managed-download', useId()],
    queryFn: ({ signal }) => readCurrent(entry, signal),
    gcTime: 0,
    staleTime: Infinity,
  });
  return (
    <DownloadEpisodeModal
      episode={data?.episode ?? entry.episode}
      isAudioDamaged={data?.isAudioDamaged}
      loadFailed={isError}
      loading={isFetching}
      onClose={onClose}
      onRetry={() => void refetch()}
      transcriptToken={data?.transcriptToken ?? null}
    />
  );
}

async function readCurrent({ audio, episode }: OfflineEpisode, signal: AbortSignal) {
  const params = { path: { episodeId: String(episode.Seq) }, query: {} };
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params, signal });
  return {
    episode: data.episode,
    isAudioDamaged: audio !== null && (await findStoredAudio(audio)) === null,
    transcriptToken: readStringProperty(data.states.extra, 'transcriptToken'),
  };
}
