import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo, useState } from 'react';
import type { EpisodeDetail, TranscriptLine } from '@/core/client/records/episodes';
import { getTranslationCacheVersion } from '@/core/content/contentCacheVersion';
import { parseEpisodePreviewContent } from '@/core/content/transcript';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import { getTranscriptAccess } from '@/core/content/transcriptAccess';
import {
  getEpisodeTranscriptQuery,
  useEpisodeTranscriptQuery,
  useEpisodeTranslationQuery,
} from '@/core/content/useEpisodeContent';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { exportTaskSummaryRead } from '@/features/export/tasks/exportTaskReads';
import type { ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import { useEpisodeTranslations } from '@/features/translation/useEpisodeTranslations';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { getAutomaticLanguage, pickTexts } from './readingLanguage';
import { useParsedContent } from './useParsedContent';
import { useSpeakerNames } from './useSpeakerNames';

const NO_LINES: TranscriptLine[] = [];

/** What can be read of the episode. Hand on the same objects while nothing of them changes: pages compare them. */
export type EpisodeReading = {
  /** "Original" or the language of the translation. */
  language: string;
  summary: EpisodeSummary | null;
  transcriptLines: TranscriptLine[];
  /** Shown beside the original; null while one language is read alone. */
  translationSummary?: EpisodeSummary | null;
  translationLines?: TranscriptLine[] | null;
  speakerNames?: SpeakerNameMap;
  contentLoaded: boolean;
  contentLoading?: boolean;
  /** The texts are there; the many lines of the transcript are still being read. */
  transcriptLoading?: boolean;
  contentError?: boolean;
  onRetryContent?: () => void;
};

/** Everything that can be read of an episode, in the language that the listener reads. */
export function useEpisodeReading({ episode, states }: EpisodeDetail) {
  const { autoTranslation, loading: isLoadingSettings, translationOnly } = useSettings();
  const isSignedOut = states.state === 'not-login';
  const { isReadable, request } = getTranscriptAccess(episode.Id, states);

  const translations = useEpisodeTranslations({ enabled: episode.Transcribed === true, episodeId: episode.Id });
  const { choose, chosen } = useChosenLanguage();
  const automatic = isSignedOut ? 'Original' : getAutomaticLanguage(autoTranslation, translations.data);
  const language = chosen ?? automatic;
  const status = language === 'Original' ? null : translations.data?.[language];

  const original = useEpisodeTranscriptQuery({ ...request, enabled: isReadable });
  const translation = useEpisodeTranslationQuery({
    cacheVersion: getTranslationCacheVersion({ ...status, transcriptToken: request.token }),
    enabled: status?.status === 'done',
    episodeId: episode.Id,
    language: language === 'Original' ? 'English' : language,
  });

  const mayBeTranslated =
    episode.Transcribed === true &&
    !isSignedOut &&
    chosen === null &&
    (isLoadingSettings || autoTranslation !== 'Disabled');
  const isWaiting =
    isLoadingSettings ||
    (translations.isPending && !translations.isError) ||
    (automatic !== 'Original' && !translation.data && !translation.isError);
  const isHeld = useFirstDecision(mayBeTranslated && isWaiting);
  const texts = pickTexts({ isHeld, isReadable, language, original, translation, translationOnly });

  const preview = useMemo(
    () => (isSignedOut ? parseEpisodePreviewContent(states.extra.previewContent) : null),
    [isSignedOut, states],
  );
  const shown = useParsedContent(texts.text);
  const beside = useParsedContent(texts.beside);
  const isFailed = (read: typeof original) => read.isError && !read.data;
  const retry = () => [original, translation].filter(isFailed).forEach((read) => void read.refetch());
  const isTranslationFailed = language !== 'Original' && isFailed(translation);
  const summary = shown ? shown.summary : (preview?.summary ?? null);
  const lines = (shown ? shown.lines : preview?.transcriptLines) ?? NO_LINES;
  const isParsing = shown !== null && shown.lines === null;
  const reading: EpisodeReading = {
    contentError: (isReadable && isFailed(original) && !shown) || isTranslationFailed,
    contentLoaded: shown !== null,
    contentLoading: isReadable && !shown && (isHeld || original.isFetching),
    transcriptLoading: isParsing,
    language: texts.language,
    onRetryContent: retry,
    speakerNames: useSpeakerNames(episode.Id, lines, summary),
    summary,
    transcriptLines: lines,
    translationLines: beside?.lines ?? null,
    translationSummary: beside?.summary ?? null,
  };
  return {
    choose: (wanted: ReadingLanguage) => {
      choose(wanted);
      if (wanted === language && isTranslationFailed) retry();
    },
    isPreview: preview !== null,
    isReadable,
    /** What the choice of languages marks, also while its text is on its way. One that can't be had may be chosen again. */
    language: isTranslationFailed ? texts.language : language,
    reading,
    translationLoading: translations.isRequesting || (status?.status === 'done' && translation.isFetching),
    translations,
  };
}

export type EpisodeReadingState = ReturnType<typeof useEpisodeReading>;

type Choice = { userId: string | null; language: ReadingLanguage };

/** The language that the listener picked on this page. Another account's choice doesn't count. */
function useChosenLanguage() {
  const userId = useAuth().user?.id ?? null;
  const [choice, setChoice] = useState<Choice | null>(null);
  return {
    chosen: choice?.userId === userId ? choice.language : null,
    choose: (language: ReadingLanguage) => setChoice({ language, userId }),
  };
}

/**
 * Has the text on its way while the page itself is still being built, and the notice above the text, which would
 * otherwise push it down later.
 */
export function useEarlyReads(detail: EpisodeDetail | null): void {
  const queryClient = useQueryClient();
  const signedIn = useAuth().user !== null;
  const isThere = detail !== null;
  const { start } = useSameFunctions({
    start: () => {
      if (!detail) return;
      const { isReadable, request } = getTranscriptAccess(detail.episode.Id, detail.states);
      if (isReadable) void queryClient.prefetchQuery(getEpisodeTranscriptQuery(request));
      if (signedIn) void queryClient.prefetchQuery(exportTaskSummaryRead(detail.episode.Id));
    },
  });
  useEffect(start, [isThere, start]);
}

/**
 * Whether the page waits for the listener's own language, so that the text doesn't change under the eyes. Only the first
 * time, and never long: a text that is there has to be shown.
 */
function useFirstDecision(isOpen: boolean): boolean {
  const [isSettled, setSettled] = useState(false);
  if (!isOpen && !isSettled) setSettled(true);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(true), LONGEST_HOLD_MS);
    return () => clearTimeout(timer);
  }, []);
  return isOpen && !isSettled;
}

const LONGEST_HOLD_MS = 2000;
