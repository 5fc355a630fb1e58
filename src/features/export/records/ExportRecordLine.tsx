import { StyleSheet, View } from 'react-native';
import type { ExportRecord } from '@/core/client/records/exports';
import { AppText } from '@/ui/AppText';
import { ExportStatusDot } from '@/ui/rows/ExportCard';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { OpenResultLink } from './OpenResultLink';
import { TargetIcon } from './TargetIcon';
import { useDescribeExportRecord, type ExportTargetLabel } from './useDescribeExportRecord';

type ExportRecordLineProps = { record: ExportRecord; targetLabel?: ExportTargetLabel; variant?: 'inline' | 'banner' };

/** Tells that something was already sent, and leads to what was made there. */
export function ExportRecordLine({ record, targetLabel = record.target, variant = 'inline' }: ExportRecordLineProps) {
  const { colors } = useAppTheme();
  const describe = useDescribeExportRecord();
  const isBanner = variant === 'banner';
  return (
    <View
      style={
        isBanner
          ? [styles.banner, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]
          : styles.inline
      }
    >
      <View style={[styles.fact, isBanner && styles.wideFact]}>
        {isBanner ? (
          <ExportStatusDot status={record.status === 'pending' ? 'pending' : 'sent'} />
        ) : (
          <TargetIcon color={colors.muted} size={13} target={record.target} />
        )}
        <AppText color="muted" style={isBanner ? styles.fill : styles.shrink} variant="caption">
          {describe(record, targetLabel)}
        </AppText>
      </View>
      {record.externalUrl && (
        <OpenResultLink address={record.externalUrl} look={isBanner ? 'strong' : 'muted'} target={targetLabel} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  inline: {
    alignItems: 'center',
    columnGap: spacing.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: spacing.xxs,
  },
  /** Its mark stays beside the text when the link goes below. */
  fact: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: spacing.xxs },
  wideFact: { flex: 1, gap: 10 },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
});
