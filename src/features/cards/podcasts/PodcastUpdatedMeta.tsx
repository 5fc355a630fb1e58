import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { typography } from '@/ui/theme';

/** The date of a podcast's newest episode, as podcast rows show it. */
export function PodcastUpdatedMeta({ label, testID }: { label: string; testID?: string }) {
  return (
    <AppText color="muted" numberOfLines={1} style={styles.label} testID={testID} variant="caption">
      {label}
    </AppText>
  );
}

const styles = StyleSheet.create({
  label: { fontFamily: typography.body, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
