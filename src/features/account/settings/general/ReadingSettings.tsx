import LanguagesIcon from 'lucide-react-native/icons/languages';
import { StyleSheet, View } from 'react-native';
import { getLanguageLabel } from '@/core/language/languageLabel';
import { useSettings } from '@/core/settings/SettingsProvider';
import { translationLanguages } from '@/core/settings/translationLanguages';
import { useTranslation } from '@/locales/useTranslation';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { contentFontSizes } from '@/ui/reading/readingPreferences';
import { useReadingPreferences } from '@/ui/reading/ReadingPreferencesProvider';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { SwitchItem } from '@/ui/settings/SwitchItem';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** How episodes are read. */
export function ReadingSettings({ showsAccountSettings }: { showsAccountSettings: boolean }) {
  const { t } = useTranslation();
  const { act } = useAct();
  const { episodeTabLayout, setEpisodeTabLayout } = useReadingPreferences();
  return (
    <SettingsSection title={t('settings.reading')}>
      <ContentFontSizeSetting />
      <SwitchItem
        description={t('settings.classicEpisodeTabsDescription')}
        deviceOnly
        onValueChange={(isClassic) => act(null, () => setEpisodeTabLayout(isClassic ? 'classic' : 'default'))}
        title={t('settings.classicEpisodeTabs')}
        value={episodeTabLayout === 'classic'}
      />
      {showsAccountSettings && <TranslationSettings />}
    </SettingsSection>
  );
}

function ContentFontSizeSetting() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { act } = useAct();
  const { contentFontSize, setContentFontSize } = useReadingPreferences();
  const title = t('settings.contentFontSize');
  return (
    <SettingsItem deviceOnly description={t('settings.contentFontSizeDescription')} title={title}>
      <SegmentedControl
        accessibilityLabel={title}
        onChange={(size) => act(null, () => setContentFontSize(size))}
        options={contentFontSizes.map((value) => ({ value, label: t(`settings.fontSizes.${value}`) }))}
        value={contentFontSize}
      />
      <View style={[styles.preview, { backgroundColor: colors.cardSecondary }]}>
        <EpisodeContentText>{t('settings.contentFontPreview')}</EpisodeContentText>
      </View>
    </SettingsItem>
  );
}

const AUTO_TRANSLATIONS = ['Disabled', ...translationLanguages.map(({ value }) => value)] as const;

function TranslationSettings() {
  const { t } = useTranslation();
  const { act } = useAct();
  const { autoTranslation, setAutoTranslation, setTranslationOnly, synced, translationOnly } = useSettings();
  const title = t('settings.autoTranslation');
  const failure = { reason: t('common.serviceUnreachable') };
  return (
    <>
      <SettingsItem description={t('settings.translationDescription')} divider title={title}>
        <OptionSelect
          accessibilityLabel={`${title}: ${getLanguageLabel(autoTranslation)}`}
          disabled={!synced}
          icon={LanguagesIcon}
          onChange={(language) => act(null, () => setAutoTranslation(language), failure)}
          options={AUTO_TRANSLATIONS.map((value) => ({ value, label: getLanguageLabel(value) }))}
          presentation="sheet"
          title={title}
          value={autoTranslation}
        />
      </SettingsItem>
      <SwitchItem
        description={t('translation.showTranslationOnlyDescription')}
        disabled={!synced}
        onValueChange={(isOnly) => act(null, () => setTranslationOnly(isOnly), failure)}
        title={t('translation.showTranslationOnly')}
        value={translationOnly}
      />
    </>
  );
}

const styles = StyleSheet.create({ preview: { borderRadius: radii.sm, padding: spacing.md } });
