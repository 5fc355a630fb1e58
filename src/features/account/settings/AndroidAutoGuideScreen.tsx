import SettingsIcon from 'lucide-react-native/icons/settings';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from 'react-i18next';
import { openAndroidSettings } from '@/platform/otherApps';
import { AppText, useSystemFontScale } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const STEPS = ['step1', 'step2', 'step3', 'step4'] as const;

/** How to make Android Auto show an app that did not come from Google Play. */
export function AndroidAutoGuideScreen() {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const openSettings = () =>
    openAndroidSettings('com.google.android.projection.gearhead.SETTINGS').catch(() =>
      alert({ title: t('settings.androidAuto.openFailed') }),
    );
  return (
    <YouModalPageBody testID="screen-settings-android-auto">
      <SettingsSection title={t('settings.androidAuto.stepsTitle')}>
        {STEPS.map((step, index) => (
          <SettingsItem divider={index > 0} key={step}>
            <Step number={index + 1} text={t(`settings.androidAuto.${step}`)} />
          </SettingsItem>
        ))}
      </SettingsSection>
      <AppButton icon={SettingsIcon} label={t('settings.androidAuto.open')} onPress={() => void openSettings()} />
      <AppText color="muted" variant="caption">
        {t('settings.androidAuto.resetNote')}
      </AppText>
    </YouModalPageBody>
  );
}

function Step({ number, text }: { number: number; text: string }) {
  const { colors } = useAppTheme();
  // The number stays beside the middle of the first line.
  const marginTop = (LINE_HEIGHT / 2) * (useSystemFontScale() - 1);
  return (
    <View style={styles.step}>
      <View style={[styles.number, { borderColor: colors.accentBorder, marginTop }]}>
        <AppText color="accent" maxFontSizeMultiplier={1.3} variant="caption">
          {number}
        </AppText>
      </View>
      <AppText style={styles.text}>{text}</AppText>
    </View>
  );
}

const LINE_HEIGHT = 22;

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: spacing.sm },
  number: {
    alignItems: 'center',
    borderRadius: 14,
    borderWidth: 1,
    height: 28,
    justifyContent: 'center',
    width: 28,
  },
  text: { flex: 1, fontFamily: typography.body, fontSize: 15, lineHeight: LINE_HEIGHT, paddingTop: 3 },
});
