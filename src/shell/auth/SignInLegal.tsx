import { StyleSheet, View } from 'react-native';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { PRIVACY_URL, TERMS_URL } from '@/core/links/siteLinks';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { AuthLink } from './AuthLink';

const open = (url: string) => void openNativeAppUrl(url);

export function SignInLegal() {
  const { t } = useTranslation();
  return (
    <View style={styles.legal}>
      <AppText color="muted" style={styles.centred} variant="caption">
        {t('auth.legalProceeding')}
      </AppText>
      <View style={styles.links}>
        <AuthLink label={t('auth.termsOfService')} onPress={() => open(TERMS_URL)} role="link" underlined />
        <AppText color="muted" variant="caption">
          {t('auth.legalAnd')}
        </AppText>
        <AuthLink label={t('auth.privacyPolicy')} onPress={() => open(PRIVACY_URL)} role="link" underlined />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  legal: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  links: {
    alignItems: 'center',
    columnGap: spacing.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    minHeight: 44,
  },
});
