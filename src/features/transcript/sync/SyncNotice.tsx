import type { ReactNode } from 'react';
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

/** What there is to say about the timing, apart from how to adjust it. */
export function useSyncText(): string | null {
  const { t } = useTranslation();
  const { alignment, daiStatus, isVBR } = useReadEpisode();
  const manualOffset = useReaderState((state) => state.manualOffset);
  if (daiStatus === 'detecting') return t('episode.transcriptSyncing');
  if (daiStatus === 'unavailable' || isVBR || alignment?.type === 'DNM') return t('episode.transcriptSyncUnavailable');
  return manualOffset === 0 ? null : t('episode.transcriptSyncAdjusted', { offset: manualOffset.toFixed(1) });
}

/** The floating tools are lifted towards what stands above them. */
export const SYNC_NOTICE_MARGIN = spacing.xs;

/** Says in the list's header that transcript and audio may differ in their timing, or by how much they were moved. */
export function SyncNotice({ text }: { text: string }) {
  const isDetecting = useReadEpisode().daiStatus === 'detecting';
  const isCovered = useReaderState((state) => state.isAdjusting);
  return (
    <View aria-hidden={isCovered} style={[styles.place, isCovered && styles.covered]}>
      <SyncNoticeCard text={text}>{isDetecting && <DAIDetectionProgress />}</SyncNoticeCard>
    </View>
  );
}

type SyncNoticeCardProps = { text: string; children?: ReactNode; onClose?: () => void };

export function SyncNoticeCard({ text, children, onClose }: SyncNoticeCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const isMoved = useReaderState((state) => state.manualOffset !== 0);
  return (
    <View style={[styles.notice, { backgroundColor: colors.cardSecondary }]}>
      <LocateIcon color={colors.muted} size={17} />
      <View style={styles.text}>
        <AppText color="muted" variant="caption">
          {text}
        </AppText>
        {children}
      </View>
      {isMoved && (
        <NoticeButton icon={RotateCcwIcon} label={t('episode.resetTranscriptSync')} onPress={reader.resetOffset} />
      )}
      {onClose && <NoticeButton icon={XIcon} label={t('common.close')} onPress={onClose} />}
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
  place: { marginBottom: SYNC_NOTICE_MARGIN },
  pressed: { opacity: 0.65 },
  text: { flex: 1, gap: spacing.xs },
});
