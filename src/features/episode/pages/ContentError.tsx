import { StyleSheet, View } from 'react-native';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing } from '@/ui/theme';
import type { EpisodeReading } from '../view/episodeViewProps';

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

// Headings and floating tools are lifted towards what stands above them.
const styles = StyleSheet.create({ place: { marginBottom: spacing.xs } });
