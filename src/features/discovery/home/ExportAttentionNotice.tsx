/*
 * Draws a pressable row with the number of exports that need attention, which leads to the list of
 * exports with the 'attention' filter set.
 */
import { StyleSheet } from 'react-native';
import { useRouter } from 'expo-router';
import AlertIcon from 'lucide-react-native/icons/triangle-alert';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import { Foldable } from '@/features/cards/Foldable';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Shows how many automatic exports need the listener, and opens them. */
export function ExportAttentionNotice({ count, unfolds }: { count: number; unfolds: boolean }) {
  // `count` isn't checked: the row would also appear for 0, so the parent decides when to mount
  // it.
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // The list is pushed on top of the present page, so going back returns here.
  const router = useRouter();
  return (
    <Foldable unfolds={unfolds}>
      <AppPressable
        accessibilityRole="link"
        onPress={() => router.push({ pathname: '/exports', params: { filter: 'attention' } })}
        style={({ pressed }) => [
          styles.notice,
          { backgroundColor: colors.card, borderColor: colors.danger },
          pressed && styles.pressed,
        ]}
      >
        <AlertIcon color={colors.danger} size={17} />
        <AppText style={styles.text} variant="caption">
          {t('exportTasks.attentionNotice', { count })}
        </AppText>
        <ChevronRightIcon color={colors.muted} size={16} />
      </AppPressable>
    </Foldable>
  );
}

/**
 * The text takes the space between the two icons, which keeps the chevron at the end of the row.
 * The height of 44 is a minimum, so a longer or enlarged text can wrap and make the row grow.
 */
const styles = StyleSheet.create({
  notice: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    marginBottom: spacing.md,
    minHeight: 44,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  text: { flex: 1 },
  pressed: { opacity: 0.64 },
});
