import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import HelpIcon from 'lucide-react-native/icons/circle-question-mark';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { sources } from './sources';
import { SupportedSourcesSheet } from './SupportedSourcesSheet';

/** Names the places that links may come from, and opens the sheet about them. */
export function SupportedSources() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <AppPressable
        accessibilityHint={t('import.supportedSources.description')}
        accessibilityLabel={t('import.supportedSources.action')}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.trigger, pressed && styles.pressed]}
        testID="import-supported-sources-button"
      >
        <View style={styles.chips}>
          {sources.map(({ key, title }) => (
            <View key={key} style={[styles.chip, { backgroundColor: colors.cardSecondary }]}>
              <AppText color="muted" style={styles.chipText} variant="caption">
                {t(title)}
              </AppText>
            </View>
          ))}
        </View>
        <View style={styles.action}>
          <HelpIcon color={colors.accent} size={15} />
          <AppText color="accent" style={styles.actionText} variant="caption">
            {t('import.supportedSources.action')}
          </AppText>
          <ChevronRightIcon color={colors.accent} size={15} />
        </View>
      </AppPressable>
      <SupportedSourcesSheet onClose={() => setOpen(false)} visible={isOpen} />
    </>
  );
}

const styles = StyleSheet.create({
  trigger: { gap: spacing.sm, paddingVertical: spacing.xxs },
  pressed: { opacity: 0.64 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: { borderRadius: radii.pill, paddingHorizontal: 10, paddingVertical: 3 },
  chipText: { fontFamily: typography.medium, fontSize: 12, lineHeight: 17 },
  action: { alignItems: 'center', flexDirection: 'row', gap: 5 },
  actionText: { flexShrink: 1, fontFamily: typography.semibold },
});
