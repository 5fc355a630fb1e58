import { createContext, useContext, useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import Animated from 'react-native-reanimated';
import { useTranslation } from 'react-i18next';
import type { Pages } from '@/core/client/usePages';
import { AppText } from '../AppText';
import { AppButton } from '../Button';
import { QueryFeedback } from '../QueryFeedback';
import { closeOpenSwipeableRow } from '../rows/openSwipeableRow';
import { useHeaderOrStatusBarBottom, useInsetsOrNone, useScreenBottomInset } from '../screenInsets';
import { spacing } from '../theme';
import { useRefreshControl } from '../useRefreshControl';
import { useListScroll, type ListScrollOptions } from './useListScroll';

/** What `usePages` gives. The result of `api.useQuery` fits too, for a list that comes whole. */
type ListRead = Pick<Pages<unknown>, 'isPending' | 'isError' | 'refetch'> &
  Partial<Pick<Pages<unknown>, 'hasMore' | 'isLoadingMore' | 'loadMore'>>;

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
    /** Shown until the first rows have loaded. */
    placeholder: ReactNode;
    /** Shown when there are none. */
    empty: ReactNode;
    header?: ReactNode;
    footer?: ReactNode;
    /** Between two rows. */
    gap?: number;
    /** The height that something above covers. Content begins below it. */
    topInset?: number;
    maxWidth?: number;
    /** If null, there is no "Load more" button. The next page loads at the end of the list. */
    moreButton?: 'secondary' | 'ghost' | null;
    /** For a screen that refreshes more than its list. */
    onRefresh?: () => Promise<unknown>;
    ref?: Ref<FlashListRef<Row>>;
  };

const AnimatedFlashList = Animated.createAnimatedComponent(FlashList) as unknown as typeof FlashList;

/**
 * A list of the service: its rows, and what stands in for them while they load, when they fail and when there are none.
 * It loads the next page at its end, reads again when pulled down, and keeps clear of bars and insets.
 */
export function PagedList<Row>({
  pages,
  rows,
  getKey,
  placeholder,
  empty,
  header,
  footer,
  gap = 0,
  topInset: givenTopInset,
  maxWidth,
  moreButton = 'secondary',
  onRefresh,
  scrollY,
  onScrollOffset,
  resetKey,
  memory,
  contentContainerStyle,
  ref,
  ...props
}: PagedListProps<Row>) {
  const { isPending, isError, refetch, hasMore = false, isLoadingMore = false, loadMore } = pages;
  const list = useRef<FlashListRef<Row>>(null);
  useImperativeHandle(ref, () => list.current!);
  const screenTop = useHeaderOrStatusBarBottom();
  const topInset = givenTopInset ?? screenTop;
  const scrolling = { scrollY, onScrollOffset, resetKey, memory, topInset };
  const { isAtTop, onScroll, restore } = useListScroll(list, scrolling);
  const bottomInset = useScreenBottomInset();
  const { left, right } = useInsetsOrNone();
  const refresh = useRefreshControl(onRefresh ?? refetch);

  // Rows hidden by a filter leave the end in sight, and each page would call for the next: one page a scroll is enough.
  const lastAutoLoadOffset = useRef<number>(undefined);
  const loadMoreAtEnd = () => {
    const offset = list.current?.getAbsoluteLastScrollOffset();
    if (!hasMore || isError || isLoadingMore || offset === lastAutoLoadOffset.current) return;
    lastAutoLoadOffset.current = offset;
    loadMore?.();
  };

  return (
    <GapContext value={gap}>
      <AnimatedFlashList<Row>
        automaticallyAdjustKeyboardInsets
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
            paddingTop: topInset,
          },
          maxWidth !== undefined && [styles.column, { maxWidth: maxWidth + 2 * spacing.md + left + right }],
          contentContainerStyle,
        ]}
        data={rows}
        keyExtractor={(row) => String(getKey(row))}
        ListFooterComponent={
          <View style={[styles.footer, rows.length > 0 && styles.belowRows]}>
            {!isPending && !isError && rows.length === 0 && empty}
            {hasMore && (moreButton || isError) && (
              <MoreButton hasFailed={isError} loading={isLoadingMore} onPress={loadMore} variant={moreButton} />
            )}
            {isLoadingMore && !moreButton && !isError && <QueryFeedback loading />}
            {footer}
          </View>
        }
        ListHeaderComponent={
          <>
            {header}
            {isError && <QueryFeedback error onRetry={() => void refetch()} />}
            {isPending && rows.length === 0 && placeholder}
          </>
        }
        // Holding the first visible row in place would scroll a list at its top when a refresh puts rows above it.
        maintainVisibleContentPosition={isAtTop ? AT_TOP : undefined}
        onCommitLayoutEffect={restore}
        onEndReached={loadMoreAtEnd}
        onScroll={onScroll}
        onScrollBeginDrag={(event) => {
          closeOpenSwipeableRow();
          props.onScrollBeginDrag?.(event);
        }}
        ref={list}
        refreshControl={<RefreshControl {...refresh} progressViewOffset={topInset} />}
      />
    </GapContext>
  );
}

const AT_TOP = { disabled: true };
/** How far beyond the window rows are drawn. It is the phone's default; a browser would draw twice as far. */
const DRAW_DISTANCE = 250;

const GapContext = createContext(0);

function RowGap() {
  return <View style={{ height: useContext(GapContext) }} />;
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
  belowRows: { marginTop: spacing.sm },
  column: { alignSelf: 'center', width: '100%' },
  failure: { textAlign: 'center' },
  footer: { gap: spacing.sm },
  more: { alignSelf: 'center' },
});
