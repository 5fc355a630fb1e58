import { StyleSheet } from 'react-native';
import { useQuery } from '@tanstack/react-query';
import { useIsFocused, useRouter } from 'expo-router';
import AlertIcon from 'lucide-react-native/icons/triangle-alert';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { exportAttentionRead } from '@/features/export/exportAttention';
import { Foldable } from '@/features/cards/Foldable';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Shows how many automatic exports need the listener, and opens them. */
export function ExportAttentionNotice({ unfolds }: { unfolds: boolean }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const router = useRouter();
  const isSignedIn = useAuth().user !== null;
  const { loading } = useSettings();
  const { data } = useQuery({ ...exportAttentionRead, enabled: isSignedIn, refetchOnWindowFocus: useIsFocused() });
  const count = (isSignedIn && data?.unread) || 0;
  // The announcement comes with the settings. If both appear together, the page moves once.
  if (count === 0 || loading) return null;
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
        <AppText style={styles.text} textBreakStrategy="balanced" variant="caption">
          {t('exportTasks.attentionNotice', { count })}
        </AppText>
        <ChevronRightIcon color={colors.muted} size={16} />
      </AppPressable>
    </Foldable>
  );
}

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
