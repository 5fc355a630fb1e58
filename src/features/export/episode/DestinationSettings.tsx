import LanguagesIcon from 'lucide-react-native/icons/languages';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getLanguageLabel } from '@/core/language/languageLabel';
import { SmallSpinner } from '@/features/cards/SmallSpinner';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { ExportCard, ExportCardDivider, ExportSection } from '@/ui/rows/ExportCard';
import { ExportDrillInRow, ExportOptionRow } from '@/ui/rows/ExportRows';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  ExportTypeSection,
  LayoutSection,
  NotionContentSection,
  ReaderContentSection,
  ReaderLocationSection,
} from '../options/ContentSections';
import { hasExportType, type EpisodeExportDestination } from './destinations';
import type { EpisodeExportChoices } from './useEpisodeExportChoices';
import type { TranslationUnderWay } from './useExportLanguages';

type DestinationSettingsProps = {
  destination: EpisodeExportDestination;
  choices: EpisodeExportChoices;
  processingTranslations: readonly TranslationUnderWay[];
  onOpenLanguagePicker: () => void;
  children: ReactNode;
};

/** What can be chosen for one destination. The buttons that send follow as children. */
export function DestinationSettings({ destination, choices, children, ...language }: DestinationSettingsProps) {
  const { changeFile, changeService, exportType, files, services, setExportType } = choices;
  return (
    <View style={styles.sections}>
      {hasExportType(destination) && (
        <ExportTypeSection isForObsidian={destination === 'obsidian'} onChange={setExportType} value={exportType} />
      )}
      {destination === 'readwise' && (
        <ReaderLocationSection onChange={(fields) => changeService('reader', fields)} options={services.reader} />
      )}
      <LanguageSection {...language} choices={choices} destination={destination} />
      {destination === 'notion' && (
        <NotionContentSection onChange={(fields) => changeService('notion', fields)} options={services.notion} />
      )}
      {destination === 'readwise' && (
        <ReaderContentSection onChange={(fields) => changeService('reader', fields)} options={services.reader} />
      )}
      {(destination === 'markdown' ||
        destination === 'pdf' ||
        (hasExportType(destination) && exportType === 'document')) && (
        <LayoutSection onChange={(fields) => changeFile(destination, fields)} options={files[destination]} />
      )}
      {destination === 'srt' && choices.isBilingual('srt') && <SubtitleOrderSection choices={choices} />}
      {children}
    </View>
  );
}

function LanguageSection({
  choices,
  destination,
  processingTranslations,
  onOpenLanguagePicker,
}: Omit<DestinationSettingsProps, 'children'>) {
  const { t } = useTranslation();
  const language = getLanguageLabel(choices.language);
  const isMindmap = hasExportType(destination) && choices.exportType === 'mindmap';
  return (
    <ExportSection title={t('episodeExport.languageSection')}>
      <ExportCard>
        <ExportDrillInRow
          accessibilityLabel={`${t('episodeExport.language')}: ${language}`}
          icon={LanguagesIcon}
          label={t('episodeExport.contentLabel')}
          onPress={onOpenLanguagePicker}
          value={language}
        />
        {processingTranslations.map((translation) => (
          <TranslationRow key={translation.language} onPress={onOpenLanguagePicker} {...translation} />
        ))}
        {choices.translation !== null &&
          (isMindmap ? (
            <>
              <ExportCardDivider />
              <AppText color="muted" style={styles.note} variant="caption">
                {t('episodeExport.mindmapBilingualUnsupported')}
              </AppText>
            </>
          ) : (
            <ExportOptionRow
              accessibilityLabel={t('episodeExport.language')}
              divider
              label={t('episodeExport.formatLabel')}
              mutedLabel
              onChange={(mode) => choices.setBilingual(destination, mode === 'bilingual')}
              options={(['translated', 'bilingual'] as const).map((value) => ({
                label: t(`episodeExport.shortLanguageModes.${value}`),
                value,
              }))}
              value={choices.isBilingual(destination) ? 'bilingual' : 'translated'}
            />
          ))}
      </ExportCard>
    </ExportSection>
  );
}

/** A translation that is being made. It can be chosen once it is done. */
function TranslationRow({ language, progress, onPress }: TranslationUnderWay & { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <>
      <ExportCardDivider />
      <AppPressable onPress={onPress} style={({ pressed }) => [styles.translation, pressed && styles.pressed]}>
        <SmallSpinner color={colors.muted} />
        <AppText color="muted" style={styles.shrink} variant="caption">
          {t('episodeExport.translationInProgress', { language: getLanguageLabel(language), progress })}
        </AppText>
      </AppPressable>
    </>
  );
}

function SubtitleOrderSection({ choices: { changeFile, files } }: { choices: EpisodeExportChoices }) {
  const { t } = useTranslation();
  return (
    <ExportSection title={t('episodeExport.optionsSection')}>
      <ExportCard>
        <ExportOptionRow
          label={t('episodeExport.subtitleOrder')}
          onChange={(order) => changeFile('srt', { translationFirst: order === 'translation' })}
          options={(['original', 'translation'] as const).map((value) => ({
            label: t(`episodeExport.subtitleOrders.${value}`),
            value,
          }))}
          value={files.srt.translationFirst ? 'translation' : 'original'}
        />
      </ExportCard>
    </ExportSection>
  );
}

const styles = StyleSheet.create({
  sections: { gap: spacing.md },
  note: { paddingHorizontal: 14, paddingVertical: spacing.sm },
  translation: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xs,
    minHeight: 44,
    paddingHorizontal: 14,
    paddingVertical: spacing.xs,
  },
  pressed: { opacity: 0.68 },
  shrink: { flexShrink: 1 },
});
