/*
 * Lists export tasks under a status filter, with a second filter by kind for completed tasks. The
 * route reads both filters from the link and hands them over as starting values; from then on the
 * screen holds them in its own state. The tabs, and the buttons of an empty list, change the same
 * filter state, which then selects the rows that the list reads. Signed-out users get a prompt to
 * sign in instead, and no tasks are read.
 */
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import ClockIcon from 'lucide-react-native/icons/clock';
import ListChecksIcon from 'lucide-react-native/icons/list-checks';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ExportTask } from '@/core/client/records/exports';
import { useAuth } from '@/core/session/AuthProvider';
import { GlassPage, type GlassPageFrame } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ToolbarSegmentedControl } from '@/ui/toolbar/ToolbarSegmentedControl';
import {
  parseExportTaskFilter,
  parseExportTaskKind,
  type ExportTaskFilter,
  type ExportTaskKindFilter,
} from './exportTaskStatus';
import { ExportFilterTabs } from './tasks/ExportFilterTabs';
import { ExportTaskListSkeleton } from './tasks/ExportTaskListSkeleton';
import { ExportTaskDivider, ExportTaskRow } from './tasks/ExportTaskRow';
import { useExportTaskActions } from './tasks/useExportTaskActions';
import { useExportTasks } from './tasks/useExportTasks';

/** The page begins anew when a link names another filter. */
export function ExportTasksRoute() {
  const params = usePageParams();
  const filter = parseExportTaskFilter(params.filter);
  // The kind is parsed together with the filter, so the filter has to be known first.
  const kind = parseExportTaskKind(filter, params.kind);
  // State takes its initial value only on mount, so a new link would otherwise change nothing on a
  // mounted screen. The key forces a remount: going from `attention-all` to `completed-clip`
  // starts the screen again with both new values. A tab pressed by the user leaves the key alone.
  return <ExportTasksScreen initialFilter={filter} initialKind={kind} key={`${filter}-${kind}`} />;
}

type ExportTasksScreenProps = { initialFilter?: ExportTaskFilter; initialKind?: ExportTaskKindFilter };

/** What the service sends by itself: episodes once they are processed, and clips once they are made. */
function ExportTasksScreen({ initialFilter = 'attention', initialKind = 'all' }: ExportTasksScreenProps) {
  const { t } = useTranslation();
  const signedIn = useAuth().user !== null;
  const [filter, setFilter] = useState(initialFilter);
  // Survives a change of tab: someone who picks clips under completed, looks at active tasks and
  // comes back finds clips still chosen.
  const [chosenKind, setKind] = useState(initialKind);
  // Returns after the hooks above, which must run in the same order on every render.
  if (!signedIn) {
    return (
      <SignedOutScreen
        description={t('exportTasks.signInDescription')}
        icon={ListChecksIcon}
        showBack
        title={t('exportTasks.title')}
        tone="warm"
      />
    );
  }
  // The kind counts only for completed tasks. On the other tabs its control is hidden and the list
  // gets `all`, so a hidden choice can't narrow what is shown.
  const isCompleted = filter === 'completed';
  return (
    <GlassPage
      description={t('exportTasks.description')}
      dock={
        <View style={styles.dock}>
          <ExportFilterTabs onChange={setFilter} value={filter} />
          {isCompleted && <KindControl onChange={setKind} value={chosenKind} />}
        </View>
      }
      testID="screen-export-tasks"
      maxWidth={READABLE_CONTENT_MAX_WIDTH}
      title={t('exportTasks.title')}
      tone="warm"
    >
      {(frame) => (
        <ExportTaskList filter={filter} frame={frame} kind={isCompleted ? chosenKind : 'all'} onFilter={setFilter} />
      )}
    </GlassPage>
  );
}

/**
 * Sets the order of the segments. Each value also completes a translation key, so a new kind needs
 * a text under `exportTasks.kinds`.
 */
const kinds: readonly ExportTaskKindFilter[] = ['all', 'episode', 'clip'];

function KindControl(props: { value: ExportTaskKindFilter; onChange: (kind: ExportTaskKindFilter) => void }) {
  const { t } = useTranslation();
  return (
    <ToolbarSegmentedControl
      {...props}
      accessibilityLabel={t('exportTasks.kindFilterLabel')}
      options={kinds.map((value) => ({ label: t(`exportTasks.kinds.${value}`), value }))}
    />
  );
}

type ExportTaskListProps = {
  frame: GlassPageFrame;
  filter: ExportTaskFilter;
  kind: ExportTaskKindFilter;
  onFilter: (filter: ExportTaskFilter) => void;
};

function ExportTaskList({ frame, filter, kind, onFilter }: ExportTaskListProps) {
  const tasks = useExportTasks(filter, kind);
  const { onAct, running } = useExportTaskActions();
  // The row renderer keeps its identity until `running` or `onAct` changes. It must depend on
  // `running`, or a row would go on showing an outdated busy state after its action starts or
  // ends.
  const renderTask = useCallback(
    ({ item }: { item: ExportTask }) => <ExportTaskRow busy={running.includes(item.id)} onAct={onAct} task={item} />,
    [onAct, running],
  );
  // The retention note needs at least one row, so it doesn't appear beneath the empty message.
  // `resetKey` joins both filters, for example `completed clip`, and so differs for each list that
  // can be shown.
  return (
    <PagedList
      {...frame}
      empty={<NoTasks filter={filter} onFilter={onFilter} />}
      footer={tasks.rows.length > 0 && <RetentionNote />}
      getKey={getTaskId}
      ItemSeparatorComponent={ExportTaskDivider}
      moreButton={null}
      pages={tasks}
      placeholder={<ExportTaskListSkeleton />}
      renderItem={renderTask}
      resetKey={`${filter} ${kind}`}
      rows={tasks.rows}
    />
  );
}

/**
 * Defined outside the component, so the list gets the same function on each render.
 */
const getTaskId = ({ id }: ExportTask) => id;

/**
 * `satisfies` makes the compiler demand an entry for each filter, while `as const` keeps the
 * messages as literal keys that `t` can check.
 */
const emptyTexts = {
  active: { icon: ClockIcon, message: 'exportTasks.emptyActive' },
  attention: { icon: CircleCheckIcon, message: 'exportTasks.emptyAttention' },
  completed: { icon: ListChecksIcon, message: 'exportTasks.emptyOther' },
} as const satisfies Record<ExportTaskFilter, { icon: AppIcon; message: string }>;

/**
 * Only an empty attention list offers ways onward. Its buttons call the same setter as the tabs,
 * so the tab selection moves along with the list.
 */
function NoTasks({ filter, onFilter }: Pick<ExportTaskListProps, 'filter' | 'onFilter'>) {
  const { t } = useTranslation();
  const { icon, message } = emptyTexts[filter];
  return (
    <>
      <QueryFeedback icon={icon} message={t(message)} />
      {filter === 'attention' && (
        <View style={styles.ways}>
          <AppButton
            label={t('exportTasks.actions.viewInProgress')}
            onPress={() => onFilter('active')}
            size="small"
            variant="outline"
          />
          <AppButton
            label={t('exportTasks.actions.viewCompleted')}
            onPress={() => onFilter('completed')}
            size="small"
            variant="outline"
          />
        </View>
      )}
    </>
  );
}

function RetentionNote() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.note, { borderColor: colors.border }]}>
      <AppText color="muted" variant="caption">
        {t('exportTasks.retention')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  dock: { gap: spacing.xs },
  note: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: spacing.sm },
  ways: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.xs,
    justifyContent: 'center',
    marginTop: spacing.md,
  },
});
