import SettingsIcon from 'lucide-react-native/icons/settings-2';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { OpmlImport, OpmlItemUpdate } from '@/core/client/records/imports';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { SelectionMark } from '@/ui/controls/SelectionMark';
import { ProgressBar } from '@/ui/ProgressBar';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ToolbarSegmentedControl } from '@/ui/toolbar/ToolbarSegmentedControl';
import { getOpmlImportProgress, isOpmlImportTerminal, opmlResultFilters, type OpmlResultFilter } from './opmlImport';
import type { OpmlChoices } from './opmlChoices';

type OpmlStatusCardProps = {
  job: OpmlImport;
  choices: OpmlChoices;
  filter: OpmlResultFilter;
  onFilter: (filter: OpmlResultFilter) => void;
  onEdit: (edits: readonly OpmlItemUpdate[]) => void;
  onOpenBulk: () => void;
};

/** The progress of the import, and actions for all feeds below. */
export function OpmlStatusCard({ job, choices, filter, onFilter, onEdit, onOpenBulk }: OpmlStatusCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const caption = useCaption(job);
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <View style={styles.top}>
        <AppText accessibilityLiveRegion="polite" style={styles.status} variant="label">
          {/* A later service may have other states. */}
          {textOf('opmlImport.statuses', job.status) ?? t('opmlImport.title')}
        </AppText>
        <Progress job={job} />
      </View>
      {caption !== null && (
        <AppText color="muted" variant="caption">
          {caption}
        </AppText>
      )}
      {choices.isEditable && <BulkRow onEdit={onEdit} onOpenBulk={onOpenBulk} choices={choices} />}
      {isOpmlImportTerminal(job.status) && (
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          style={styles.filters}
        >
          <ToolbarSegmentedControl
            accessibilityLabel={t('opmlImport.title')}
            onChange={onFilter}
            options={opmlResultFilters.map((value) => ({ label: t(`opmlImport.filters.${value}`), value }))}
            value={filter}
          />
        </ScrollView>
      )}
    </View>
  );
}

function useCaption(job: OpmlImport): string | null {
  const { t } = useTranslation();
  const { status, totalCount, alreadyFollowingCount, succeededCount, failedCount } = job;
  if (status === 'Validating' || status === 'Importing') return t('opmlImport.background');
  if (!isOpmlImportTerminal(status)) return null;
  if (totalCount > 0 && alreadyFollowingCount === totalCount) return t('opmlImport.allAlreadyFollowing');
  const counts = { failed: failedCount, following: alreadyFollowingCount, imported: succeededCount };
  return t('opmlImport.resultSummary', counts);
}

function Progress({ job }: { job: OpmlImport }) {
  const { t } = useTranslation();
  const { phase, done, total } = getOpmlImportProgress(job);
  return (
    <View style={styles.progress}>
      <ProgressBar
        label={t(`opmlImport.progress.${phase}`, { done, total })}
        progress={total === 0 ? 0 : (done / total) * 100}
      />
      <AppText aria-hidden color="muted" style={styles.counts} variant="caption">
        {t(`opmlImport.progressShort.${phase}`, { done, total })}
      </AppText>
    </View>
  );
}

function BulkRow({ choices, onEdit, onOpenBulk }: Pick<OpmlStatusCardProps, 'choices' | 'onEdit' | 'onOpenBulk'>) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { selectable, selected } = choices;
  const areAllSelected = selectable.length > 0 && selected.length === selectable.length;
  const areSomeSelected = selected.length > 0 && !areAllSelected;
  const toggleAll = () => onEdit(selectable.map(({ id }) => ({ id, selected: !areAllSelected })));
  return (
    <View style={[styles.bulk, { borderColor: colors.border }]}>
      <AppPressable
        accessibilityLabel={t('opmlImport.selectAll')}
        accessibilityRole="checkbox"
        accessibilityState={{ checked: areSomeSelected ? 'mixed' : areAllSelected }}
        disabled={selectable.length === 0}
        onPress={toggleAll}
        style={({ pressed }) => [styles.selectAll, pressed && styles.pressed]}
        testID="opml-select-all"
      >
        <SelectionMark checked={areAllSelected} indeterminate={areSomeSelected} />
        <AppText style={styles.selectedText} variant="caption">
          {t('opmlImport.selected', { selected: selected.length, total: selectable.length })}
        </AppText>
      </AppPressable>
      <AppButton
        disabled={selected.length === 0}
        icon={SettingsIcon}
        label={t('opmlImport.actions.bulk')}
        onPress={onOpenBulk}
        size="small"
        variant="secondary"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    gap: spacing.sm,
    marginBottom: spacing.xs,
    padding: spacing.md,
  },
  top: { alignItems: 'center', columnGap: spacing.md, flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.xs },
  status: { flexGrow: 1, flexShrink: 1, fontSize: 17, lineHeight: 22 },
  progress: { flexBasis: 130, flexGrow: 1, gap: 5 },
  counts: { fontVariant: ['tabular-nums'], textAlign: 'right' },
  bulk: {
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginBottom: -spacing.xxs,
    paddingTop: spacing.xs,
  },
  selectAll: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: spacing.sm, minHeight: 44 },
  selectedText: { flexShrink: 1, fontFamily: typography.medium, fontVariant: ['tabular-nums'] },
  pressed: { opacity: 0.64 },
  filters: { flexGrow: 0 },
});
