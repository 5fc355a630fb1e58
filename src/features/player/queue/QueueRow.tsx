import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsActive, useReorderableDrag } from 'react-native-reorderable-list';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { DRAG_HANDLE_WIDTH, DragHandle, LiftedRowSurface } from '@/ui/rows/DragHandle';
import { SwipeableRow } from '@/ui/rows/SwipeableRow';
import { useSwipeRowAccessibility } from '@/ui/rows/swipeRowAccessibility';
import { growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { QueueIconButton } from './QueueIconButton';
import { describeEntryTime } from './upNext';
import { useEntrySwipes } from './useEntrySwipes';
import type { QueueEntryActions } from './useEpisodeQueue';

type DraggableQueueRowProps = {
  item: EpisodeQueueItem;
  /** Its place among those that come next, from 0. */
  index: number;
  length: number;
  /** The queue is being changed. */
  disabled: boolean;
  actions: QueueEntryActions;
  onFailure: (failure: unknown) => void;
  /** The row begins to follow the finger. */
  onLift: (seq: number) => void;
  onOpenActions: (item: EpisodeQueueItem) => void;
};

/** A row of the reorderable list. A swipe shows its actions, the handle moves it. Its props rarely change. */
export const DraggableQueueRow = memo(function DraggableQueueRow({
  item,
  index,
  length,
  disabled,
  actions,
  onFailure,
  onLift,
  onOpenActions,
}: DraggableQueueRowProps) {
  const { colors } = useAppTheme();
  const startDrag = useReorderableDrag();
  const active = useIsActive();
  // While the row is dragged to another place, it cannot be swiped away.
  const swipe = useEntrySwipes(actions, disabled || active);
  const onDrag = () => {
    onLift(item.seq);
    startDrag();
  };
  const onMove = (position: number) => void actions.moveTo(item.seq, position).catch(onFailure);
  return (
    <SwipeableRow
      backgroundColor={active ? 'transparent' : colors.card}
      itemId={item.seq}
      leading={swipe.playNext(item.seq)}
      testID={`queue-row-${item.seq}`}
      trailing={swipe.remove(item.seq)}
    >
      <QueueRow
        disabled={disabled}
        drag={{ active, index, length, onDrag, onMove }}
        item={item}
        onOpenActions={() => onOpenActions(item)}
        onPlay={() => actions.play(item.seq)}
        showDivider={index < length - 1 && !active}
      />
    </SwipeableRow>
  );
});

type DragState = {
  active: boolean;
  index: number;
  length: number;
  onDrag: () => void;
  onMove: (position: number) => void;
};

type QueueRowProps = {
  item: EpisodeQueueItem;
  disabled: boolean;
  drag: DragState;
  showDivider: boolean;
  onOpenActions: () => void;
  onPlay: () => void;
};

function QueueRow({ item, disabled, drag, showDivider, onOpenActions, onPlay }: QueueRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const title = item.title || t('common.untitledEpisode');
  return (
    <View style={[styles.row, { backgroundColor: drag.active ? 'transparent' : colors.card }]}>
      {drag.active && <LiftedRowSurface />}
      <DragHandle
        {...drag}
        disabled={disabled}
        labels={{
          reorder: t('queue.reorderItem', { title }),
          moveUp: t('queue.moveUp'),
          moveDown: t('queue.moveDown'),
        }}
      />
      <AppPressable
        accessibilityLabel={t('queue.playItem', { title })}
        onPress={onPlay}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
        {...useSwipeRowAccessibility()}
      >
        <Artwork imageUrl={item.podCover} style={[styles.cover, { borderColor: colors.border }]} />
        <View style={styles.texts}>
          <AppText {...rowText} numberOfLines={2} style={styles.title} variant="label">
            {title}
          </AppText>
          <View style={styles.facts}>
            {item.podName ? (
              <AppText {...rowText} color="muted" numberOfLines={1} style={styles.podcast} variant="caption">
                {item.podName}
              </AppText>
            ) : null}
            <AppText {...rowText} color="muted" style={styles.time} variant="caption">
              {`${item.podName ? '· ' : ''}${describeEntryTime(item)}`}
            </AppText>
          </View>
        </View>
      </AppPressable>
      <QueueIconButton
        color={colors.muted}
        icon={EllipsisIcon}
        label={t('common.moreActionsFor', { title })}
        onPress={onOpenActions}
      />
      {showDivider && <View style={[styles.divider, { backgroundColor: colors.border }]} />}
    </View>
  );
}

/** All rows have the same height, as dragging needs it. A larger text would not fit. */
const rowText = { maxFontSizeMultiplier: growth.little };
const COVER_SIZE = 46;

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', height: 76, paddingRight: spacing.xxs },
  main: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.sm, height: '100%' },
  pressed: { opacity: 0.65 },
  cover: { borderRadius: 10, borderWidth: StyleSheet.hairlineWidth, height: COVER_SIZE, width: COVER_SIZE },
  texts: { flex: 1, gap: 2 },
  title: { fontFamily: typography.medium, lineHeight: 19 },
  facts: { flexDirection: 'row', gap: 4 },
  podcast: { flexShrink: 1, fontFamily: typography.body },
  time: { flexShrink: 0, fontFamily: typography.body, fontVariant: ['tabular-nums'] },
  divider: {
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    left: DRAG_HANDLE_WIDTH + COVER_SIZE + spacing.sm,
    position: 'absolute',
    right: spacing.md,
  },
});
