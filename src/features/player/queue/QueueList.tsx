import { StyleSheet, View } from 'react-native';
import { useTranslation } from 'react-i18next';
import ListStartIcon from 'lucide-react-native/icons/list-start';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import ReorderableList from 'react-native-reorderable-list';
import { scheduleOnRN } from 'react-native-worklets';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { AppText } from '@/ui/AppText';
import { closeOpenSwipeableRow } from '@/ui/rows/openSwipeableRow';
import { SwipeableRow, type SwipeRowAction } from '@/ui/rows/SwipeableRow';
import type { BottomSheetListBody } from '@/ui/sheet/BottomSheetBody';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CurrentQueueCard, OfflineQueueCard } from './QueueCards';
import { DraggableQueueRow } from './QueueRow';
import { QueueSectionHeader } from './QueueSectionHeader';
import type { EpisodeQueueModel } from './useEpisodeQueue';

type QueueProps = { model: EpisodeQueueModel; onOpenActions: (item: EpisodeQueueItem) => void };

/** What plays, and below it what comes next, in an order that can be dragged. */
export function QueueList({
  model,
  onOpenActions,
  contentContainerStyle,
  lockSheetDrag,
  ref,
}: QueueProps & BottomSheetListBody) {
  const { busy, next } = model;
  const swipe = useSwipeActions(model);
  return (
    <ReorderableList
      ListEmptyComponent={NothingUpNext}
      ListHeaderComponent={<QueueListHeader model={model} onOpenActions={onOpenActions} />}
      cellAnimations={{ opacity: 1 }}
      contentContainerStyle={contentContainerStyle}
      data={next}
      dragEnabled={!busy}
      keyExtractor={({ seq }) => String(seq)}
      onDragEnd={() => {
        'worklet';
        if (lockSheetDrag) scheduleOnRN(lockSheetDrag, false);
      }}
      onDragStart={() => {
        'worklet';
        if (lockSheetDrag) scheduleOnRN(lockSheetDrag, true);
      }}
      onReorder={model.drop}
      onScrollBeginDrag={closeOpenSwipeableRow}
      ref={ref}
      renderItem={({ item, index }) => (
        <DraggableQueueRow
          disabled={busy}
          index={index}
          item={item}
          length={next.length}
          onMove={(position) => void model.moveTo(item.seq, position).catch(model.reportFailure)}
          onOpenActions={() => onOpenActions(item)}
          onPlay={() => model.playEntry(item.seq)}
          showDivider={index < next.length - 1}
          swipeActions={{ leading: swipe.playNext(item), trailing: swipe.remove(item) }}
        />
      )}
      shouldUpdateActiveItem
      showsVerticalScrollIndicator={false}
      style={styles.list}
      testID="queue-list"
    />
  );
}

function useSwipeActions({ busy, playNext, remove }: EpisodeQueueModel) {
  const { t } = useTranslation();
  const errorMessage = t('queue.failedDescription');
  return {
    playNext: ({ seq }: EpisodeQueueItem): SwipeRowAction | null =>
      busy
        ? null
        : {
            errorMessage,
            icon: ListStartIcon,
            label: t('queue.playNext'),
            onPress: () => playNext(seq),
            tone: 'neutral',
          },
    remove: ({ seq }: EpisodeQueueItem): SwipeRowAction | null =>
      busy
        ? null
        : {
            errorMessage,
            icon: Trash2Icon,
            label: t('queue.remove'),
            onPress: () => remove(seq),
            removesRow: true,
            tone: 'danger',
          },
  };
}

function QueueListHeader({ model, onOpenActions }: QueueProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { current, download, next } = model;
  const swipe = useSwipeActions(model);
  return (
    <>
      <QueueSectionHeader label={t('queue.current')} />
      {download && <OfflineQueueCard episode={download} key={download.id} onPlay={model.resumeDownload} />}
      {current && (
        <SwipeableRow
          backgroundColor={colors.card}
          key={current.seq}
          testID={`queue-row-${current.seq}`}
          trailing={swipe.remove(current)}
        >
          <CurrentQueueCard
            item={current}
            onOpenActions={() => onOpenActions(current)}
            onPlay={() => model.playEntry(current.seq)}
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
