/*
 * Runs the export of one episode as a stack of sheet pages: a list of destinations, a page for the
 * chosen destination and, above that, a language picker. Two state values decide which pages are
 * open, and the path of the stack is derived from them at each render. The choices, the history,
 * the languages and the running export are held by hooks in the modal rather than in a page, so
 * they outlast moving between pages. Closing goes through the sheet object, which the export
 * itself also receives.
 */
import LanguagesIcon from 'lucide-react-native/icons/languages';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { TranslationSheetContent, type ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import { useTranslation } from '@/locales/useTranslation';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ExportIconBadge } from '@/ui/rows/ExportCard';
import { BottomSheetStack, type BottomSheetStackPage } from '@/ui/sheet/BottomSheetStack';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { DestinationPage } from './episode/DestinationPage';
import { destinationIcons, type EpisodeExportDestination } from './episode/destinations';
import { DestinationsPage } from './episode/DestinationsPage';
import { useEpisodeExport } from './episode/useEpisodeExport';
import { useEpisodeExportChoices } from './episode/useEpisodeExportChoices';
import { useEpisodeExportHistory } from './episode/useEpisodeExportHistory';
import { useExportLanguages, type ExportLanguages } from './episode/useExportLanguages';
import { useExportSheet } from './sheet/useExportSheet';

type EpisodeExportModalProps = {
  episode: EpisodeRecord;
  /** The translation that the listener reads; null for the episode's own language. */
  initialTranslation: LanguageValue | null;
  onClose: () => void;
};

/**
 * These two keys share one path with the destination names, so neither may equal a value of
 * EpisodeExportDestination, or renderPage would show the wrong page.
 */
const DESTINATIONS = 'destinations';
const LANGUAGE = 'language';

/** Sends an episode to a service, or makes a file of it. Mount it to open it. */
export function EpisodeExportModal({ episode, initialTranslation, onClose }: EpisodeExportModalProps) {
  const { t } = useTranslation();
  const sheet = useExportSheet(onClose);
  const [destination, setDestination] = useState<EpisodeExportDestination | null>(null);
  // Kept apart from the destination, so that closing the picker leads back to the destination page
  // that opened it.
  const [isChoosingLanguage, setChoosingLanguage] = useState(false);
  // The translation being read is the starting point for the export's language; LanguagePage
  // changes it through `setLanguage`.
  const choices = useEpisodeExportChoices(initialTranslation);
  const history = useEpisodeExportHistory(episode.Id);
  const languages = useExportLanguages(episode);
  const exporting = useEpisodeExport({ choices, episode, sheet });

  const renderPage = (key: string): BottomSheetStackPage => {
    if (key === DESTINATIONS) {
      return {
        content: (
          <DestinationsPage
            choices={choices}
            isTranscribed={episode.Transcribed === true}
            onOpen={setDestination}
            records={history.records}
          />
        ),
        title: t('episodeExport.title'),
      };
    }
    if (key === LANGUAGE) {
      return {
        content: (
          <LanguagePage
            episode={episode}
            language={choices.language}
            languages={languages}
            onChoose={(language) => {
              // Choosing a language also closes the picker, which uncovers the destination page
              // with the new language already in `choices`.
              choices.setLanguage(language);
              setChoosingLanguage(false);
            }}
          />
        ),
        headerIcon: <ExportIconBadge icon={LanguagesIcon} />,
        title: t('episodeExport.language'),
      };
    }
    // The cast holds because the path contains nothing but the two fixed keys, both handled above,
    // and the chosen destination. A new kind of page needs its own branch before this line.
    const shown = key as EpisodeExportDestination;
    return {
      content: (
        <DestinationPage
          choices={choices}
          destination={shown}
          exporting={exporting}
          history={history}
          onOpenConnections={() => sheet.openAfterClose('/connections')}
          onOpenLanguagePicker={() => setChoosingLanguage(true)}
          processingTranslations={languages.underWay}
        />
      ),
      headerIcon: <ExportIconBadge icon={destinationIcons[shown]} />,
      title: t(`episodeExport.destinations.${shown}.title`),
    };
  };

  // The path grows with the state: one page at first, two once a destination is set, three while
  // the picker is open as well. Going back removes the top page, so the picker is tested before
  // the destination; the other order would drop the destination from beneath an open picker.
  return (
    <BottomSheetStack
      maxHeight="88%"
      onBack={() => (isChoosingLanguage ? setChoosingLanguage(false) : setDestination(null))}
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      path={[DESTINATIONS, ...(destination ? [destination] : []), ...(isChoosingLanguage ? [LANGUAGE] : [])]}
      renderPage={renderPage}
      testID="episode-export"
      visible={sheet.visible}
    />
  );
}

type LanguagePageProps = {
  episode: EpisodeRecord;
  language: ReadingLanguage;
  languages: ExportLanguages;
  onChoose: (language: ReadingLanguage) => void;
};

function LanguagePage({ episode, language, languages, onChoose }: LanguagePageProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { isReady, request, signedIn, translations } = languages;
  const { data, isError, isPending, refetch, requestingLanguage } = translations;
  // Pending comes first, since there are neither statuses to list nor an error to show until the
  // first read settles.
  if (isPending) {
    return (
      <View
        accessibilityLabel={t('common.loading')}
        accessibilityRole="progressbar"
        accessible
        aria-busy
        style={styles.loading}
      >
        <LoadingIndicator color={colors.muted} />
      </View>
    );
  }
  // An error replaces the list only when there is no data, so a failed refresh leaves the statuses
  // already read in place. Pressing a language that isn't ready does nothing here: `isReady` must
  // hold before `onChoose` is called, which keeps an unfinished translation out of the export's
  // choices.
  return (
    <View style={styles.languages}>
      {isError && !data ? (
        <QueryFeedback error onRetry={() => void refetch()} />
      ) : (
        <TranslationSheetContent
          activeLanguage={language}
          episodeLanguage={episode.Language}
          onActivate={(wanted) => isReady(wanted) && onChoose(wanted)}
          onRequest={request}
          requestingLanguage={requestingLanguage}
          signedIn={signedIn}
          statuses={data}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  languages: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  loading: { alignItems: 'center', padding: spacing.xl },
});
