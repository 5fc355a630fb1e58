import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { SheetReorderableList } from '@/ui/lists/SheetReorderableList';
import { closeOpenSwipeableRow } from '@/ui/rows/openSwipeableRow';
import { SwipeableRow } from '@/ui/rows/SwipeableRow';
import type { BottomSheetListBody } from '@/ui/sheet/BottomSheetBody';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CurrentQueueCard, OfflineQueueCard } from './QueueCards';
import { DraggableQueueRow } from './QueueRow';
import { QueueSectionHeader } from './QueueSectionHeader';
import { useEntrySwipes } from './useEntrySwipes';
import type { EpisodeQueueModel } from './useEpisodeQueue';

type QueueProps = { model: EpisodeQueueModel; onOpenActions: (item: EpisodeQueueItem) => void };

/** The current episode, and below it the next ones. Their order can be changed by dragging. */
export function QueueList({
  model,
  onOpenActions,
  contentContainerStyle,
  lockSheetDrag,
  ref,
}: QueueProps & BottomSheetListBody) {
  const { busy, entryActions, locked, next, reportFailure } = model;
  const { length } = next;
  const liftedSeq = useRef<number>(null);
  const onLift = useCallback((seq: number) => {
    liftedSeq.current = seq;
  }, []);
  const renderItem = useCallback(
    ({ item, index }: { item: EpisodeQueueItem; index: number }) => (
      <DraggableQueueRow
        actions={entryActions}
        disabled={locked}
        index={index}
        item={item}
        length={length}
        onFailure={reportFailure}
        onLift={onLift}
        onOpenActions={onOpenActions}
      />
    ),
    [entryActions, length, locked, onLift, onOpenActions, reportFailure],
  );
  return (
    <SheetReorderableList
      ListEmptyComponent={NothingUpNext}
      ListHeaderComponent={<QueueListHeader model={model} onOpenActions={onOpenActions} />}
      contentContainerStyle={contentContainerStyle}
      data={next}
      dragEnabled={!busy}
      initialNumToRender={1}
      keyExtractor={getKey}
      lockSheetDrag={lockSheetDrag}
      maxToRenderPerBatch={1}
      // If the queue has changed during the drag, another episode may stand in that place.
      onReorder={(move) => model.drop(next[move.from]?.seq === liftedSeq.current ? move : NO_MOVE)}
      onScrollBeginDrag={closeOpenSwipeableRow}
      ref={ref}
      renderItem={renderItem}
      style={styles.list}
      testID="queue-list"
      updateCellsBatchingPeriod={16}
      windowSize={3}
    />
  );
}

/** The list puts its rows back only when it gets new data, so it needs a drop even if nothing moves. */
const NO_MOVE = { from: 0, to: 0 };

/** The list also asks for the row in the hand, which may have gone. */
const getKey = (item?: EpisodeQueueItem) => String(item?.seq);

function QueueListHeader({ model, onOpenActions }: QueueProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { current, download, entryActions, locked, next } = model;
  const swipe = useEntrySwipes(entryActions, locked);
  return (
    <>
      <QueueSectionHeader label={t('queue.current')} />
      {download && <OfflineQueueCard episode={download} key={download.id} onPlay={model.resumeDownload} />}
      {current && (
        <SwipeableRow
          backgroundColor={colors.card}
          itemId={current.seq}
          testID={`queue-row-${current.seq}`}
          trailing={swipe.remove(current.seq)}
        >
          <CurrentQueueCard
            item={current}
            key={current.seq} // it keeps the place at which it appeared
            onOpenActions={() => onOpenActions(current)}
            onPlay={() => entryActions.play(current.seq)}
          />
        </SwipeableRow>
      )}
      <QueueSectionHeader
        detail={next.length > 0 ? t('queue.upNextCount', { count: next.length }) : undefined}
        label={t('queue.next')}
        spaced
      />
    </>
  );
}

function NothingUpNext() {
  const { t } = useTranslation();
  return (
    <View style={styles.nothing}>
      <AppText color="muted" variant="caption">
        {t('queue.nothingUpNext')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  nothing: { alignItems: 'center', justifyContent: 'center', minHeight: 96, padding: spacing.md },
});
