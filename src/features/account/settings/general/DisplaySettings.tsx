import LanguagesIcon from 'lucide-react-native/icons/languages';
import { useState } from 'react';
import { useLanguage } from '@/core/language/LanguageProvider';
import { UI_LANGUAGE_PREFERENCES } from '@/core/language/uiLanguage';
import { useTranslation } from '@/locales/useTranslation';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { useAct } from '@/ui/tasks/useAct';
import { THEME_PREFERENCES, type ThemePreference } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Theme and language. Both change all that is on the screen at once. */
export function DisplaySettings() {
  const { t } = useTranslation();
  return (
    <SettingsSection title={t('settings.display')}>
      <ThemeSetting />
      <LanguageSetting />
    </SettingsSection>
  );
}

function ThemeSetting() {
  const { t } = useTranslation();
  const { preference, setPreference } = useAppTheme();
  const [chosen, setChosen] = useState<ThemePreference | null>(null);

  // Another theme draws everything anew. The control answers the finger one frame earlier.
  const choose = (theme: ThemePreference) => {
    setChosen(theme);
    requestAnimationFrame(() => {
      setPreference(theme);
      setChosen(null);
    });
  };
  return (
    <SettingsItem deviceOnly title={t('settings.theme')}>
      <SegmentedControl
        accessibilityLabel={t('settings.theme')}
        onChange={choose}
        options={THEME_PREFERENCES.map((value) => ({ value, label: t(`settings.themes.${value}`) }))}
        value={chosen ?? preference}
      />
    </SettingsItem>
  );
}

function LanguageSetting() {
  const { t } = useTranslation();
  const { act } = useAct();
  const { preference, setPreference } = useLanguage();
  const title = t('settings.appLanguage');
  return (
    <SettingsItem deviceOnly description={t('settings.appLanguageDescription')} divider title={title}>
      <OptionSelect
        accessibilityLabel={`${title}: ${t(`settings.appLanguages.${preference}`)}`}
        icon={LanguagesIcon}
        onChange={(chosen) => act(null, () => setPreference(chosen))}
        options={UI_LANGUAGE_PREFERENCES.map((value) => ({ value, label: t(`settings.appLanguages.${value}`) }))}
        presentation="sheet"
        title={title}
        value={preference}
      />
    </SettingsItem>
  );
}
