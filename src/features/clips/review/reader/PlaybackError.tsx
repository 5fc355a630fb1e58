import AlertIcon from 'lucide-react-native/icons/circle-alert';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Says why the clip doesn't play. A press tries again. */
export function PlaybackError({ message, onRetry }: { message: string; onRetry: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={`${message} ${t('common.retry')}`}
      accessibilityLiveRegion="polite"
      onPress={onRetry}
      style={({ pressed }) => [styles.error, { borderColor: colors.border }, pressed && styles.pressed]}
      testID="clip-review-error"
    >
      <AlertIcon color={colors.danger} size={16} />
      <AppText color="danger" numberOfLines={2} style={styles.errorText} variant="caption">
        {message}
      </AppText>
      <AppText style={styles.retry} variant="caption">
        {t('common.retry')}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  error: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xs,
    minHeight: 44,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  errorText: { flex: 1 },
  pressed: { opacity: 0.64 },
  retry: { fontFamily: typography.semibold },
});
