import { StyleSheet } from 'react-native';
import LanguagesIcon from 'lucide-react-native/icons/languages';
import { selectionAsync } from 'expo-haptics';
import { getTranslationLanguage } from '@/core/settings/translationLanguages';
import type { DetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type TranslationActionProps = {
  active: boolean;
  language: string;
  loading: boolean;
  headerTint: DetailHeaderTint;
  onPress: () => void;
};

/** Opens the choice of languages, and names the one that is shown. */
export function TranslationAction({ active, language, loading, headerTint, onPress }: TranslationActionProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const shown = language === 'Original' ? undefined : getTranslationLanguage(language);
  const isSelected = active || shown !== undefined;
  const color = isSelected ? colors.accent : colors.foreground;
  return (
    <AppPressable
      accessibilityLabel={
        shown ? t('translation.activeAction', { language: shown.displayName }) : t('translation.action')
      }
      accessibilityState={{ busy: loading, selected: isSelected }}
      disabled={loading}
      onPress={() => {
        selectionAsync().catch(() => {});
        onPress();
      }}
      style={({ pressed }) => [
        styles.button,
        shown && styles.withName,
        {
          backgroundColor: isSelected ? colors.accentSoft : headerTint.navPillBackground,
          borderColor: isSelected ? colors.accentBorder : headerTint.navPillBorder,
        },
        loading ? styles.loading : pressed && styles.pressed,
      ]}
      testID="episode-translate-button"
    >
      {loading ? (
        <LoadingIndicator color={color} />
      ) : (
        <>
          <LanguagesIcon color={color} size={shown ? 16 : 18} />
          {shown && (
            <AppText color="accent" maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.name}>
              {shown.shortLabel}
            </AppText>
          )}
        </>
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: 14,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 5,
    height: 48,
    justifyContent: 'center',
    minWidth: 48,
  },
  loading: { opacity: 0.46 },
  name: { fontFamily: typography.bold, fontSize: 12.5, lineHeight: 16 },
  pressed: { opacity: 0.64 },
  withName: { minWidth: 58, paddingHorizontal: 13 },
});
