/*
 * Tells in which state the processing of an episode is, and offers the actions that fit it. The
 * queue status and the access state give the title and description through one helper; the same
 * two, together with the sign-in, decide the buttons. The card keeps no state: presses go out
 * through the handlers, except signing in, for which it opens the route itself. An optional
 * handler that is left out takes its button with it.
 */
import { useRouter } from 'expo-router';
import type { TFunction } from 'i18next';
import { StyleSheet, View } from 'react-native';
import SendIcon from 'lucide-react-native/icons/send';
import type { EpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { paperSurface } from '@/ui/drawing/paperSurface';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ProcessingVisualization } from './ProcessingVisualization';

type EpisodeProcessingCardProps = {
  status: EpisodeProcessingStatus;
  signedIn: boolean;
  /** A request for processing is on its way. */
  busy: boolean;
  onProcess: () => void;
  onRetry: () => void;
  /** Tells of a failed run. */
  onReport?: () => void;
  /** Processes and then exports; or only exports what is being processed already. */
  onProcessExport?: (mode: 'process' | 'when-ready') => void;
};

/** Why the episode has no text yet, and what the listener can do. */
export function EpisodeProcessingCard({ status, signedIn, busy, ...actions }: EpisodeProcessingCardProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { colors, isDark } = useAppTheme();
  const { accessState, progress, queueStatus } = status;
  const { description, title } = describe(status, t);
  // Both states show the animation, and both turn the export button into one that waits for the
  // run already under way: it then passes 'when-ready' instead of 'process'.
  const isInFlight = queueStatus === 'waiting' || queueStatus === 'processing';
  // All three must hold. With 'out-of-limitation', for instance, the listener gets the text and no
  // button to start.
  const canProcess = signedIn && queueStatus === 'none' && accessState === 'trans-available';
  // The access state does not matter here. Retrying needs 'failed' where starting needs 'none', so
  // the two buttons never stand together.
  const canRetry = signedIn && queueStatus === 'failed';
  const { onProcess, onProcessExport, onReport, onRetry } = actions;
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[styles.card, paperSurface(colors.card, isDark)]}
      testID="episode-processing-card"
    >
      <View style={styles.texts}>
        <AppText accessibilityRole="header" variant="title">
          {title}
        </AppText>
        <AppText color={queueStatus === 'failed' ? 'danger' : 'muted'}>{description}</AppText>
      </View>
      {isInFlight && <ProcessingVisualization progress={progress} />}
      {canProcess && <AppButton label={t('episode.processAction')} loading={busy} onPress={onProcess} />}
      {canRetry && <AppButton label={t('episode.retryProcessing')} loading={busy} onPress={onRetry} />}
      {onProcessExport && (canProcess || canRetry || (signedIn && isInFlight)) && (
        <AppButton
          icon={SendIcon}
          label={t(isInFlight ? 'processExport.whenReadyAction' : 'processExport.processAction')}
          onPress={() => onProcessExport(isInFlight ? 'when-ready' : 'process')}
          variant="outline"
        />
      )}
      {onReport && canRetry && <AppButton label={t('feedback.report')} onPress={onReport} variant="secondary" />}
      {accessState === 'not-login' && (
        <AppButton label={t('common.signIn')} onPress={() => router.push('/sign-in')} variant="secondary" />
      )}
    </View>
  );
}

/**
 * The queue status goes first, and the access state counts only for what falls through the switch,
 * such as 'none'. A waiting episode is therefore described as waiting even when its access state
 * is 'not-login'.
 */
function describe(status: EpisodeProcessingStatus, t: TFunction): { title: string; description: string } {
  const { accessState, errorMessage, progress, queueStatus } = status;
  switch (queueStatus) {
    case 'waiting':
      return { title: t('episode.processingWaitingTitle'), description: t('episode.processingWaiting') };
    case 'processing':
      // Only the text is rounded; the animation gets the progress as it came.
      return {
        title: t('episode.processingTitle'),
        description: t('episode.processingDescription', { progress: Math.round(progress) }),
      };
    // The message that came with the status wins over the general text, which is used only for
    // null or undefined.
    case 'failed':
      return { title: t('episode.processingFailedTitle'), description: errorMessage ?? t('episode.processingFailed') };
    case 'done':
      return { title: t('episode.processingDoneTitle'), description: t('episode.processingDone') };
  }
  if (accessState === 'not-login') {
    return { title: t('episode.restricted.signInTitle'), description: t('episode.states.not-login') };
  }
  // The remaining access states share one title. Their description is the text kept for that
  // state, or a general one if there is none.
  return {
    title: t('episode.contentUnavailableTitle'),
    description:
      accessState === 'trans-available'
        ? t('episode.processingAvailable')
        : (textOf('episode.states', accessState) ?? t('episode.states.unavailable')),
  };
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.lg, gap: spacing.sm, padding: spacing.md },
  texts: { gap: spacing.xxs },
});
