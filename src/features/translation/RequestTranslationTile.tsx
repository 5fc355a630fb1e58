import PlusIcon from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { getLocalLanguageName } from '@/core/language/languageLabel';
import type { TranslationLanguage } from '@/core/settings/translationLanguages';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type RequestTranslationTileProps = {
  language: TranslationLanguage;
  /** The service is being asked for this one. */
  requesting: boolean;
  /** It is being asked for any. */
  disabled: boolean;
  onPress: () => void;
};

/** A language into which the episode could be translated. */
export function RequestTranslationTile({ language, requesting, disabled, onPress }: RequestTranslationTileProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const localName = getLocalLanguageName(language.value);
  return (
    <AppPressable
      accessibilityLabel={t('translation.requestLanguage', { language: localName })}
      accessibilityState={{ busy: requesting }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: colors.cardSecondary, borderColor: colors.border },
        pressed && styles.pressed,
        disabled && !requesting && styles.dimmed,
      ]}
    >
      <View style={[styles.badge, { backgroundColor: colors.card, borderColor: colors.border }]}>
        <AppText maxFontSizeMultiplier={growth.little} style={styles.badgeText}>
          {language.shortLabel}
        </AppText>
      </View>
      <View style={styles.names}>
        <AppText fits={1} maxFontSizeMultiplier={growth.little} style={styles.name} variant="label">
          {language.displayName}
        </AppText>
        {localName !== language.displayName && (
          <AppText color="muted" maxFontSizeMultiplier={growth.little} style={styles.localName} variant="caption">
            {localName}
          </AppText>
        )}
      </View>
      {requesting ? <LoadingIndicator color={colors.accent} /> : <PlusIcon color={colors.muted} size={16} />}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderRadius: 7,
    borderWidth: StyleSheet.hairlineWidth,
    height: 26,
    justifyContent: 'center',
    minWidth: 26,
    paddingHorizontal: spacing.xxs,
  },
  badgeText: { fontFamily: typography.bold, fontSize: 10.5, lineHeight: 14 },
  dimmed: { opacity: 0.45 },
  localName: { fontSize: 11.5, lineHeight: 15 },
  name: { fontFamily: typography.medium, fontSize: 13.5, lineHeight: 18 },
  names: { flex: 1, minWidth: 0 },
  pressed: { opacity: 0.68 },
  tile: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    flexGrow: 1,
    gap: spacing.xs,
    minHeight: 50,
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.xs,
  },
});
