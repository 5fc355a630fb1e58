import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { memo, useCallback, useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type ScrollViewProps } from 'react-native';
import Animated, { useAnimatedScrollHandler, useComposedEventHandler, type SharedValue } from 'react-native-reanimated';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { useHandle } from '@/ui/rendering/useHandle';
import { spacing } from '@/ui/theme';
import { useReaderPage } from '../reader/ReaderContext';
import type { TranscriptText } from '../reader/readerState';
import { DismissArea } from '../rows/DismissArea';
import { getTranscriptItemKey } from '../rows/itemType';
import { TranscriptRow } from './TranscriptRow';
import { useScrollableList } from './useScrollableList';

/** A handler of the UI thread, as `useAnimatedScrollHandler` makes it. */
export type ScrollHandler = ReturnType<typeof useAnimatedScrollHandler>;

type TranscriptListProps = Pick<ScrollViewProps, 'scrollsToTop' | 'snapToEnd' | 'snapToOffsets'> & {
  text: TranscriptText;
  paddingTop: number;
  /** What floats over the list covers this much of it. */
  topInset: number;
  paddingLeft: number;
  paddingRight: number;
  /** Height of the empty area at the end. */
  footerHeight: number;
  /** Kept free beside the first speaker, where the floating tools stand. */
  firstHeaderInset: number;
  header: ReactNode;
  footer: ReactNode;
  onHeaderLayout: (event: LayoutChangeEvent) => void;
  onScroll?: ScrollHandler;
  /** Set to the list's scroll offset. */
  scrollOffset: SharedValue<number>;
};

const AnimatedFlashList = Animated.createAnimatedComponent(FlashList) as unknown as typeof FlashList;

/** The rows of a transcript. It renders when they change, and never because of what is heard. */
export const TranscriptList = memo(function TranscriptList({
  text: { items, types },
  paddingTop,
  paddingLeft,
  paddingRight,
  footerHeight,
  firstHeaderInset,
  header,
  footer,
  onHeaderLayout,
  onScroll,
  scrollOffset,
  topInset,
  ...scrolling
}: TranscriptListProps) {
  const { reader } = useReaderPage();
  const [list, keepList] = useHandle<FlashListRef<TranscriptItem>>();
  const { renderScrollComponent, getHandle } = useScrollableList<TranscriptItem>();
  const keepOffset = useAnimatedScrollHandler((event) => scrollOffset.set(Math.max(0, event.contentOffset.y)));
  const handleScroll = useComposedEventHandler([keepOffset, onScroll ?? null]);

  /** If an error or a notice appears above the text that is read, that text stays where it is. */
  const keepText = (growth: number, headerHeight: number) => {
    const offset = scrollOffset.get();
    if (offset + topInset <= paddingTop + headerHeight) return;
    list.current?.scrollToOffset({ animated: false, offset: offset + growth });
  };

  const renderItem = useCallback(
    ({ item, index }: { item: TranscriptItem; index: number }) => (
      <TranscriptRow headerInset={firstHeaderInset} index={index} item={item} />
    ),
    [firstHeaderInset],
  );

  return (
    <AnimatedFlashList<TranscriptItem>
      {...scrolling}
      contentContainerStyle={{ paddingLeft, paddingRight, paddingTop }}
      data={items}
      getItemType={(_, index) => types[index]}
      ItemSeparatorComponent={RowGap}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      keyExtractor={getTranscriptItemKey}
      ListFooterComponent={
        <>
          {footer}
          <DismissArea
            onPress={reader.dismissMenus}
            style={{ height: footerHeight }}
            testID="transcript-footer-dismiss"
          />
        </>
      }
      ListHeaderComponent={
        <ListHeader onGrowth={keepText} onLayout={onHeaderLayout}>
          {header}
        </ListHeader>
      }
      onCommitLayoutEffect={() => list.current && reader.handleDrawn(getHandle(list.current))}
      onMomentumScrollEnd={reader.handleScrollEnd}
      onScroll={handleScroll}
      onScrollBeginDrag={reader.handleDragStart}
      onScrollEndDrag={reader.handleDragEnd}
      onViewableItemsChanged={reader.handleRowsChange}
      overScrollMode="never"
      ref={keepList}
      renderItem={renderItem}
      renderScrollComponent={renderScrollComponent}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      testID="episode-transcript-list"
      viewabilityConfig={AT_ONCE}
    />
  );
});

type ListHeaderProps = {
  onGrowth: (growth: number, heightBefore: number) => void;
  onLayout: (event: LayoutChangeEvent) => void;
  children: ReactNode;
};

function ListHeader({ onGrowth, onLayout, children }: ListHeaderProps) {
  const view = useRef<View>(null);
  const height = useRef(0);
  const measure = () => {
    const before = height.current;
    height.current = view.current?.getBoundingClientRect().height ?? before;
    if (before > 0 && height.current !== before) onGrowth(height.current - before, before);
  };
  // A list takes no command while React still draws it. The microtask comes after that, and before the frame is shown.
  useLayoutEffect(() => queueMicrotask(measure));
  return (
    <View
      onLayout={(event) => {
        onLayout(event);
        measure();
      }}
      ref={view}
    >
      {children}
    </View>
  );
}

function RowGap() {
  return <TranscriptSeparator onPress={useReaderPage().reader.dismissMenus} />;
}

const AT_ONCE = { itemVisiblePercentThreshold: 0, minimumViewTime: 0 };

/** The gap between two rows. */
function TranscriptSeparator({ onPress }: { onPress: () => void }) {
  return <DismissArea onPress={onPress} style={styles.gap} testID="transcript-separator-dismiss" />;
}

const styles = StyleSheet.create({ gap: { height: spacing.xs } });
