/*
 * Lays out buttons as a table: each entry of `states` becomes one specimen, and inside it each of
 * the variants is drawn once with that entry's props, so 5 states and 6 variants give 30 buttons.
 * A full-width button, a bare pressable and a spinner follow. No press handler is passed to any of
 * them, so pressing shows looks and changes no state here.
 */
import { StyleSheet } from 'react-native';
import PlayIcon from 'lucide-react-native/icons/play';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton, type AppButtonProps, type AppButtonVariant } from '@/ui/Button';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

const variants: AppButtonVariant[] = ['primary', 'accent', 'secondary', 'outline', 'destructive', 'ghost'];
/**
 * A key serves as both the title and the React key of its specimen. The props are spread after
 * `label` and `variant`, so an entry that set one of these would replace it in the whole row.
 */
const states: Record<string, Partial<AppButtonProps>> = {
  Default: {},
  'With an icon, small': { icon: PlayIcon, iconFilled: true, size: 'small' },
  'Icon only': { icon: SparklesIcon, iconOnly: true },
  Loading: { loading: true },
  'Unavailable: dimmed, but answers': { unavailable: true },
};

export function ButtonsSection() {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  return (
    <>
      {Object.entries(states).map(([title, state]) => (
        <Specimen key={title} title={title}>
          {variants.map((variant) => (
            <AppButton key={variant} label={t('common.retry')} variant={variant} {...state} />
          ))}
        </Specimen>
      ))}
      <Specimen column title="Full width">
        <AppButton icon={PlayIcon} label={t('common.retry')} />
      </Specimen>
      <Specimen title="Pressable, spinner">
        <AppPressable
          style={({ pressed }) => [
            styles.chip,
            { backgroundColor: pressed ? colors.hoverSurfaceStrong : colors.cardSecondary },
          ]}
        >
          <AppText variant="label">{t('common.close')}</AppText>
        </AppPressable>
        <LoadingIndicator color={colors.accent} />
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({
  chip: { borderRadius: radii.pill, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
});
