import CheckIcon from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { getStatusPillColors } from '@/ui/controls/statusPillColors';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { ExportCardDivider } from '@/ui/rows/ExportCard';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { isTranslationInProgress, type TranslationStatus } from './useEpisodeTranslations';

type TranslationLanguageRowProps = {
  label: string;
  shortLabel: string;
  description?: string;
  status?: TranslationStatus;
  selected: boolean;
  requesting?: boolean;
  /** Below another row. */
  separated?: boolean;
  /** Without it the row can't be pressed. */
  onPress?: () => void;
};

/** A language to read in: ready, chosen, on its way or failed. */
export function TranslationLanguageRow({
  label,
  shortLabel,
  description,
  status,
  selected,
  requesting = false,
  separated = false,
  onPress,
}: TranslationLanguageRowProps) {
  const { colors, isDark } = useAppTheme();
  const danger = getStatusPillColors('danger', isDark, colors);
  const hasFailed = status?.status === 'failed';
  const isWorking = isTranslationInProgress(status);
  const percent = Math.min(100, Math.max(0, Math.round(status?.progress ?? 0)));
  const badge = selected
    ? { background: colors.accentSoft, border: colors.accentBorder, text: colors.accent }
    : hasFailed
      ? { background: danger.background, border: danger.background, text: danger.text }
      : { background: colors.card, border: colors.border, text: colors.foreground };

  return (
    <>
      {separated && <ExportCardDivider />}
      <AppPressable
        accessibilityLabel={label}
        accessibilityState={{ busy: requesting || isWorking, selected }}
        accessibilityValue={isWorking ? { max: 100, min: 0, now: percent } : undefined}
        disabled={!onPress}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        testID={`translation-language-${shortLabel}`}
      >
        <View style={[styles.badge, { backgroundColor: badge.background, borderColor: badge.border }]}>
          <AppText
            maxFontSizeMultiplier={growth.little}
            numberOfLines={1}
            style={[styles.badgeText, { color: badge.text }]}
          >
            {shortLabel}
          </AppText>
        </View>
        {isWorking ? (
          <Progress label={label} percent={percent} />
        ) : (
          <View style={styles.texts}>
            <AppText style={styles.label} variant="label">
              {label}
            </AppText>
            {description !== undefined && (
              <AppText
                color="muted"
                numberOfLines={2}
                style={[styles.description, hasFailed && { color: danger.text }]}
                variant="caption"
              >
                {description}
              </AppText>
            )}
          </View>
        )}
        <EndMark hasFailed={hasFailed} requesting={requesting} selected={selected} />
      </AppPressable>
    </>
  );
}

function Progress({ label, percent }: { label: string; percent: number }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.progress}>
      <View style={styles.progressTexts}>
        <AppText style={[styles.label, styles.fill]} variant="label">
          {label}
        </AppText>
        <AppText color="accent" style={styles.percent} variant="caption">
          {`${percent}%`}
        </AppText>
      </View>
      <View style={[styles.track, { backgroundColor: colors.border }]}>
        {/* A sliver shows from the start. */}
        <View style={[styles.bar, { backgroundColor: colors.accent, width: `${Math.max(4, percent)}%` }]} />
      </View>
    </View>
  );
}

function EndMark({ selected, requesting, hasFailed }: Record<'selected' | 'requesting' | 'hasFailed', boolean>) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  if (selected) {
    return (
      <View style={[styles.check, { backgroundColor: colors.accentSoft }]}>
        <CheckIcon color={colors.accent} size={14} />
      </View>
    );
  }
  if (requesting) return <LoadingIndicator color={colors.muted} />;
  if (!hasFailed) return null;
  const danger = getStatusPillColors('danger', isDark, colors);
  return (
    <View style={[styles.retry, { backgroundColor: danger.background }]}>
      <AppText style={[styles.retryText, { color: danger.text }]} variant="caption">
        {t('translation.retry')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: StyleSheet.hairlineWidth,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
  badgeText: { fontFamily: typography.bold, fontSize: 11.5, lineHeight: 15 },
  bar: { borderRadius: 2, height: 3 },
  check: { alignItems: 'center', borderRadius: radii.pill, height: 24, justifyContent: 'center', width: 24 },
  description: { fontSize: 12, lineHeight: 16 },
  fill: { flex: 1 },
  label: { fontFamily: typography.medium, fontSize: 14, lineHeight: 19 },
  percent: { fontVariant: ['tabular-nums'] },
  pressed: { opacity: 0.68 },
  progress: { flex: 1, gap: 6 },
  progressTexts: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  retry: { borderRadius: radii.pill, paddingHorizontal: 10, paddingVertical: 4 },
  retryText: { fontFamily: typography.semibold, fontSize: 12, lineHeight: 16 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 54,
    paddingHorizontal: 14,
    paddingVertical: spacing.xs,
  },
  texts: { flex: 1, gap: 1, minWidth: 0 },
  track: { borderRadius: 2, height: 3, overflow: 'hidden' },
});
