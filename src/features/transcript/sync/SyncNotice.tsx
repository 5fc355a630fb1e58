import LocateIcon from 'lucide-react-native/icons/locate';
import RotateCcwIcon from 'lucide-react-native/icons/rotate-ccw';
import XIcon from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { useDAIDetectionProgress } from '@/playback/waveform/useDAIAlignment';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { ProgressBar } from '@/ui/ProgressBar';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import { useReadEpisode } from '../readEpisode';

/**
 * Says that transcript and audio may differ in their timing, and lets the listener adjust it. While they do, a floating
 * one stands in front of the one in the list's header.
 */
export function SyncNotice({ isFloating = false }: { isFloating?: boolean }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const { alignment, daiStatus, isVBR } = useReadEpisode();
  const { isAdjusting, manualOffset } = useReaderState(({ isAdjusting, manualOffset }) => ({
    isAdjusting,
    manualOffset,
  }));
  const isDetecting = daiStatus === 'detecting';
  const mayDiffer = daiStatus === 'unavailable' || isVBR || alignment?.type === 'DNM';
  if (!isDetecting && !mayDiffer && !isAdjusting && manualOffset === 0) return null;

  const text = isAdjusting
    ? t('episode.adjustTranscriptInstruction')
    : isDetecting
      ? t('episode.transcriptSyncing')
      : mayDiffer
        ? t('episode.transcriptSyncUnavailable')
        : t('episode.transcriptSyncAdjusted', { offset: manualOffset.toFixed(1) });
  const isCovered = isAdjusting && !isFloating;
  return (
    <View
      aria-hidden={isCovered}
      style={[styles.notice, { backgroundColor: colors.cardSecondary }, isCovered && styles.covered]}
    >
      <LocateIcon color={colors.muted} size={17} />
      <View style={styles.text}>
        <AppText color="muted" variant="caption">
          {text}
        </AppText>
        {isDetecting && !isAdjusting && <DAIDetectionProgress />}
      </View>
      {manualOffset !== 0 && (
        <NoticeButton icon={RotateCcwIcon} label={t('episode.resetTranscriptSync')} onPress={reader.resetOffset} />
      )}
      {isAdjusting && <NoticeButton icon={XIcon} label={t('common.close')} onPress={reader.stopAdjusting} />}
    </View>
  );
}

/** Progress of the search for inserted ads. It shows at least 3 %. */
function DAIDetectionProgress() {
  const { t } = useTranslation();
  const percent = useDAIDetectionProgress() * 100;
  return <ProgressBar label={t('episode.transcriptSyncProgress')} progress={Math.max(3, percent)} />;
}

function NoticeButton({ icon: Icon, label, onPress }: { icon: AppIcon; label: string; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon color={colors.muted} size={17} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: { borderRadius: radii.sm, padding: spacing.xxs },
  covered: { opacity: 0 },
  notice: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.sm,
    padding: spacing.sm,
  },
  pressed: { opacity: 0.65 },
  text: { flex: 1, gap: spacing.xs },
});
