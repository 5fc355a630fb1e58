import { memo } from 'react';
import type { PlayerCaptionVariant } from './caption/CaptionFrame';
import { SentenceCaption } from './caption/SentenceCaption';
import {
  AligningCaption,
  ChapterPreviewCaption,
  DynamicContentCaption,
  FailureCaption,
  ProcessingCaption,
  SignInCaption,
  UnalignedCaption,
  type PlayerCaptionError,
} from './caption/StatusCaptions';
import type { PlayerCaptionKind, PlayerChapter } from './playerChapters';

type PlayerCaptionProps = {
  kind: PlayerCaptionKind;
  variant?: PlayerCaptionVariant;
  /** Why nothing plays. Shown before everything else. */
  error?: PlayerCaptionError | null;
  /** The chapter under the finger while the seek bar is dragged. */
  previewChapter: PlayerChapter | null;
  chapterCount: number;
  /** Percent. */
  processingProgress: number;
  /** An inserted ad plays, which the transcript doesn't have. */
  inDynamicRange: boolean;
  sentence: string | null;
  previousSentence?: string | null;
  nextSentence?: string | null;
  sentenceIndex?: number | null;
  /** Leads to the transcript at the current time. */
  onLocate: () => void;
};

/** The strip of the full player. Shows the current sentence, or why there is none. */
export const PlayerCaption = memo(function PlayerCaption({
  kind,
  variant = 'stack',
  error = null,
  previewChapter,
  chapterCount,
  processingProgress,
  inDynamicRange,
  sentence,
  previousSentence = null,
  nextSentence = null,
  sentenceIndex = null,
  onLocate,
}: PlayerCaptionProps) {
  if (error) return <FailureCaption error={error} variant={variant} />;
  if (previewChapter) return <ChapterPreviewCaption chapter={previewChapter} count={chapterCount} variant={variant} />;
  switch (kind) {
    case 'locked':
      return <SignInCaption variant={variant} />;
    case 'processing':
      return <ProcessingCaption progress={processingProgress} variant={variant} />;
    case 'aligning':
      return <AligningCaption onLocate={onLocate} variant={variant} />;
    case 'unaligned':
      return <UnalignedCaption onLocate={onLocate} variant={variant} />;
    case 'caption':
    case 'loading':
      if (kind === 'caption' && inDynamicRange) return <DynamicContentCaption onLocate={onLocate} variant={variant} />;
      return (
        <SentenceCaption
          nextSentence={nextSentence}
          onLocate={onLocate}
          previousSentence={previousSentence}
          sentence={sentence}
          sentenceIndex={sentenceIndex}
          variant={variant}
        />
      );
  }
});
