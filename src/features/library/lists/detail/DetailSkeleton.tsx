import { PodcastDetailSkeleton } from '@/features/discovery/podcast/PodcastDetailSkeleton';
import { ListDetailSkeleton } from './ListDetailSkeleton';

/** Stands below the navigation bar of a detail screen. The episode's is `EpisodeDetailSkeleton`. */
export function DetailSkeleton({ variant }: { variant: 'podcast' | 'list' | 'shared-list' }) {
  return variant === 'podcast' ? <PodcastDetailSkeleton /> : <ListDetailSkeleton shared={variant === 'shared-list'} />;
}
