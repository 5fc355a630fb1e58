import CarIcon from 'lucide-react-native/icons/car';
import QuestionIcon from 'lucide-react-native/icons/circle-question-mark';
import MailIcon from 'lucide-react-native/icons/mail';
import MessageIcon from 'lucide-react-native/icons/message-circle';
import { FAQ_URL } from '@/core/links/siteLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { openInOtherApp } from '@/platform/otherApps';
import { SectionCard } from '@/ui/settings/SectionCard';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { useAct } from '@/ui/tasks/useAct';
import { useYouModal } from '@/ui/youModal';
import { needsAndroidAutoGuide } from './androidAutoGuide';

/** Links to answers, to the community and to the support. */
export function HelpScreen() {
  const { t } = useTranslation();
  const { act } = useAct();
  const youModal = useYouModal();
  const { communityUrl, supportEmail } = runtimeConfig;
  const open = (address: string) => act(`open ${address}`, () => openInOtherApp(address));
  return (
    <YouModalPageBody testID="screen-help">
      <SettingsGroup>
        <SectionCard
          external
          icon={QuestionIcon}
          iconTone="violet"
          onPress={() => open(FAQ_URL)}
          title={t('you.faq')}
        />
        {needsAndroidAutoGuide() && (
          <SectionCard
            icon={CarIcon}
            onPress={() => youModal?.push({ kind: 'settings-android-auto' })}
            title={t('settings.androidAuto.title')}
          />
        )}
        <SectionCard
          external
          icon={MailIcon}
          iconTone="sky"
          onPress={() => open(`mailto:${supportEmail}`)}
          title={t('you.supportEmail', { email: supportEmail })}
        />
        <SectionCard
          divider={false}
          external
          icon={MessageIcon}
          iconTone="emerald"
          onPress={() => open(communityUrl)}
          title={t('you.discord')}
        />
      </SettingsGroup>
    </YouModalPageBody>
  );
}
