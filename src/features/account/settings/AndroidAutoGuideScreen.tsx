import SettingsIcon from 'lucide-react-native/icons/settings';
import { useTranslation } from '@/locales/useTranslation';
import { openAndroidSettings } from '@/platform/otherApps';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { NumberedStep } from '@/ui/NumberedStep';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';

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
            <NumberedStep number={index + 1} text={t(`settings.androidAuto.${step}`)} />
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
