import { useRouter } from 'expo-router';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { isUploadedEpisode } from '@/core/content/libraryEpisode';
import { useContentNavigation } from '@/navigation/contentNavigation';

/** Opens what an episode belongs to; null when that is nowhere. */
export function usePodcastDestination(episode: EpisodeRecord | null): (() => void) | null {
  const router = useRouter();
  const { openContent } = useContentNavigation();
  // An upload belongs to no podcast: it came from the page where audio is uploaded.
  if (isUploadedEpisode(episode)) return () => router.dismissTo('/upload');
  const seq = episode?.PodSeq ?? 0;
  return seq > 0 ? () => openContent(`/podcasts/${seq}`) : null;
}
