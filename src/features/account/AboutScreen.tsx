import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { appConfiguration, getAppBuildNumber } from '@/core/appVersion';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useYouModal } from '@/ui/youModal';

/** Which app this is: a page of the You modal. */
export function AboutScreen() {
  const { t } = useTranslation();
  const youModal = useYouModal();
  const build = getAppBuildNumber(appConfiguration);
  return (
    <YouModalPageBody testID="screen-about">
      <SettingsGroup>
        <Fact label={t('about.version')} value={appConfiguration.version ?? t('diagnostics.notAvailable')} />
        {build !== '' && <Fact divider label={t('about.build')} value={build} />}
      </SettingsGroup>
      <AppButton
        label={t('diagnostics.open')}
        onPress={() => youModal?.push({ kind: 'diagnostics' })}
        variant="secondary"
      />
    </YouModalPageBody>
  );
}

function Fact({ divider = false, label, value }: { divider?: boolean; label: string; value: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.fact, divider && [styles.divider, { borderColor: colors.border }]]}>
      <AppText color="muted" variant="caption">
        {label}
      </AppText>
      <AppText selectable variant="label">
        {value}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { gap: 2, paddingHorizontal: spacing.md, paddingVertical: 14 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
});
