import { StyleSheet } from 'react-native';
import { spacing } from '@/ui/theme';
import { DismissArea } from './DismissArea';

/** The gap between two rows. */
export function TranscriptSeparator({ onPress }: { onPress: () => void }) {
  return <DismissArea onPress={onPress} style={styles.gap} testID="transcript-separator-dismiss" />;
}

const styles = StyleSheet.create({ gap: { height: spacing.xs } });
