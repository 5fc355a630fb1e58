import { useRouter } from 'expo-router';
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ExportTask } from '@/core/client/records/exports';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { getExportTaskOpenLabel } from '../exportTaskStatus';
import { openExportResult } from '../records/openExportResult';
import type { ExportTaskAction } from './useExportTaskActions';

export type ExportTaskButtonsProps = {
  task: ExportTask;
  /** The listener's retry or cancellation of this task is on its way. */
  busy: boolean;
  onAct: (task: ExportTask, action: ExportTaskAction) => void;
  style?: StyleProp<ViewStyle>;
};

/** What can be done about a task in its present state. */
export function ExportTaskButtons({ task, busy, onAct, style }: ExportTaskButtonsProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { canRetry, externalUrl, status, target } = task;
  const canCancel = status === 'Waiting' || status === 'PendingSync';
  const hasFailed = status === 'ExportFailed';
  if (!canRetry && !externalUrl && !canCancel && !hasFailed) return null;
  return (
    <View style={[styles.row, style]}>
      {canRetry && (
        <AppButton
          icon={RefreshIcon}
          iconSize={15}
          label={t('exportTasks.actions.retry')}
          loading={busy}
          onPress={() => onAct(task, 'retry')}
          size="small"
          variant="secondary"
        />
      )}
      {externalUrl && (
        <AppButton
          icon={ArrowUpRightIcon}
          iconSize={15}
          label={getExportTaskOpenLabel(t, target)}
          onPress={() => void openExportResult(externalUrl)}
          size="small"
          variant="outline"
        />
      )}
      {canCancel && (
        <AppButton
          label={t('exportTasks.actions.cancel')}
          loading={busy}
          onPress={() => onAct(task, 'cancel')}
          size="small"
          variant="outline"
        />
      )}
      {hasFailed && (
        <AppButton
          label={t('exportTasks.actions.destinationSettings')}
          onPress={() => router.push('/connections')}
          size="small"
          variant="ghost"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs } });
