/*
 * Renders the messages that take the place of a transcript sentence in the caption strip, from
 * playback failure and seek preview to sign-in, processing, alignment and inserted content. Each
 * caption passes its `variant` to `CaptionFrame` and to `useCaptionLines`, whose result is then
 * capped so the text fits the strip. The `line` variant leaves out whatever needs a second row.
 * The components keep no state: a press goes to a callback from the parent or, for sign-in, to the
 * router. Plain status sentences go through `StatusText`, and both progress bars through
 * `CaptionProgress`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRouter } from 'expo-router';
import CircleAlertIcon from 'lucide-react-native/icons/circle-alert';
import LocateIcon from 'lucide-react-native/icons/locate';
import LockIcon from 'lucide-react-native/icons/lock';
import MegaphoneIcon from 'lucide-react-native/icons/megaphone';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { useTranslation } from '@/locales/useTranslation';
import { useDAIDetectionProgress } from '@/playback/waveform/useDAIAlignment';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { ProgressBar } from '@/ui/ProgressBar';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PlayerChapter } from '../playerChapters';
import {
  CaptionAction,
  CaptionFrame,
  CaptionIcon,
  CaptionText,
  useCaptionLines,
  type PlayerCaptionVariant,
} from './CaptionFrame';

// What the strip says while there is no sentence to show.

type Variant = { variant: PlayerCaptionVariant };

/**
 * The row height that every caption here gives `useCaptionLines`, so all line limits in these
 * captions move with it.
 */
const LINE_HEIGHT = 18;
/** Progress bar with the gap above it. */
const PROGRESS_HEIGHT = 12;

/**
 * A null `onRetry` means that retrying is not possible. The caption then has no press action, no
 * hint and no trailing control, whatever `retrying` says.
 */
export type PlayerCaptionError = { message: string; onRetry: (() => void) | null; retrying: boolean };

export function FailureCaption({ variant, error }: Variant & { error: PlayerCaptionError }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { message, onRetry, retrying } = error;
  const lines = useCaptionLines(variant, LINE_HEIGHT);
  // The whole strip is the retry button. While `retrying` is true, a spinner replaces the retry
  // label at the end of the row.
  return (
    <CaptionFrame
      accessibilityHint={onRetry ? t('player.retryPlayback') : undefined}
      accessibilityLabel={message}
      busy={retrying}
      onPress={onRetry ?? undefined}
      testID="player-caption-error"
      variant={variant}
    >
      <CaptionIcon color={colors.danger} icon={CircleAlertIcon} />
      <CaptionText color="danger" numberOfLines={Math.min(3, lines)} style={styles.text}>
        {message}
      </CaptionText>
      {onRetry &&
        (retrying ? <LoadingIndicator color={colors.foreground} /> : <CaptionAction label={t('common.retry')} />)}
    </CaptionFrame>
  );
}

/** The chapter's position and title. */
const CHAPTER_HEIGHT = 14 + 20;

/**
 * `count` is the number of all chapters, needed only for the position text.
 */
type ChapterPreviewProps = Variant & { chapter: PlayerChapter; count: number };

/** The chapter under the finger while the seek bar is dragged. */
export function ChapterPreviewCaption({ variant, chapter, count }: ChapterPreviewProps) {
  const { t } = useTranslation();
  // Position and title take 14 + 20 = 34 first, and the summary gets at most three of the rows
  // left. The result can be 0. The summary is then left out altogether, because React Native reads
  // a `numberOfLines` of 0 as no limit.
  const summaryLines = Math.min(3, useCaptionLines(variant, LINE_HEIGHT, { texts: CHAPTER_HEIGHT }));
  // Chapter indexes start at 0, so the first of five is passed as index 1 with count 5.
  const position = t('player.chapterPosition', { index: chapter.index + 1, count });
  // A single row has no room for a stack, so position and title share it and the summary is
  // dropped.
  if (variant === 'line') {
    return (
      <CaptionFrame testID="player-caption-chapter" variant={variant}>
        <CaptionText numberOfLines={1} style={[styles.text, styles.strong]}>
          {`${position} · ${chapter.title}`}
        </CaptionText>
      </CaptionFrame>
    );
  }
  return (
    <CaptionFrame testID="player-caption-chapter" variant={variant}>
      <View style={styles.text}>
        <CaptionText color="muted" numberOfLines={1} style={styles.overline}>
          {position}
        </CaptionText>
        <CaptionText numberOfLines={1} variant="label">
          {chapter.title}
        </CaptionText>
        {chapter.summary && summaryLines > 0 && (
          <CaptionText color="muted" numberOfLines={summaryLines}>
            {chapter.summary}
          </CaptionText>
        )}
      </View>
    </CaptionFrame>
  );
}

export function SignInCaption({ variant }: Variant) {
  const { t } = useTranslation();
  const router = useRouter();
  // Both texts are used twice, on screen and joined in the accessibility label, so that a screen
  // reader hears the state and the action as one phrase.
  const [prompt, action] = [t('player.captionLockedSignedOut'), t('common.signIn')];
  return (
    <CaptionFrame
      accessibilityLabel={`${prompt} ${action}`}
      onPress={() => router.push('/sign-in')}
      testID="player-caption-locked"
      variant={variant}
    >
      <CaptionIcon icon={LockIcon} />
      <StatusText variant={variant}>{prompt}</StatusText>
      <CaptionAction label={action} />
    </CaptionFrame>
  );
}

export function ProcessingCaption({ variant, progress }: Variant & { progress: number }) {
  const { t } = useTranslation();
  // Rows left for the description once the one-row headline (18) and the bar with its gap (12) are
  // taken off. With none left the description goes, but the bar stays.
  const lines = useCaptionLines(variant, LINE_HEIGHT, { texts: LINE_HEIGHT, gaps: PROGRESS_HEIGHT });
  // `progress` is already a percentage. The headline rounds it, so 41.6 reads as 42, while the bar
  // gets the exact value.
  return (
    <CaptionFrame testID="player-caption-processing" variant={variant}>
      <CaptionIcon icon={SparklesIcon} />
      <View style={styles.text}>
        <CaptionText numberOfLines={1} style={styles.strong}>
          {t('player.captionProcessing', { progress: Math.round(progress) })}
        </CaptionText>
        {variant !== 'line' && (
          <>
            {lines > 0 && (
              <CaptionText color="muted" numberOfLines={Math.min(2, lines)}>
                {t('player.captionProcessingDescription')}
              </CaptionText>
            )}
            <CaptionProgress percent={progress} />
          </>
        )}
      </View>
    </CaptionFrame>
  );
}

type Located = Variant & { onLocate: () => void };

export function AligningCaption({ variant, onLocate }: Located) {
  const { t } = useTranslation();
  // The hook's value is a fraction: 0.42 becomes 42, for the text and the bar alike.
  const percent = Math.round(useDAIDetectionProgress() * 100);
  // Only the bar is taken off, since the sentence is the sole text here. It is raised to at least
  // one row below, as a limit of 0 would let it grow freely.
  const lines = useCaptionLines(variant, LINE_HEIGHT, { gaps: PROGRESS_HEIGHT });
  return (
    <CaptionFrame onPress={onLocate} testID="player-caption-aligning" variant={variant}>
      <CaptionIcon icon={LocateIcon} />
      <View style={styles.text}>
        <CaptionText color="muted" numberOfLines={Math.max(1, Math.min(2, lines))}>
          {t('player.captionAligning', { progress: percent })}
        </CaptionText>
        {variant !== 'line' && <CaptionProgress percent={percent} />}
      </View>
    </CaptionFrame>
  );
}

/**
 * The visible sentence only names the state, so the hint has to tell what a press does.
 */
export function UnalignedCaption({ variant, onLocate }: Located) {
  const { t } = useTranslation();
  return (
    <CaptionFrame
      accessibilityHint={t('episode.locateTranscript')}
      onPress={onLocate}
      testID="player-caption-unaligned"
      variant={variant}
    >
      <CaptionIcon icon={LocateIcon} />
      <StatusText variant={variant}>{t('player.captionUnaligned')}</StatusText>
    </CaptionFrame>
  );
}

/**
 * `getPlayerCaptionKind` has no kind for this caption, nor for the failure and the chapter
 * preview. Whoever renders the strip has to choose these three by other facts.
 */
export function DynamicContentCaption({ variant, onLocate }: Located) {
  const { t } = useTranslation();
  return (
    <CaptionFrame onPress={onLocate} testID="player-caption-dynamic" variant={variant}>
      <CaptionIcon icon={MegaphoneIcon} />
      <StatusText variant={variant}>{t('player.captionDynamic')}</StatusText>
    </CaptionFrame>
  );
}

/**
 * Takes at most three rows and fills the width between the icon and an action, if there is one.
 */
function StatusText({ variant, children }: Variant & { children: ReactNode }) {
  const lines = useCaptionLines(variant, LINE_HEIGHT);
  return (
    <CaptionText color="muted" numberOfLines={Math.min(3, lines)} style={styles.text}>
      {children}
    </CaptionText>
  );
}

/** Never quite empty, because an empty track looks like a line. */
function CaptionProgress({ percent }: { percent: number }) {
  const { colors } = useAppTheme();
  // A percent of 0 or 2 is drawn as 3 and 50 stays 50. Only the bar is raised; the number in the
  // text beside it is not.
  return <ProgressBar color={colors.foreground} progress={Math.max(3, percent)} style={styles.progress} />;
}

/**
 * The 14 of `overline` is also the first part of `CHAPTER_HEIGHT`, and the margin of `progress` is
 * part of `PROGRESS_HEIGHT`. Change them together, or the line counts no longer fit.
 */
const styles = StyleSheet.create({
  text: { flex: 1 },
  strong: { fontFamily: typography.semibold },
  overline: { fontSize: 11, lineHeight: 14 },
  progress: { marginTop: spacing.xs },
});
