import { useMemo, useState } from 'react';
import { useRouter } from 'expo-router';
import LanguagesIcon from 'lucide-react-native/icons/languages';
import type { LanguageValue } from '@/core/client/records/common';
import { isPrivateEpisode } from '@/core/content/libraryEpisode';
import { useSettings } from '@/core/settings/SettingsProvider';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { EpisodeDetailStateBadges } from '@/features/cards/episodes/EpisodeDetailStateBadges';
import { EpisodePlayButton } from '@/features/episode/actions/EpisodePlayButton';
import { formatTranslationActionDetail } from '@/features/episode/actions/translationActionDetail';
import { EpisodeDetailSkeleton } from '@/features/episode/view/EpisodeDetailSkeleton';
import { EpisodeDetailView } from '@/features/episode/view/EpisodeDetailView';
import { TranslationSheet } from '@/features/translation/TranslationSheet';
import { ORIGINAL } from '@/features/translation/TranslationSheetContent';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { OfflineEpisode, OfflineProgress } from '@/media-services/offline/offlineRecords';
import { getStoredCovers } from '@/media-services/offline/storedCovers';
import { useOfflinePlaybackProgress } from '@/media-services/offline/useOfflinePlaybackProgress';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useOfflineEpisodeActions } from './useOfflineEpisodeActions';
import { useStoredPlayback } from './useStoredPlayback';
import { useStoredReading } from './useStoredReading';

type OfflineEpisodeScreenProps = {
  id: string;
  /** Seconds of the player. */
  initialLocate: number | null;
  initialFollowPlayback: boolean;
};

/** A downloaded episode. Everything on this page comes from the phone's files. */
export function OfflineEpisodeScreen({ id, ...start }: OfflineEpisodeScreenProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const entry = useOfflineSelector(({ getEpisode }) => getEpisode(id));
  const ready = useOfflineSelector((offline) => offline.ready);
  const loadFailed = useOfflineSelector((offline) => offline.loadFailed);
  const retryLoad = useOfflineSelector((offline) => offline.retryLoad);
  const progress = useOfflinePlaybackProgress(id);
  // Not in the content: a deletion removes that before it closes the page.
  const actions = useOfflineEpisodeActions({
    entry,
    completed: progress?.completed ?? false,
    onDeleted: () => router.back(),
  });
  if (entry) return <OfflineEpisodeContent actions={actions} entry={entry} progress={progress} {...start} />;
  return (
    <DetailFallbackScreen>
      {!ready || actions.isDeleting ? (
        <EpisodeDetailSkeleton />
      ) : loadFailed ? (
        <QueryFeedback
          error
          message={t('downloads.localLoadFailed')}
          onRetry={() => void retryLoad().catch(() => {})} // the card stays
        />
      ) : (
        <QueryFeedback title={t('episode.notFound')} />
      )}
    </DetailFallbackScreen>
  );
}

type OfflineEpisodeContentProps = Omit<OfflineEpisodeScreenProps, 'id'> & {
  actions: ReturnType<typeof useOfflineEpisodeActions>;
  entry: OfflineEpisode;
  progress: OfflineProgress | null;
};

function OfflineEpisodeContent({ actions, entry, progress, ...start }: OfflineEpisodeContentProps) {
  const { t } = useTranslation();
  const { translationOnly } = useSettings();
  const completed = progress?.completed ?? false;
  const { choose, language, reading } = useStoredReading(entry);
  const { playButton, playFrom } = useStoredPlayback(entry, progress);
  const [isLanguageOpen, setLanguageOpen] = useState(false);
  const episode = useMemo(() => {
    const covers = getStoredCovers(entry);
    return { ...entry.episode, EpImg: covers.episode, Img: covers.podcast ?? '' };
  }, [entry]);
  const openLanguages = Object.keys(entry.translations).length > 0 ? () => setLanguageOpen(true) : undefined;
  const hasText = entry.textPath !== null || openLanguages !== undefined;

  return (
    <EpisodeDetailView
      episode={episode}
      headerActions={{
        onTranslate: openLanguages,
        translationActive: language !== ORIGINAL,
        translationLoading: reading.contentLoading,
      }}
      headerSlots={{
        compactPlayButton: <EpisodePlayButton {...playButton} compact />,
        moreActionGroups: [
          openLanguages
            ? [
                {
                  active: language !== ORIGINAL,
                  detail: formatTranslationActionDetail(language, translationOnly, t),
                  icon: LanguagesIcon,
                  label: t('translation.action'),
                  onPress: openLanguages,
                },
              ]
            : [],
          ...actions.groups,
        ],
        playButton: <EpisodePlayButton {...playButton} />,
        stateBadges: (
          <EpisodeDetailStateBadges
            completed={completed}
            privateEpisode={isPrivateEpisode(episode)}
            seq={episode.Seq}
            source="download"
          />
        ),
      }}
      overlays={
        <>
          {actions.sheet}
          <StoredLanguageSheet
            choose={choose}
            entry={entry}
            isOpen={isLanguageOpen}
            language={language}
            onClose={() => setLanguageOpen(false)}
          />
        </>
      }
      pageSlots={{ notice: hasText ? undefined : <QueryFeedback title={t('downloads.noText')} /> }}
      reading={reading}
      source="download"
      start={start}
      textActions={{ onPlay: playFrom }}
      textAvailable={hasText}
    />
  );
}

type StoredLanguageSheetProps = Pick<ReturnType<typeof useStoredReading>, 'choose' | 'language'> & {
  entry: OfflineEpisode;
  isOpen: boolean;
  onClose: () => void;
};

/** The choice among the languages that are stored. */
function StoredLanguageSheet({ choose, entry, isOpen, language, onClose }: StoredLanguageSheetProps) {
  const languages = Object.keys(entry.translations) as LanguageValue[];
  return (
    <TranslationSheet
      activeLanguage={language}
      canHideOriginal
      episodeLanguage={entry.episode.Language}
      isOpen={isOpen}
      onActivate={(wanted) => {
        choose(wanted);
        onClose();
      }}
      onClose={onClose}
      originalAvailable={entry.textPath !== null}
      requestingLanguage={null}
      signedIn={false}
      statuses={Object.fromEntries(languages.map((stored) => [stored, { status: 'done', progress: 100 }]))}
    />
  );
}
