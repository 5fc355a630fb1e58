import LanguagesIcon from 'lucide-react-native/icons/languages';
import type { ProfileReply } from '@/core/client/records/account';
import { getLanguageLabel } from '@/core/language/languageLabel';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { useAct } from '@/ui/tasks/useAct';
import { useYouModal } from '@/ui/youModal';
import { useSavedChoice } from '../../useSavedChoice';
import { CONTENT_LANGUAGES, readContentLanguage, saveContentLanguage } from './contentLanguage';

const HOME_PAGES = ['Trending', 'Library'] as const;

/** What the app opens with, and what it recommends. */
export function HomeSettings({ profile }: { profile: ProfileReply }) {
  const { t } = useTranslation();
  return (
    <SettingsSection title={t('settings.homeAndDiscovery')}>
      <StartPageSetting />
      <ContentLanguageSetting profile={profile} />
    </SettingsSection>
  );
}

function StartPageSetting() {
  const { t } = useTranslation();
  const { act } = useAct();
  const youModal = useYouModal();
  const { homePage, setHomePage, synced } = useSettings();
  const title = t('settings.startPage');
  return (
    <SettingsItem description={t('settings.startPageDescription')} title={title}>
      <SegmentedControl
        accessibilityLabel={title}
        disabled={!synced}
        onChange={(page) => act(null, () => setHomePage(page), { reason: t('common.serviceUnreachable') })}
        options={HOME_PAGES.map((value) => ({ value, label: t(`settings.homePages.${value}`) }))}
        value={homePage}
      />
      <AppButton
        disabled={!synced}
        label={t('settings.customizeHome')}
        onPress={() => youModal?.push({ kind: 'home-customize' })}
        variant="secondary"
      />
    </SettingsItem>
  );
}

function ContentLanguageSetting({ profile }: { profile: ProfileReply }) {
  const { t } = useTranslation();
  const { value, choose } = useSavedChoice(readContentLanguage(profile), saveContentLanguage);
  const title = t('settings.contentLanguage');
  return (
    <SettingsItem description={t('settings.languageDescription')} divider title={title}>
      <OptionSelect
        accessibilityLabel={`${title}: ${getLanguageLabel(value)}`}
        icon={LanguagesIcon}
        onChange={(language) => choose(language)}
        options={CONTENT_LANGUAGES.map((language) => ({ value: language, label: getLanguageLabel(language) }))}
        presentation="sheet"
        title={title}
        value={value}
      />
    </SettingsItem>
  );
}
