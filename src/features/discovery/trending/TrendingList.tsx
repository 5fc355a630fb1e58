import type { ReactNode } from 'react';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import type { WashTone } from '@/ui/header/washTones';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { PlaceholderList } from '@/ui/skeleton/placeholderParts';
import { TrendingRowSkeleton } from './TrendingRow';

/** Charts younger than this are shown without a new read. */
export const TRENDING_STALE_MS = 5 * 60_000;

type TrendingListProps<Row> = Pick<PagedListProps<Row>, 'getKey' | 'numColumns' | 'pages' | 'renderItem' | 'rows'> & {
  title: string;
  description: string;
  emptyMessage: string;
  hasRanks: boolean;
  /** Below the title. */
  filter?: ReactNode;
  maxWidth?: number;
  /** If it changes, the list is mounted again, at its top. */
  layout?: string;
  tone?: WashTone;
};

const renderRankedRow = () => <TrendingRowSkeleton hasRank />;
const renderRow = () => <TrendingRowSkeleton hasRank={false} />;

/** A page with a whole chart. Home shows its first entries. */
export function TrendingList<Row>({
  title,
  description,
  emptyMessage,
  filter,
  hasRanks,
  layout,
  maxWidth = READABLE_CONTENT_MAX_WIDTH,
  tone = 'warm',
  ...list
}: TrendingListProps<Row>) {
  return (
    <GlassPage description={description} fade="headingEnd" maxWidth={maxWidth} title={title} tone={tone}>
      {({ header, scrollY, topInset }) => (
        <PagedList<Row>
          {...list}
          empty={<QueryFeedback message={emptyMessage} />}
          header={
            <>
              {header}
              {filter}
            </>
          }
          key={layout}
          maxWidth={maxWidth}
          placeholder={<PlaceholderList count={8} renderRow={hasRanks ? renderRankedRow : renderRow} />}
          scrollY={scrollY}
          testID="trending-list"
          topInset={topInset}
        />
      )}
    </GlassPage>
  );
}
