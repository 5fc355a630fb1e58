import { LibraryListSkeleton, type LibraryListSkeletonVariant } from '@/features/cards/LibraryListSkeleton';
import { invalidateList } from '@/features/lists/invalidateLists';
import { useTranslation } from '@/locales/useTranslation';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { EmptyList } from '../../EmptyList';
import type { ListPageFrame } from './ListDetailFrame';

type ListItemsProps<Row> = Pick<PagedListProps<Row>, 'getKey' | 'pages' | 'renderItem' | 'rows'> & {
  frame: ListPageFrame;
  variant: LibraryListSkeletonVariant;
  search: string;
  gap: number;
  /** Between the header and the first row. */
  topGap: number;
};

/** What is in a list. Pulled down, the list itself is read again too. */
export function ListItems<Row>({ frame, variant, search, gap, topGap, ...items }: ListItemsProps<Row>) {
  const { t } = useTranslation();
  const { pages } = items;
  return (
    <PagedList<Row>
      {...items}
      {...frame}
      empty={<EmptyList isFiltered={search !== ''} title={t('lists.empty')} />}
      gap={gap}
      onRefresh={() => Promise.all([pages.refetch(), invalidateList()])}
      placeholder={<LibraryListSkeleton gap={gap} variant={variant} />}
      resetKey={search}
      testID="list-items"
      topInset={frame.topInset + topGap}
    />
  );
}
