import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import { StyleSheet, View } from 'react-native';
import { DOCS_URL } from '@/core/links/siteLinks';
import { useTranslation } from '@/locales/useTranslation';
import { openBrowserAsync } from '@/platform/webBrowser';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const ACCESS_TOKEN_DOC_LINKS = [
  { key: 'cli', path: '/ai-agent' },
  { key: 'mcp', path: '/mcp#use-an-api-access-token' },
  { key: 'openApi', path: '/open-api-v1' },
  { key: 'enterpriseApi', path: '/ent-api-v1' },
] as const;

/** What access tokens are good for, with a link to the documentation of each use. */
export function AccessTokenUsage() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { act } = useAct();
  return (
    <View style={[styles.notice, { backgroundColor: colors.cardSecondary }]}>
      <AppText color="muted" variant="caption">
        {t('developer.tokens.usage')}
      </AppText>
      <View style={styles.links}>
        {ACCESS_TOKEN_DOC_LINKS.map(({ key, path }) => (
          <AppButton
            accessibilityRole="link"
            icon={ArrowUpRightIcon}
            iconSize={14}
            key={key}
            label={t(`developer.tokens.docs.${key}`)}
            onPress={() => act(`open ${key}`, () => openBrowserAsync(DOCS_URL + path))}
            size="small"
            variant="outline"
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { borderRadius: radii.md, gap: spacing.xs, padding: spacing.md },
  links: { columnGap: spacing.xs, flexDirection: 'row', flexWrap: 'wrap' },
});
