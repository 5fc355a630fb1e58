import type { TFunction } from 'i18next';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ExportType } from '../options/exportOptions';
import { ExportRecordLine } from '../records/ExportRecordLine';
import { hasExportType, type EpisodeExportDestination } from './destinations';
import { DestinationSettings } from './DestinationSettings';
import { ObsidianPluginGuide } from './ObsidianPluginGuide';
import type { EpisodeExport } from './useEpisodeExport';
import type { EpisodeExportChoices } from './useEpisodeExportChoices';
import type { EpisodeExportHistory } from './useEpisodeExportHistory';
import type { TranslationUnderWay } from './useExportLanguages';

type DestinationPageProps = {
  destination: EpisodeExportDestination;
  choices: EpisodeExportChoices;
  history: EpisodeExportHistory;
  exporting: EpisodeExport;
  processingTranslations: readonly TranslationUnderWay[];
  onOpenLanguagePicker: () => void;
  onOpenConnections: () => void;
};

/** The options of one destination, and the buttons that send the episode there. */
export function DestinationPage({
  destination,
  history: { isObsidianConnected, isObsidianUnknown, records },
  exporting: { executeDestination, executeObsidianFileFallback, isBusy },
  onOpenConnections,
  ...settings
}: DestinationPageProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { exportType } = settings.choices;
  const record = destination in records ? records[destination as keyof typeof records] : null;
  const isObsidian = destination === 'obsidian';
  return (
    <View style={styles.page}>
      {record && (
        <ExportRecordLine
          record={record}
          targetLabel={record.target === 'readwise' ? 'reader' : undefined}
          variant="banner"
        />
      )}
      {isObsidian && !isObsidianUnknown && !isObsidianConnected && <ObsidianPluginGuide onPress={onOpenConnections} />}
      <DestinationSettings {...settings} destination={destination}>
        <View style={[styles.footer, { borderColor: colors.border }]}>
          <AppButton
            label={getActionLabel(t, destination, exportType, isObsidianConnected)}
            loading={isBusy || (isObsidian && isObsidianUnknown)}
            onPress={() => executeDestination(destination)}
            testID="episode-export-send"
          />
          {isObsidian && isObsidianConnected && (
            <AppButton
              disabled={isBusy}
              label={t('episodeExport.obsidianExportAsFile')}
              onPress={executeObsidianFileFallback}
              testID="obsidian-export-file-fallback"
              variant="secondary"
            />
          )}
        </View>
      </DestinationSettings>
    </View>
  );
}

function getActionLabel(
  t: TFunction,
  destination: EpisodeExportDestination,
  exportType: ExportType,
  isObsidianConnected: boolean,
): string {
  if (!hasExportType(destination)) return t(`episodeExport.${destination}`);
  const isMindmap = exportType === 'mindmap';
  if (destination === 'logseq') return t(isMindmap ? 'episodeExport.logseqMindmap' : 'episodeExport.logseq');
  if (isObsidianConnected) return t(isMindmap ? 'episodeExport.obsidianSendMindmap' : 'episodeExport.obsidianSend');
  return t(isMindmap ? 'episodeExport.obsidianMindmap' : 'episodeExport.obsidian');
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  footer: { borderTopWidth: StyleSheet.hairlineWidth, gap: spacing.sm, paddingTop: spacing.md },
});
