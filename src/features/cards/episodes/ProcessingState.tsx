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

export const ProcessingState = memo(function ProcessingState(processing: EpisodeProcessing) {
  const { t } = useTranslation();
  const label = describeProcessing(processing, t);
  if (!label) return null;
  if (processing.transcribed || processing.status === 'done') {
    return <ProcessingLabel accent icon={SparklesIcon} label={label} />;
  }
  if (processing.status === 'processing') return <ProcessingLabel icon="spinner" label={label} />;
  return <ProcessingLabel icon={processing.status === 'failed' ? CircleXIcon : ClockIcon} label={label} />;
});

type ProcessingLabelProps = { accent?: boolean; icon: AppIcon | 'spinner'; label: string };

export function ProcessingLabel({ accent = false, icon: Icon, label }: ProcessingLabelProps): ReactNode {
  const { colors } = useAppTheme();
  const color = accent ? 'accent' : 'muted';
  return (
    <View style={styles.label}>
      {Icon === 'spinner' ? <SmallSpinner color={colors[color]} /> : <Icon color={colors[color]} size={12} />}
      <AppText color={color} maxFontSizeMultiplier={1.2} style={styles.text}>
        {label}
      </AppText>
    </View>
  );
}

export const ProcessingLabelSkeleton = () => (
  <View style={styles.label}>
    <Skeleton style={styles.placeholder} />
  </View>
);

const styles = StyleSheet.create({
  label: { alignItems: 'center', flexDirection: 'row', gap: 3, minHeight: 20 },
  text: { fontSize: 10, lineHeight: 13 },
  placeholder: { height: 8, width: 32 },
});
