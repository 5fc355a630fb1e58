import BellIcon from 'lucide-react-native/icons/bell';
import CarIcon from 'lucide-react-native/icons/car';
import CodeIcon from 'lucide-react-native/icons/code-xml';
import LinkIcon from 'lucide-react-native/icons/link-2';
import SlidersIcon from 'lucide-react-native/icons/sliders-horizontal';
import UserIcon from 'lucide-react-native/icons/user-round';
import { useTranslation } from '@/locales/useTranslation';
import { SectionCard } from '@/ui/settings/SectionCard';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { useYouModal } from '@/ui/youModal';
import { needsAndroidAutoGuide } from './androidAutoGuide';

/** Leads to every settings page. */
export function SettingsScreen() {
  const { t } = useTranslation();
  const youModal = useYouModal();
  const showsAndroidAuto = needsAndroidAutoGuide();
  return (
    <YouModalPageBody testID="screen-settings">
      <SettingsGroup>
        <SectionCard
          description={t('settings.generalDescription')}
          icon={SlidersIcon}
          iconTone="violet"
          onPress={() => youModal?.push({ kind: 'settings-general' })}
          title={t('settings.general')}
        />
        <SectionCard
          description={t('settings.notificationsDescription')}
          icon={BellIcon}
          iconTone="amber"
          onPress={() => youModal?.push({ kind: 'settings-notifications' })}
          title={t('settings.notifications')}
        />
        <SectionCard
          description={t('you.accountDescription')}
          icon={UserIcon}
          iconTone="sky"
          onPress={() => youModal?.push({ kind: 'account' })}
          title={t('you.account')}
        />
        <SectionCard
          description={t('you.connectionsDescription')}
          icon={LinkIcon}
          iconTone="emerald"
          onPress={() => youModal?.push({ kind: 'connections' })}
          title={t('you.connections')}
        />
        <SectionCard
          description={t('developer.entryDescription')}
          divider={showsAndroidAuto}
          icon={CodeIcon}
          onPress={() => youModal?.push({ kind: 'settings-developer' })}
          title={t('developer.title')}
        />
        {showsAndroidAuto && (
          <SectionCard
            description={t('settings.androidAuto.entryDescription')}
            divider={false}
            icon={CarIcon}
            onPress={() => youModal?.push({ kind: 'settings-android-auto' })}
            title={t('settings.androidAuto.title')}
          />
        )}
      </SettingsGroup>
    </YouModalPageBody>
  );
}
