import { useContext, useEffect, useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import Animated from 'react-native-reanimated';
import type { Pages } from '@/core/client/usePages';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '../AppText';
import { AppButton } from '../Button';
import { QueryFeedback } from '../QueryFeedback';
import { useHandle } from '../rendering/useHandle';
import { useKeptRows } from '../rows/leavingRows';
import { closeOpenSwipeableRow } from '../rows/openSwipeableRow';
import { RowGapContext } from '../rows/rowGap';
import { useHeaderOrStatusBarBottom, useInsetsOrNone, useScreenBottomInset } from '../screenInsets';
import { spacing } from '../theme';
import { useFirstRows } from './useFirstRows';
import { useListScroll, type ListScrollOptions } from './useListScroll';
import { useRefreshControl } from './useRefreshControl';

/** The result of `usePages`. For a list without pages, the result of `api.useQuery` works too. */
type ListRead = Pick<Pages<unknown>, 'isPending' | 'isError' | 'refetch'> &
  Partial<Pick<Pages<unknown>, 'hasMore' | 'isLoadingMore' | 'loadMore' | 'pageCount'>>;

type PassedOn<Row> = Omit<
  FlashListProps<Row>,
  'data' | 'keyExtractor' | 'onScroll' | 'onRefresh' | 'refreshing' | 'renderItem' | 'style'
>;

export type PagedListProps<Row> = PassedOn<Row> &
  ListScrollOptions & {
    pages: ListRead;
    rows: readonly Row[];
    getKey: (row: Row) => string | number;
    renderItem: NonNullable<FlashListProps<Row>['renderItem']>;
    /** Shown until the first rows have loaded, and below them until they are all drawn. */
    placeholder: ReactNode;
    /** Shown if the list is empty. */
    empty: ReactNode;
    header?: ReactNode;
    footer?: ReactNode;
    /** The space between two rows. */
    gap?: number;
    /** The height that a header covers. Content begins below it. */
    topInset?: number;
    /** The space above the first row. Cards for errors and empty lists stand in the same place with any gap. */
    topGap?: number;
    maxWidth?: number;
    /** If null, there is no "Load more" button. The next page loads at the end of the list. */
    moreButton?: 'secondary' | 'ghost' | null;
    /** For a screen that refreshes more than its list. */
    onRefresh?: () => Promise<unknown>;
    ref?: Ref<FlashListRef<Row>>;
  };

const AnimatedFlashList = Animated.createAnimatedComponent(FlashList) as unknown as typeof FlashList;

/**
 * Shows a list of the service, and its states: loading, failed and empty. It loads the next page at its end, refreshes
 * when it is pulled down, and leaves space for bars and insets.
 */
export function PagedList<Row>({
  pages,
  rows: latestRows,
  getKey,
  placeholder,
  empty,
  header,
  footer,
  gap = 0,
  topInset: givenTopInset,
  topGap = 0,
  maxWidth,
  moreButton = 'secondary',
  onRefresh,
  scrollY,
  onScrollOffset,
  startOffset,
  resetKey,
  memory,
  contentContainerStyle,
  ref,
  ...props
}: PagedListProps<Row>) {
  const { isError, refetch, hasMore = false, isLoadingMore = false, loadMore } = pages;
  const rows = useKeptRows(latestRows);
  const [list, keepList] = useHandle<FlashListRef<Row>>();
  useImperativeHandle(ref, () => list.current!);
  const screenTop = useHeaderOrStatusBarBottom();
  const topInset = givenTopInset ?? screenTop;
  const scrolling = { scrollY, onScrollOffset, startOffset, resetKey, memory, topInset };
  const { contentOffset, isAtTop, onScroll, restore } = useListScroll(list, scrolling);
  const bottomInset = useScreenBottomInset();
  const { left, right } = useInsetsOrNone();
  const refresh = useRefreshControl(onRefresh ?? refetch);
  // A list that returns to a place needs the rows above it at once.
  const drawnRows = useFirstRows(rows, memory?.read() != null);
  const isWhole = drawnRows.length === rows.length;
  const isSearching = useSearchForRows(pages, rows.length === 0);

  // If a filter hides most rows, the end stays visible, and each page would load the next one. So load only one page
  // until the list is scrolled again.
  const lastAutoLoadOffset = useRef<number>(undefined);
  const loadMoreAtEnd = () => {
    const offset = list.current?.getAbsoluteLastScrollOffset();
    if (!isWhole || !hasMore || isError || isLoadingMore || isSearching) return;
    if (offset === lastAutoLoadOffset.current) return;
    lastAutoLoadOffset.current = offset;
    loadMore?.();
  };

  return (
    <RowGapContext value={gap}>
      <AnimatedFlashList<Row>
        contentInsetAdjustmentBehavior="never"
        drawDistance={DRAW_DISTANCE}
        ItemSeparatorComponent={gap > 0 ? RowGap : undefined}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        onEndReachedThreshold={0.4}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        {...props}
        contentContainerStyle={[
          {
            paddingBottom: bottomInset,
            paddingLeft: spacing.md + left,
            paddingRight: spacing.md + right,
            paddingTop: topInset + topGap,
          },
          maxWidth !== undefined && [styles.column, { maxWidth: maxWidth + 2 * spacing.md + left + right }],
          contentContainerStyle,
        ]}
        contentOffset={contentOffset}
        data={drawnRows}
        keyExtractor={(row) => String(getKey(row))}
        ListFooterComponent={
          <ListEnd
            {...{ empty, footer, gap, isSearching, moreButton, pages, placeholder, topGap }}
            drawnCount={drawnRows.length}
            rowCount={rows.length}
          />
        }
        ListHeaderComponent={
          <>
            {header}
            {isError && (
              <View style={{ marginTop: CARD_GAP - topGap }}>
                <QueryFeedback error onRetry={() => void refetch()} />
              </View>
            )}
          </>
        }
        // The library keeps the first visible row in place. At the top that is wrong: new rows must show.
        maintainVisibleContentPosition={isAtTop ? AT_TOP : undefined}
        onCommitLayoutEffect={restore}
        onEndReached={loadMoreAtEnd}
        onScroll={onScroll}
        onScrollBeginDrag={(event) => {
          closeOpenSwipeableRow();
          props.onScrollBeginDrag?.(event);
        }}
        overrideProps={isAtTop ? HOLDS_NOTHING : HOLDS_ROWS}
        ref={keepList}
        refreshControl={<RefreshControl {...refresh} progressViewOffset={topInset} />}
      />
    </RowGapContext>
  );
}

type ListEndProps = Pick<PagedListProps<unknown>, 'empty' | 'footer' | 'pages' | 'placeholder'> & {
  rowCount: number;
  drawnCount: number;
  gap: number;
  topGap: number;
  isSearching: boolean;
  moreButton: MoreButtonProps['variant'];
};

/** What stands below the rows, or in place of them. */
function ListEnd({ pages, rowCount, drawnCount, gap, topGap, isSearching, moreButton, ...parts }: ListEndProps) {
  const { isPending, isError, hasMore = false, isLoadingMore = false, loadMore } = pages;
  const isWhole = drawnCount === rowCount;
  const isEmpty = rowCount === 0 && !isPending && !isError && !isSearching;
  return (
    // While rows are still to be drawn, their placeholder stands where the next of them will.
    <View style={[styles.footer, drawnCount > 0 && { marginTop: isWhole ? spacing.sm : gap }]}>
      {(!isWhole || isSearching || (isPending && rowCount === 0)) && parts.placeholder}
      {isEmpty && parts.empty && <View style={{ marginTop: CARD_GAP - topGap }}>{parts.empty}</View>}
      {isWhole && hasMore && !isSearching && (moreButton || isError) && (
        <MoreButton hasFailed={isError} loading={isLoadingMore} onPress={loadMore} variant={moreButton} />
      )}
      {isLoadingMore && !isSearching && !moreButton && !isError && <QueryFeedback loading />}
      {isWhole && parts.footer}
    </View>
  );
}

/** The space above the card of an error or an empty list. */
const CARD_GAP = spacing.sm;

const MAX_SEARCHED_PAGES = 15;

/**
 * A filter may hide every row that was read. Then the next pages are read too, until a row shows. After many pages the
 * list stops and leaves it to the listener: a refresh reads all of these pages again.
 */
function useSearchForRows(pages: ListRead, isNothingShown: boolean) {
  const { hasMore, isError, isLoadingMore, loadMore, pageCount = 0 } = pages;
  const isSearching = isNothingShown && !isError && hasMore === true && pageCount < MAX_SEARCHED_PAGES;
  useEffect(() => {
    if (isSearching && !isLoadingMore) loadMore?.();
  }, [isLoadingMore, isSearching, loadMore]);
  return isSearching;
}

const AT_TOP = { disabled: true };
/**
 * Without this prop, Android puts all rows into another parent, which drops frames as a scroll begins. So it is always
 * there. At the top it names a view that no list has.
 */
const HOLDS_NOTHING = { maintainVisibleContentPosition: { minIndexForVisible: 1000 } };
const HOLDS_ROWS = { maintainVisibleContentPosition: { minIndexForVisible: 0 } };
/** Draws rows this far outside the window. This is the default on phones. In a browser it would be twice as much. */
const DRAW_DISTANCE = 250;

function RowGap() {
  return <View style={{ height: useContext(RowGapContext) }} />;
}

type MoreButtonProps = {
  hasFailed: boolean;
  loading: boolean;
  onPress?: () => void;
  variant: 'secondary' | 'ghost' | null;
};

function MoreButton({ hasFailed, loading, onPress, variant }: MoreButtonProps) {
  const { t } = useTranslation();
  return (
    <>
      {/* The card above the rows is out of sight here. */}
      {hasFailed && !loading && (
        <AppText color="muted" style={styles.failure} variant="caption">
          {t('common.loadError')}
        </AppText>
      )}
      <AppButton
        label={t('common.loadMore')}
        loading={loading}
        onPress={onPress}
        style={styles.more}
        testID="load-more"
        variant={variant ?? 'secondary'}
      />
    </>
  );
}

const styles = StyleSheet.create({
  column: { alignSelf: 'center', width: '100%' },
  failure: { textAlign: 'center' },
  footer: { gap: spacing.sm },
  more: { alignSelf: 'center' },
});
