import type { TFunction } from 'i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getLanguageLabel } from '@/core/language/languageLabel';
import { useTranslation } from '@/locales/useTranslation';
import { ButtonGroup } from '@/ui/controls/ButtonGroup';
import { getExportFileGridColumns } from '@/ui/layout/narrowForms';
import { isWideSheet } from '@/ui/layout/sheetSize';
import { ExportSection } from '@/ui/rows/ExportCard';
import { FontScaleLimitContext, growth, useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import {
  destinationIcons,
  episodeFileDestinations,
  episodeServices,
  type EpisodeExportDestination,
} from './destinations';
import { FileTile } from './FileTile';
import { ServiceHubRow } from './ServiceHubRow';
import type { EpisodeExportChoices } from './useEpisodeExportChoices';
import type { EpisodeExportHistory } from './useEpisodeExportHistory';

type DestinationsPageProps = {
  choices: EpisodeExportChoices;
  records: EpisodeExportHistory['records'];
  isTranscribed: boolean;
  onOpen: (destination: EpisodeExportDestination) => void;
};

/** Where an episode can go. */
export function DestinationsPage({ choices, records, isTranscribed, onOpen }: DestinationsPageProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.sections}>
      <ExportSection title={t('episodeExport.connectedServices')}>
        <ButtonGroup>
          {episodeServices.map((service) => (
            <ServiceHubRow
              disabled={!isTranscribed}
              icon={destinationIcons[service]}
              key={service}
              label={t(`episodeExport.destinations.${service}.title`)}
              onOpenOptions={() => onOpen(service)}
              record={records[service]}
              summary={summarize(t, service, choices)}
              targetLabel={service === 'readwise' ? 'reader' : service}
            />
          ))}
        </ButtonGroup>
      </ExportSection>
      <ExportSection title={t('episodeExport.filesAndApps')}>
        <FileGrid isDisabled={!isTranscribed || !choices.areFilesLoaded} onOpen={onOpen} />
      </ExportSection>
    </View>
  );
}

function FileGrid({ isDisabled, onOpen }: { isDisabled: boolean; onOpen: DestinationsPageProps['onOpen'] }) {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const columns = getExportFileGridColumns(width, fontScale);
  const largestScale = columns === 3 && !isWideSheet(width) ? growth.little : Infinity;
  const rowCount = Math.ceil(episodeFileDestinations.length / columns);
  return (
    <FontScaleLimitContext value={largestScale}>
      <View style={styles.grid}>
        {Array.from({ length: rowCount }, (_, row) => (
          <View key={row} style={styles.gridRow}>
            {Array.from({ length: columns }, (_, column) => {
              const kind = episodeFileDestinations[row * columns + column];
              return (
                // An empty cell keeps the tiles of the last row as wide as the others.
                <View key={column} style={styles.cell}>
                  {kind && (
                    <FileTile
                      disabled={isDisabled}
                      hint={t(`episodeExport.fileHints.${kind}`)}
                      icon={destinationIcons[kind]}
                      label={t(`episodeExport.destinations.${kind}.title`)}
                      onPress={() => onOpen(kind)}
                    />
                  )}
                </View>
              );
            })}
          </View>
        ))}
      </View>
    </FontScaleLimitContext>
  );
}

/** What a send would hold, as chosen last time. */
function summarize(
  t: TFunction,
  service: (typeof episodeServices)[number],
  { exportType, language: chosen, services }: EpisodeExportChoices,
): string {
  const language = getLanguageLabel(chosen);
  switch (service) {
    case 'notion':
      return t(`episodeExport.serviceSummary.${services.notion.transcripts ? 'withTranscript' : 'withoutTranscript'}`, {
        language,
      });
    case 'readwise':
      return t(`episodeExport.serviceSummary.${services.reader.mindmap ? 'readerWithMindmap' : 'readerPlain'}`, {
        language,
        location: t(`episodeExport.locations.${services.reader.location}`),
      });
    case 'obsidian':
      return t(`episodeExport.serviceSummary.${exportType === 'document' ? 'obsidianDocument' : 'obsidianMindmap'}`, {
        language,
      });
  }
}

const styles = StyleSheet.create({
  sections: { gap: spacing.md, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  grid: { gap: spacing.xs },
  gridRow: { flexDirection: 'row', gap: spacing.xs },
  cell: { flex: 1 },
});
