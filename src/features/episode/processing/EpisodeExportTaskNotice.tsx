/*
 * Shows a small card with one row for each export task of an episode, and nothing when there are
 * none. One query feeds the card: its tasks are the rows, and together with the focus of the
 * screen they also decide how soon it asks again. Pressing a row leads to the exports page,
 * filtered by what the status of that task maps to.
 */
import { useQuery } from '@tanstack/react-query';
import { useIsFocused, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import type { ExportTask } from '@/core/client/records/exports';
import { useAuth } from '@/core/session/AuthProvider';
import { getEpisodeExportTaskPollInterval, getExportTaskFilter } from '@/features/export/exportTaskStatus';
import { exportTaskSummaryRead } from '@/features/export/tasks/exportTaskReads';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { paperSurface } from '@/ui/drawing/paperSurface';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Where the episode is being sent by itself, once it is ready. Nothing at all when that is nowhere. */
export function EpisodeExportTaskNotice({ episodeId }: { episodeId: string }) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const isFocused = useIsFocused();
  const signedIn = useAuth().user !== null;
  // Signed out, the query is disabled and neither fetches nor polls.
  const { data } = useQuery({
    ...exportTaskSummaryRead(episodeId),
    enabled: signedIn,
    // Worked out anew from the latest answer, so the pace can change as the tasks do. Before the
    // first answer there is no data, and the tasks are undefined.
    refetchInterval: ({ state }) => getEpisodeExportTaskPollInterval(state.data?.tasks, isFocused),
  });
  // Loading, a failed first read and an empty list all end here.
  if (!data?.tasks?.length) return null;
  // With two or more tasks the title and every row take a full line each.
  const hasMany = data.tasks.length > 1;
  return (
    <View style={[styles.card, paperSurface(colors.card, isDark)]} testID="episode-export-tasks">
      <AppText accessibilityRole="header" style={hasMany && styles.ownLine} variant="label">
        {t('exportTasks.episodeNoticeTitle')}
      </AppText>
      {data.tasks.map((task) => (
        <TaskRow hasOwnLine={hasMany} key={task.id} task={task} />
      ))}
    </View>
  );
}

type TaskRowProps = { hasOwnLine: boolean; task: ExportTask };

function TaskRow({ hasOwnLine, task: { status, target } }: TaskRowProps) {
  const router = useRouter();
  const { colors } = useAppTheme();
  // Two groups of texts are tried in turn. A target that neither knows is shown by its raw name,
  // so its row never lacks a destination; the status falls back in the same way.
  const destination = textOf('processExport.destinations', target) ?? textOf('exportTasks.targets', target) ?? target;
  return (
    <AppPressable
      accessibilityRole="link"
      hitSlop={{ bottom: 6, top: 6 }}
      onPress={() => router.push({ pathname: '/exports', params: { filter: getExportTaskFilter(status) } })}
      style={({ pressed }) => [styles.row, hasOwnLine && styles.ownLine, pressed && styles.pressed]}
    >
      <AppText color="muted" style={styles.text} variant="caption">
        {`${destination} · ${textOf('exportTasks.statuses', status) ?? status}`}
      </AppText>
      <ChevronRightIcon color={colors.muted} size={16} />
    </AppPressable>
  );
}

/**
 * A row is at least 32 high and its hit slop asks for 6 more above and below, 44 in all, as far as
 * the bounds of the card allow.
 */
const styles = StyleSheet.create({
  // A single destination stands beside the title while there is room: this is a remark above what the listener reads.
  card: {
    alignItems: 'center',
    borderRadius: radii.md,
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    // The first heading of a page is lifted towards what stands above it.
    marginBottom: spacing.xs,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
  },
  ownLine: { width: '100%' },
  pressed: { opacity: 0.64 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    flexGrow: 1,
    gap: spacing.xs,
    justifyContent: 'space-between',
    maxWidth: '100%',
    minHeight: 32,
  },
  text: { flexShrink: 1 },
});
