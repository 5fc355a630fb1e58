import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import { AppText } from '@/ui/AppText';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { ProgressBar } from '@/ui/ProgressBar';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { describeDownloadStage, getAudioPercent } from './downloadStage';

/** Stands in place of the download button while the download runs, and alone renders with each of its reports. */
export function RunningDownload({ episodeId }: { episodeId: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const progress = useOfflineSelector(({ downloads }) => downloads.get(episodeId)?.progress ?? null);
  const stage = describeDownloadStage(progress, t);
  const audioPercent = getAudioPercent(progress);
  const percent = audioPercent === 100 ? null : audioPercent;
  return (
    <View
      accessibilityLabel={stage}
      accessibilityRole="progressbar"
      accessible
      aria-busy
      aria-valuemax={percent === null ? undefined : 100}
      aria-valuemin={percent === null ? undefined : 0}
      aria-valuenow={percent ?? undefined}
      style={[styles.block, { backgroundColor: colors.cardSecondary }]}
      testID="download-progress"
    >
      <View style={styles.heading}>
        {percent === null && <LoadingIndicator color={colors.foreground} />}
        <AppText numberOfLines={2} style={styles.stage} variant="label">
          {stage}
        </AppText>
        {percent !== null && (
          <AppText color="muted" style={styles.percent} variant="caption">
            {`${percent}%`}
          </AppText>
        )}
      </View>
      {percent !== null && <ProgressBar color={colors.foreground} progress={percent} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { borderRadius: radii.sm, gap: spacing.xs, justifyContent: 'center', minHeight: 60, padding: spacing.sm },
  heading: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  stage: { flex: 1 },
  percent: { fontVariant: ['tabular-nums'] },
});
