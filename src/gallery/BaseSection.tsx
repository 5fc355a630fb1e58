import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText, type AppTextVariant } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { paperSurface } from '@/ui/drawing/paperSurface';
import { radii, spacing, type ThemeColors } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

const variants: AppTextVariant[] = ['display', 'title', 'label', 'body', 'caption'];

export function BaseSection() {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  return (
    <>
      <Specimen column title="Text">
        {variants.map((variant) => (
          <AppText key={variant} variant={variant}>
            {t('common.loadError')}
          </AppText>
        ))}
        <AppText color="muted">{t('common.noResults')}</AppText>
        <AppText sizeScale={1.25}>{t('common.noResults')}</AppText>
      </Specimen>
      <Specimen column title="Fields: empty, filled, invalid, read-only">
        <AppTextInput placeholder={t('auth.email')} />
        <AppTextInput defaultValue="mira@example.com" />
        <AppTextInput defaultValue="mira@" invalid />
        <AppTextInput defaultValue="mira@example.com" editable={false} />
      </Specimen>
      <Specimen title="Paper">
        <View style={[styles.paper, paperSurface(colors.card, false)]}>
          <AppText variant="label">{t('common.close')}</AppText>
        </View>
        <View style={[styles.paper, paperSurface(colors.card, true)]}>
          <AppText variant="label">{t('common.close')}</AppText>
        </View>
      </Specimen>
      <Specimen title="Colours">
        {(Object.keys(colors) as (keyof ThemeColors)[]).map((role) => (
          <View key={role} style={styles.swatch}>
            <View style={[styles.color, { backgroundColor: colors[role], borderColor: colors.border }]} />
            <AppText color="muted" maxFontSizeMultiplier={1} fits={1} style={styles.role} variant="caption">
              {role}
            </AppText>
          </View>
        ))}
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({
  color: { borderRadius: radii.sm, borderWidth: StyleSheet.hairlineWidth, height: 48 },
  paper: { borderRadius: radii.md, padding: spacing.lg },
  role: { fontSize: 11 },
  swatch: { gap: spacing.xxs, width: 104 },
});
