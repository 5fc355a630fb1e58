import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Tells of the plugin that fetches notes by itself, and leads to its connection. */
export function ObsidianPluginGuide({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const title = t('episodeExport.obsidianPluginGuideTitle');
  const action = t('episodeExport.obsidianPluginGuideAction');
  return (
    <AppPressable
      accessibilityLabel={`${title}. ${action}`}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.accentSoft, borderColor: colors.accentBorder },
        pressed && styles.pressed,
      ]}
      testID="obsidian-plugin-guide-banner"
    >
      <SparklesIcon color={colors.accent} size={18} />
      <View style={styles.texts}>
        <AppText style={styles.title} variant="label">
          {title}
        </AppText>
        <AppText color="muted" variant="caption">
          {t('episodeExport.obsidianPluginGuideDescription')}
        </AppText>
        <View style={styles.action}>
          <AppText color="accent" style={styles.title} variant="caption">
            {action}
          </AppText>
          <ChevronRightIcon color={colors.accent} size={14} />
        </View>
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  card: {
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.sm,
    padding: 14,
  },
  pressed: { opacity: 0.68 },
  texts: { flex: 1, gap: 2 },
  title: { fontFamily: typography.semibold },
  action: { alignItems: 'center', alignSelf: 'flex-end', flexDirection: 'row', gap: 2, marginTop: spacing.xxs },
});
