import { StyleSheet, View } from 'react-native';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { closeOpenSwipeableRow } from '@/ui/rows/openSwipeableRow';
import { BottomSheetFullBleed, BottomSheetList } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { EpisodeQueueSkeleton } from './EpisodeQueueSkeleton';
import { QueueList } from './QueueList';
import type { EpisodeQueueModel } from './useEpisodeQueue';

type QueuePageProps = {
  model: EpisodeQueueModel;
  bottomSpace: number;
  /** False while the sheet opens. Rendering the list would disturb the animation. */
  listReady: boolean;
  onClose: () => void;
  onOpenActions: (item: EpisodeQueueItem) => void;
  onOpenOptions: () => void;
};

export function QueuePage({ model, bottomSpace, listReady, onClose, onOpenActions, onOpenOptions }: QueuePageProps) {
  const { t } = useTranslation();
  const { download, failed, isUnknown, loading, queue } = model;
  const isEmpty = queue.length === 0 && !download;
  // A queue that was read before stays in sight below the notice of a failed read.
  const hasList = queue.length > 0 || (download !== null && !loading && !isUnknown);
  return (
    <BottomSheetScaffold
      actions={<OptionsButton onPress={onOpenOptions} />}
      description={
        !(isUnknown && isEmpty) && <SyncStatus count={queue.length} isKnown={!loading} isSynced={model.isSynced} />
      }
      onClose={onClose}
      style={styles.page}
      title={t('queue.title')}
    >
      {failed && (
        <View style={styles.failure}>
          <QueryFeedback error onRetry={model.refresh} />
        </View>
      )}
      {!loading && !isUnknown && isEmpty && <EmptyQueue />}
      {(loading || (hasList && !listReady)) && (
        <BottomSheetFullBleed style={styles.fill}>
          <EpisodeQueueSkeleton />
        </BottomSheetFullBleed>
      )}
      {!loading && hasList && listReady && (
        <BottomSheetList contentContainerStyle={{ paddingBottom: bottomSpace }} style={styles.fill}>
          {(sheet) => <QueueList {...sheet} model={model} onOpenActions={onOpenActions} />}
        </BottomSheetList>
      )}
    </BottomSheetScaffold>
  );
}

type SyncStatusProps = {
  count: number;
  /** Until the queue has been read, there is only room for this line. */
  isKnown: boolean;
  isSynced: boolean;
};

function SyncStatus({ count, isKnown, isSynced }: SyncStatusProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View aria-hidden={!isKnown} style={[styles.status, !isKnown && styles.unknown]} testID="queue-sync-status">
      <View
        style={[styles.dot, { backgroundColor: isSynced ? colors.accent : colors.muted }, !isSynced && styles.dimDot]}
      />
      <AppText color="muted" fits={1} style={styles.statusText} variant="caption">
        {t(isSynced ? 'queue.syncedDescription' : 'queue.localDescription', { count })}
      </AppText>
    </View>
  );
}

function OptionsButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={t('queue.options')}
      hitSlop={4}
      onPress={() => {
        closeOpenSwipeableRow();
        onPress();
      }}
      style={({ pressed }) => [styles.options, { backgroundColor: colors.cardSecondary }, pressed && styles.pressed]}
      testID="queue-options-button"
    >
      <EllipsisIcon color={colors.foreground} size={18} />
    </AppPressable>
  );
}

function EmptyQueue() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.empty}>
      <View style={[styles.tile, { backgroundColor: colors.cardSecondary }]}>
        <ListMusicIcon color={colors.muted} size={24} />
      </View>
      <AppText color="muted" style={styles.emptyText}>
        {t('queue.empty')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  fill: { flex: 1 },
  failure: { paddingHorizontal: spacing.md },
  status: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  unknown: { opacity: 0 },
  dot: { borderRadius: 3, height: 6, width: 6 },
  dimDot: { opacity: 0.45 },
  statusText: { flexShrink: 1 },
  options: { alignItems: 'center', borderRadius: radii.pill, height: 36, justifyContent: 'center', width: 36 },
  pressed: { opacity: 0.65 },
  empty: { alignItems: 'center', flex: 1, gap: spacing.md, justifyContent: 'center', padding: spacing.xl },
  tile: { alignItems: 'center', borderRadius: radii.pill, height: 52, justifyContent: 'center', width: 52 },
  emptyText: { textAlign: 'center' },
});
