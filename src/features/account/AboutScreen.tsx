import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfiguration, getAppBuildNumber } from '@/core/appVersion';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Fact } from '@/ui/settings/Fact';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { spacing } from '@/ui/theme';
import { useYouModal } from '@/ui/youModal';
import { useAndroidUpdate, type AndroidUpdateCheckResult } from './updates/AndroidUpdateProvider';

/** A page of the You modal: the app's version, and whether there is a newer one. */
export function AboutScreen() {
  const { t } = useTranslation();
  const youModal = useYouModal();
  const { channel } = useAndroidUpdate();
  const build = getAppBuildNumber(appConfiguration);
  return (
    <YouModalPageBody testID="screen-about">
      <SettingsGroup>
        <Fact
          divider={false}
          label={t('about.version')}
          value={appConfiguration.version ?? t('diagnostics.notAvailable')}
        />
        {build !== '' && <Fact divider label={t('about.build')} value={build} />}
        {channel && (
          <Fact
            divider
            label={t('appUpdate.channel')}
            value={t(channel === 'preview' ? 'appUpdate.channelPreview' : 'appUpdate.channelStable')}
          />
        )}
      </SettingsGroup>
      <View style={styles.buttons}>
        {channel && <UpdateCheck />}
        <AppButton
          label={t('diagnostics.open')}
          onPress={() => youModal?.push({ kind: 'diagnostics' })}
          variant="secondary"
        />
      </View>
    </YouModalPageBody>
  );
}

function UpdateCheck() {
  const { t } = useTranslation();
  const { checkNow } = useAndroidUpdate();
  const [state, setState] = useState<AndroidUpdateCheckResult | 'idle' | 'checking'>('idle');
  const check = async () => {
    setState('checking');
    setState(await checkNow());
  };
  const message = state === 'latest' ? t('appUpdate.upToDate') : state === 'failed' ? t('appUpdate.checkFailed') : null;
  return (
    <View>
      <AppButton
        label={t('appUpdate.check')}
        loading={state === 'checking'}
        onPress={() => void check()}
        testID="about-check-update"
      />
      {/* Mounted before it has a text. Otherwise a screen reader would not speak the text. */}
      <View accessibilityLiveRegion="polite">
        {message !== null && (
          <AppText color="muted" style={styles.message} variant="caption">
            {message}
          </AppText>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: spacing.sm },
  message: { marginTop: spacing.xs, textAlign: 'center' },
});
