import { useEffect, useRef, useState } from 'react';
import { api } from '@/core/client/apiClient';
import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord, TranslationStatusMap } from '@/core/client/records/episodes';
import { useTranslation } from '@/locales/useTranslation';
import { isStored } from '@/media-services/offline/offlineFiles';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';

export type EpisodeDownloadOptions = {
  episode: EpisodeRecord;
  /** Opens the transcript to the download; null where there is none. */
  transcriptToken: string | null;
  /** The stored file was found damaged, and is offered again. */
  isAudioDamaged?: boolean;
  onClose: () => void;
};

/** What of an episode is stored, what is chosen to be, and the download itself: that goes on without this sheet. */
export function useEpisodeDownload(options: EpisodeDownloadOptions) {
  const { episode, transcriptToken, isAudioDamaged = false, onClose } = options;
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const isShown = useIsShown();
  const entry = useOfflineSelector(({ getEpisode }) => getEpisode(episode.Id));
  const state = useOfflineSelector(({ downloads }) => downloads.get(episode.Id)?.state ?? null);
  const error = useOfflineSelector(({ downloads }) => downloads.get(episode.Id)?.error ?? null);
  const startDownload = useOfflineSelector(({ downloadEpisode }) => downloadEpisode);
  const resumeDownload = useOfflineSelector(({ resumeDownload }) => resumeDownload);

  const isYoutube = episode.LinkType?.toLowerCase() === 'youtube';
  const stored = {
    audio: !isAudioDamaged && isStored(entry?.audio?.path), // a file that has gone from the disk is offered again
    text: entry?.textPath != null,
    has: (language: LanguageValue) => entry?.translations[language] !== undefined,
  };
  const [wantsAudio, setWantsAudio] = useState(!isYoutube && !stored.audio);
  const [wantsText, setWantsText] = useState(episode.Transcribed === true && !stored.text);
  const [languages, setLanguages] = useState<LanguageValue[]>([]);
  const [isStarting, setStarting] = useState(false);

  const isBusy = state === 'downloading' || isStarting;
  const isPaused = state === 'paused';
  const hasText = stored.text || (episode.Transcribed && wantsText);
  const selection = {
    audio: wantsAudio && !isYoutube,
    text: wantsText,
    translations: hasText ? languages : [],
  };
  const isMissingSomething =
    (selection.audio && !stored.audio) ||
    (selection.text && !stored.text) ||
    selection.translations.some((language) => !stored.has(language));

  const start = async () => {
    if (isBusy) return;
    setStarting(true);
    try {
      const outcome = isPaused
        ? await resumeDownload(episode.Id)
        : await startDownload({ episode, selection, transcriptToken });
      if (isShown() && outcome !== 'paused') onClose();
    } catch (failure) {
      if (!isShown()) return;
      const description = getUserFacingMessage(failure, t('downloads.failedDescription'));
      alert({ title: t('downloads.failedTitle'), description });
    } finally {
      if (isShown()) setStarting(false);
    }
  };

  return {
    isYoutube,
    isKnown: entry !== null,
    isBusy,
    isPaused,
    isLocked: isBusy || isPaused,
    failure: state === 'failed' ? (error ?? t('downloads.failedDescription')) : null,
    canStart: isPaused || isMissingSomething,
    start: () => void start(),
    stored,
    hasText,
    wantsAudio,
    wantsText,
    languages,
    offeredLanguages: useFinishedTranslations(episode),
    toggleAudio: () => setWantsAudio(!wantsAudio),
    toggleText: () => {
      // A translation is read beside its text.
      if (wantsText && !stored.text) setLanguages([]);
      setWantsText(!wantsText);
    },
    toggleLanguage: (language: LanguageValue) =>
      setLanguages(
        languages.includes(language) ? languages.filter((known) => known !== language) : [...languages, language],
      ),
  };
}

function useFinishedTranslations({ Id, Transcribed }: EpisodeRecord): LanguageValue[] {
  const request = { params: { path: { episodeId: Id } } };
  const { data } = api.useQuery('get', '/api/no-auth/episodes/{episodeId}/translations', request, {
    enabled: Transcribed === true,
  });
  return data ? getFinishedLanguages(data) : [];
}

/** The service names languages without a translation too, with null. */
function getFinishedLanguages(translations: TranslationStatusMap): LanguageValue[] {
  const languages = Object.keys(translations) as LanguageValue[];
  return languages.filter((language) => translations[language]?.status === 'done');
}

/** Whatever ends after the sheet has gone changes nothing on screen. */
function useIsShown(): () => boolean {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return () => isMounted.current;
}
