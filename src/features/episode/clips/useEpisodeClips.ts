import { useMemo } from 'react';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { useClipProcessingStatuses } from '@/core/processing/ClipProcessingProvider';
import { useAuth } from '@/core/session/AuthProvider';
import { isReadyClip } from '@/features/cards/clips/clipRecord';

const NO_CLIPS: Clip[] = [];

/** The listener's clips of one episode, with their freshest states. */
export function useEpisodeClips(episodeId: string) {
  const signedIn = useAuth().user !== null;
  const { data, isError, refetch } = api.useQuery(
    'get',
    '/api/user/clips/by-episode',
    { params: { query: { episodeId } } },
    { enabled: signedIn },
  );
  const clips = (signedIn && data) || NO_CLIPS;
  const statuses = useClipProcessingStatuses(clips);
  const readyClips = useMemo(() => clips.filter((clip) => isReadyClip(clip, statuses.get(clip.id))), [clips, statuses]);
  return { clips, isError, isLoaded: data !== undefined, readyClips, refetch, statuses };
}

export type EpisodeClipsState = ReturnType<typeof useEpisodeClips>;
