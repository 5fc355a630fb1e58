import { memo } from 'react';
import { PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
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
  const renderRow = (key: number) => {
    switch (variant) {
      case 'episode':
        return <EpisodeCardSkeleton key={key} more={more} showPodcastFooter={showPodcastFooter} />;
      case 'list':
        return <UserListCardSkeleton key={key} more={more} />;
      case 'option':
        return <AddToListRowSkeleton key={key} />;
      case 'clip':
        return <ClipCardSkeleton key={key} more={more} />;
      case 'history':
        return <AskHistoryRowSkeleton key={key} />;
      default:
        return <MediaRowSkeleton key={key} more={more} />;
    }
  };
  return (
    <PlaceholderGroup accessible style={{ gap }}>
      {Array.from({ length: count }, (_, index) => renderRow(index))}
    </PlaceholderGroup>
  );
});
