import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useWhenHere } from '@/ui/tasks/useWhenHere';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import type { EpisodeReading } from '../reading/useEpisodeReading';

/** Says above the text that it could not be read, or not in the wanted language. */
export function ContentError({
  contentError,
  onRetryContent,
}: Pick<EpisodeReading, 'contentError' | 'onRetryContent'>) {
  if (!contentError) return null;
  return (
    <View style={styles.place}>
      <QueryFeedback error onRetry={onRetryContent} />
    </View>
  );
}

/** Who reads further down doesn't see it, and is told by a toast, once. */
export function useUnseenError(hasError: boolean, isInSight: () => boolean): void {
  const { t } = useTranslation();
  const toast = useToast();
  const whenHere = useWhenHere();
  const { tell } = useSameFunctions({
    tell: () => {
      if (hasError && !isInSight()) toast(t('common.loadError'));
    },
  });
  useEffect(() => {
    if (hasError) whenHere(tell);
  }, [hasError, tell, whenHere]);
}

// Headings and floating tools are lifted towards what stands above them.
const styles = StyleSheet.create({ place: { marginBottom: spacing.xs } });
