import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TFunction } from 'i18next';
import CircleXIcon from 'lucide-react-native/icons/circle-x';
import ClockIcon from 'lucide-react-native/icons/clock';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import type { WorkStatus } from '@/core/client/records/common';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SmallSpinner } from '../SmallSpinner';

type EpisodeProcessing = {
  transcribed: boolean;
  status: WorkStatus | null | undefined;
  /** Percent. */
  progress: number | null | undefined;
};

/** The state of an episode's processing in words; null while nobody has asked for it. */
export function describeProcessing({ transcribed, status, progress }: EpisodeProcessing, t: TFunction): string | null {
  if (transcribed || status === 'done') return t('library.states.ready');
  if (status === 'processing' && progress != null) {
    return t('library.states.processingWithProgress', { progress: Math.round(progress) });
  }
  return status === 'processing' || status === 'waiting' || status === 'failed' ? t(`library.states.${status}`) : null;
}

type ProcessingStateProps = EpisodeProcessing & { scale?: number };

export const ProcessingState = memo(function ProcessingState({ scale, ...processing }: ProcessingStateProps) {
  const { t } = useTranslation();
  const label = describeProcessing(processing, t);
  if (!label) return null;
  if (processing.transcribed || processing.status === 'done') {
    return <ProcessingLabel accent icon={SparklesIcon} label={label} scale={scale} />;
  }
  if (processing.status === 'processing') return <ProcessingLabel icon="spinner" label={label} scale={scale} />;
  return (
    <ProcessingLabel icon={processing.status === 'failed' ? CircleXIcon : ClockIcon} label={label} scale={scale} />
  );
});

type ProcessingLabelProps = {
  accent?: boolean;
  icon: AppIcon | 'spinner';
  label: string;
  /** Enlarges it for readers of very large text. */
  scale?: number;
};

export function ProcessingLabel({ accent = false, icon: Icon, label, scale = 1 }: ProcessingLabelProps): ReactNode {
  const { colors } = useAppTheme();
  const color = accent ? 'accent' : 'muted';
  return (
    <View style={styles.label}>
      {Icon === 'spinner' ? (
        <SmallSpinner color={colors[color]} scale={scale} />
      ) : (
        <Icon color={colors[color]} size={12 * scale} />
      )}
      <AppText color={color} maxFontSizeMultiplier={Math.max(1.2, scale)} style={styles.text}>
        {label}
      </AppText>
    </View>
  );
}

export const ProcessingLabelSkeleton = ({ scale = 1 }: { scale?: number }) => (
  <View style={styles.label}>
    <Skeleton style={{ height: 8 * scale, width: 32 * scale }} />
  </View>
);

const styles = StyleSheet.create({
  label: { alignItems: 'center', flexDirection: 'row', gap: 3, minHeight: 20 },
  text: { fontSize: 10, lineHeight: 13 },
});
