import AlertIcon from 'lucide-react-native/icons/circle-alert';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ExportTask } from '@/core/client/records/exports';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { StatusPill, StatusPillSkeleton } from '@/ui/controls/StatusPill';
import type { StatusPillTone } from '@/ui/controls/statusPillColors';
import { formatMediumDateAndTime } from '@/ui/dates';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  getClipTaskTitle,
  getExportTaskError,
  getExportTaskFilter,
  getExportTaskOptionSummary,
  getExportTaskTone,
  type ExportTaskStatus,
} from '../exportTaskStatus';
import { TargetIcon } from '../records/TargetIcon';
import { ExportTaskButtons, type ExportTaskButtonsProps } from './ExportTaskButtons';

type ExportTaskRowProps = Omit<ExportTaskButtonsProps, 'style'>;

export const ExportTaskRow = memo(function ExportTaskRow({ task, busy, onAct }: ExportTaskRowProps) {
  return (
    <View style={styles.row} testID={`export-task-${task.id}`}>
      <TaskBody task={task} />
      <ExportTaskButtons busy={busy} onAct={onAct} style={styles.buttons} task={task} />
    </View>
  );
});

export const ExportTaskRowSkeleton = () => (
  <View style={[styles.row, styles.body]}>
    <Skeleton style={styles.badge} />
    <View style={styles.texts}>
      <View style={styles.heading}>
        <SkeletonTextLine style={useTitleStyle()} variant="label" width="92%" />
        <StatusPillSkeleton width={82} />
      </View>
      <SkeletonTextLine variant="caption" width="86%" />
      <SkeletonTextLine variant="caption" width="64%" />
    </View>
  </View>
);

/** Between two rows. */
export function ExportTaskDivider() {
  const { colors } = useAppTheme();
  return <View style={[styles.divider, { backgroundColor: colors.border }]} />;
}

function TaskBody({ task }: { task: ExportTask }) {
  const { t } = useTranslation();
  const { openContent } = useContentNavigation();
  const locale = useFormattingLocale();
  const { clip, createdAt, episodeId, episodeTitle, errorCode, kind, status, target } = task;
  const isClip = kind === 'clip';
  const options = getExportTaskOptionSummary(t, task);
  const open = () =>
    isClip && clip
      ? openContent({ pathname: '/clips/[id]', params: { id: clip.id } })
      : openContent({ pathname: '/episodes/[id]', params: { id: episodeId, newId: '1' } });
  return (
    <AppPressable
      accessibilityHint={t(isClip ? 'exportTasks.actions.viewClip' : 'exportTasks.actions.viewEpisode')}
      accessibilityRole="link"
      onPress={open}
      style={({ pressed }) => [styles.body, pressed && styles.pressed]}
    >
      <DestinationBadge isClip={isClip} target={target} />
      <View style={styles.texts}>
        <View style={styles.heading}>
          <AppText numberOfLines={2} style={useTitleStyle()} variant="label">
            {isClip ? getClipTaskTitle(t, task) : episodeTitle || t('common.untitledEpisode')}
          </AppText>
          <TaskStatus status={status} />
        </View>
        {isClip && (
          <AppText color="muted" numberOfLines={1} variant="caption">
            {episodeTitle}
          </AppText>
        )}
        <AppText color="muted" variant="caption">
          {t('exportTasks.scheduled', {
            date: formatMediumDateAndTime(createdAt, locale) ?? createdAt,
            target: textOf('exportTasks.targets', target) ?? target,
          })}
        </AppText>
        {options && (
          <AppText color="muted" variant="caption">
            {options}
          </AppText>
        )}
        {errorCode && <TaskError text={getExportTaskError(t, errorCode)} />}
      </View>
    </AppPressable>
  );
}

function DestinationBadge({ isClip, target }: { isClip: boolean; target: ExportTask['target'] }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.badge, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
      <TargetIcon color={colors.foreground} size={17} target={target} />
      {isClip && (
        <View style={[styles.clipMark, { backgroundColor: colors.card, borderColor: colors.border }]}>
          <ScissorsIcon color={colors.foreground} size={10} />
        </View>
      )}
    </View>
  );
}

function TaskStatus({ status }: { status: ExportTaskStatus }) {
  const tone = getPillTone(status);
  return (
    <StatusPill
      label={textOf('exportTasks.statuses', status) ?? status}
      showDot={tone === 'success' || tone === 'accent'}
      testID={`export-task-status-${status}`}
      tone={tone}
    />
  );
}

function getPillTone(status: ExportTaskStatus): StatusPillTone {
  switch (getExportTaskTone(status)) {
    case 'success':
      return 'success';
    case 'attention':
      return status === 'Partial' ? 'warning' : 'danger';
    case 'neutral':
      return getExportTaskFilter(status) === 'active' ? 'accent' : 'neutral';
  }
}

function TaskError({ text }: { text: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.error, { backgroundColor: `${colors.danger}12` }]}>
      <View style={styles.errorIcon}>
        <AlertIcon color={colors.danger} size={14} />
      </View>
      <AppText color="danger" style={styles.errorText} textBreakStrategy="balanced" variant="caption">
        {text}
      </AppText>
    </View>
  );
}

/** Beside the status, a title in larger text would be cut after two or three words. */
const useTitleStyle = () => (useTextScale() > growth.little ? styles.fullTitle : styles.title);

const BADGE_SIZE = 36;
/** Where the row's texts begin. The lines between rows begin there too. */
const TEXT_INSET = BADGE_SIZE + spacing.sm;

const styles = StyleSheet.create({
  row: { gap: spacing.sm, paddingVertical: 14 },
  body: { flexDirection: 'row', gap: spacing.sm },
  pressed: { opacity: 0.68 },
  badge: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: StyleSheet.hairlineWidth,
    height: BADGE_SIZE,
    justifyContent: 'center',
    width: BADGE_SIZE,
  },
  clipMark: {
    alignItems: 'center',
    borderRadius: 9,
    borderWidth: StyleSheet.hairlineWidth,
    bottom: -4,
    height: 17,
    justifyContent: 'center',
    position: 'absolute',
    right: -4,
    width: 17,
  },
  texts: { flex: 1, gap: 3, minWidth: 0 },
  heading: {
    alignItems: 'flex-start',
    columnGap: spacing.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: spacing.xxs,
  },
  /** A status that leaves the title less room than this goes below it. */
  title: { flexBasis: '40%', flexGrow: 1 },
  fullTitle: { flexBasis: '100%', flexGrow: 1 },
  error: { borderRadius: radii.sm, flexDirection: 'row', gap: 6, marginTop: spacing.xxs, padding: 10 },
  errorIcon: { marginTop: 2 },
  errorText: { flex: 1 },
  buttons: { paddingLeft: TEXT_INSET },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: TEXT_INSET },
});
