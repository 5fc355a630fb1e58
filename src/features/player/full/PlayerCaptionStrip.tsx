import { useMemo, type ComponentProps } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { findTranscriptPlaybackLocation } from '@/core/content/transcriptLookup';
import { useTranslation } from '@/locales/useTranslation';
import { EPISODE_FEED_UNAVAILABLE } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { PlayerCaption } from '../content/PlayerCaption';
import { usePreviewedChapter } from './usePreviewedChapter';
import type { PlayerPage } from './usePlayerPage';

/** Used instead of a sentence's index. */
const SILENCE = -1;
const AD = -2;

type PlayerCaptionStripProps = {
  onLocate: () => void;
  page: PlayerPage;
  /** The time under the finger on the seek bar. */
  preview: SharedValue<number | null>;
  variant: ComponentProps<typeof PlayerCaption>['variant'];
};

/** Renders with each sentence, not with each tick. */
export function PlayerCaptionStrip({ onLocate, page, preview, variant }: PlayerCaptionStripProps) {
  const { captionKind, chapters, detail, locations } = page;
  const previewedChapter = usePreviewedChapter(page.chapters, preview);
  const error = usePlaybackError(page.error);
  const heard = useHeardSentence(page);
  const getText = (index: number) => (heard >= 0 && locations?.[index]?.sentence?.content) || null;

  if (!captionKind && !error) return null;
  return (
    <PlayerCaption
      chapterCount={chapters.length}
      error={error}
      inDynamicRange={heard === AD}
      kind={captionKind ?? 'loading'}
      nextSentence={getText(heard + 1)}
      onLocate={onLocate}
      previewChapter={previewedChapter}
      previousSentence={getText(heard - 1)}
      processingProgress={detail.processingStatus?.progress ?? 0}
      sentence={getText(heard)}
      sentenceIndex={heard >= 0 ? heard : null}
      variant={variant}
    />
  );
}

/** The index of the current sentence. Below 0 if there is none. */
function useHeardSentence({ alignment, captionKind, locations, transcriptItems }: PlayerPage): number {
  const indexes = useMemo(() => new Map(locations?.map((location, index) => [location.sentence, index])), [locations]);
  return useEpisodePlayerSelector(({ status }) => {
    if (captionKind !== 'caption' || !locations || !transcriptItems) return SILENCE;
    const location = findTranscriptPlaybackLocation(transcriptItems, locations, status.currentTime, alignment);
    if (!location) return SILENCE;
    return location.sentence ? (indexes.get(location.sentence) ?? SILENCE) : AD;
  });
}

function usePlaybackError(error: unknown) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const retrying = useEpisodePlayerSelector(({ status }) => status.loading);
  const retryCurrent = useEpisodePlayerSelector((player) => player.retryCurrent);
  return useMemo(() => {
    if (!error) return null;
    if (error === EPISODE_FEED_UNAVAILABLE) {
      return { message: t('player.episodeFeedUnavailable'), onRetry: null, retrying };
    }
    const onRetry = () => {
      retryCurrent().catch(() => alert({ title: t('player.retryPlaybackFailed') }));
    };
    return { message: t('player.playbackError'), onRetry, retrying };
  }, [alert, error, retryCurrent, retrying, t]);
}
