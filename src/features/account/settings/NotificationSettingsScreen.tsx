import type { ProfileReply } from '@/core/client/records/account';
import { refusedAs } from '@/core/client/refusal';
import { platformCapabilities } from '@/core/platformCapabilities';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { SettingsSkeleton } from '@/ui/settings/SettingsSkeleton';
import { SwitchItem } from '@/ui/settings/SwitchItem';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { saveProfile, useProfile } from '../useProfile';
import { useSavedChoice } from '../useSavedChoice';
import { PushSettings } from './PushSettings';

/** How the listener hears of finished episodes: on this device, and by e-mail. */
export function NotificationSettingsScreen() {
  const signedIn = useAuth().user !== null;
  return (
    <YouModalPageBody testID="screen-settings-notifications">
      {platformCapabilities.pushNotifications && <PushSettings />}
      {signedIn && <EmailSettings />}
    </YouModalPageBody>
  );
}

function EmailSettings() {
  const { data: profile, isError, refetch } = useProfile();
  if (profile) return <EmailSetting profile={profile} />;
  return isError ? <QueryFeedback error onRetry={() => void refetch()} /> : <SettingsSkeleton sections={1} />;
}

function EmailSetting({ profile }: { profile: ProfileReply }) {
  const { t } = useTranslation();
  const { choose, isSaving, value } = useSavedChoice(profile.userProfile?.Notification === true, (notification) =>
    saveProfile({ notification }).catch(refusedAs(t('settings.saveFailed.emailNotification'))),
  );
  return (
    <SettingsSection title={t('settings.emailSection')}>
      <SwitchItem
        description={t('settings.emailNotificationDescription')}
        disabled={isSaving}
        divider={false}
        onValueChange={(isOn) => choose(isOn)}
        title={t('settings.emailNotification')}
        value={value}
      />
    </SettingsSection>
  );
}
