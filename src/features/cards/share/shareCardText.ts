import { StyleSheet } from 'react-native';
import { spacing, typography } from '@/ui/theme';

/** The texts of a share card's body. Draw them with `allowFontScaling={false}`, like all of the card. */
export const shareCardText = StyleSheet.create({
  body: { fontFamily: typography.medium, fontSize: 17, lineHeight: 28 },
  meta: { fontFamily: typography.medium, fontSize: 13, fontVariant: ['tabular-nums'], lineHeight: 18 },
  metaRow: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
});
