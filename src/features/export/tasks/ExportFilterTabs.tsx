import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { useAppTheme } from '@/ui/ThemeProvider';
import { UnderlinedTabs } from '@/ui/toolbar/UnderlinedTabs';
import { exportAttentionRead } from '../exportAttention';
import type { ExportTaskFilter } from '../exportTaskStatus';

const filters: readonly ExportTaskFilter[] = ['attention', 'active', 'completed'];

type ExportFilterTabsProps = { value: ExportTaskFilter; onChange: (filter: ExportTaskFilter) => void };

export function ExportFilterTabs({ value, onChange }: ExportFilterTabsProps) {
  const { t } = useTranslation();
  const isElsewhere = value !== 'attention';
  const { data } = useQuery({ ...exportAttentionRead, enabled: isElsewhere });
  const needsAttention = isElsewhere && (data?.unread ?? 0) > 0;
  return (
    <UnderlinedTabs
      accessibilityLabel={t('exportTasks.title')}
      onChange={onChange}
      tabs={filters.map((filter) => ({
        label: t(`exportTasks.filters.${filter}`),
        mark: filter === 'attention' && needsAttention && <AttentionMark />,
        value: filter,
      }))}
      testID="export-filter"
      value={value}
    />
  );
}

function AttentionMark() {
  const { colors } = useAppTheme();
  return <View style={[styles.mark, { backgroundColor: colors.danger }]} testID="export-attention-dot" />;
}

const styles = StyleSheet.create({ mark: { borderRadius: 3.5, height: 7, width: 7 } });
