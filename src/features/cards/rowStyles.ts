import { StyleSheet } from 'react-native';
import { radii, spacing } from '@/ui/theme';

/** What the rows of episodes, podcasts and lists share: a pressable card, and the more button beside it. */
export const rowStyles = StyleSheet.create({
  place: { flex: 1, minWidth: 0 },
  // Its parent is a column inside a link, otherwise a row. It fills both.
  card: {
    borderRadius: radii.sm,
    flexDirection: 'row',
    flexGrow: 1,
    flexShrink: 1,
    gap: spacing.sm,
    minWidth: 0,
    paddingHorizontal: spacing.xxs,
  },
  more: { minHeight: 48, width: 48 },
});
