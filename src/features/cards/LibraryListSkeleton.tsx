import { memo } from 'react';
import { PlaceholderList } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';
import { AskHistoryRowSkeleton } from './AskHistoryRow';
import { ClipCardSkeleton } from './clips/ClipCard';
import { EpisodeCardSkeleton } from './episodes/EpisodeCard';
import { AddToListRowSkeleton } from './lists/AddToListRow';
import { UserListCardSkeleton } from './lists/UserListCard';
import { MediaRowSkeleton } from './MediaRow';

export type LibraryListSkeletonVariant = 'episode' | 'media' | 'option' | 'clip' | 'list' | 'history';

type LibraryListSkeletonProps = {
  variant?: LibraryListSkeletonVariant;
  count?: number;
  /** Episode rows end with their podcast. */
  showPodcastFooter?: boolean;
  /** Rows have a button of further actions. */
  more?: boolean;
  gap?: number;
};

/** Memoised, because lists create this element again in each render. */
export const LibraryListSkeleton = memo(function LibraryListSkeleton({
  variant = 'episode',
  count = 4,
  showPodcastFooter = true,
  more = true,
  gap = variant === 'episode' ? spacing.xs : spacing.sm,
}: LibraryListSkeletonProps) {
  const renderRow = () => {
    switch (variant) {
      case 'episode':
        return <EpisodeCardSkeleton more={more} showPodcastFooter={showPodcastFooter} />;
      case 'list':
        return <UserListCardSkeleton more={more} />;
      case 'option':
        return <AddToListRowSkeleton />;
      case 'clip':
        return <ClipCardSkeleton more={more} />;
      case 'history':
        return <AskHistoryRowSkeleton />;
      default:
        return <MediaRowSkeleton more={more} />;
    }
  };
  return <PlaceholderList count={count} gap={gap} renderRow={renderRow} />;
});
