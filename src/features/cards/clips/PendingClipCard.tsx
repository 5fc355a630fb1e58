/*
 * Draws one stored clip with its episode, position and state, the reason for a failure, and
 * buttons to retry or cancel. The card keeps no state of its own: everything shown comes from
 * `record`, and a press only passes the record's `requestId` to the current capture snapshot. A
 * rejected action ends in an alert.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { CaptureContext } from '@/media-services/clips/clipCaptureContext';
import type { PendingClip } from '@/media-services/clips/clipRecords';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** A clip that is stored on the phone and not yet sent to the service. */
export const PendingClipCard = memo(function PendingClipCard({ record }: { record: PendingClip }) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  const alert = useAlertDialog();
  // Both buttons stay in place but are disabled while sending, so a press can't start a second
  // action on a record that is under way.
  const isSending = record.state === 'sending';
  // A record with an error can be retried even if its state isn't `failed`. The reason text below
  // is stricter and needs that state.
  const canRetry = record.state === 'failed' || record.error !== null;

  // The action's name is also the name of the method called. Without a snapshot the optional chain
  // stops before the call and its `catch`, so the press does nothing.
  const run = (action: 'retry' | 'cancel') => {
    // Read on the press: the value changes whenever any clip does.
    CaptureContext.getSnapshot()
      ?.[action](record.requestId)
      .catch(() => alert({ title: t('common.loadError') }));
  };

  return (
    <View
      style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}
      testID={`pending-clip-${record.requestId}`}
    >
      <AppText numberOfLines={2} variant="label">
        {record.episodeTitle}
      </AppText>
      <AppText color="muted" style={styles.state} variant="caption">
        {`${formatPlaybackTime(record.position)} · ${t(`clips.capture.states.${record.state}`)}`}
      </AppText>
      {record.state === 'failed' && (
        <AppText color="muted" style={styles.reason} variant="caption">
          {t(`clips.capture.${getFailureText(record.error)}`)}
        </AppText>
      )}
      <View style={styles.actions}>
        {canRetry && (
          <AppButton
            disabled={isSending}
            label={t('common.retry')}
            onPress={() => run('retry')}
            size="small"
            variant="outline"
          />
        )}
        <AppButton
          disabled={isSending}
          label={t('common.cancel')}
          onPress={() => run('cancel')}
          size="small"
          style={!canRetry && styles.aligned}
          variant="ghost"
        />
      </View>
    </View>
  );
});

/**
 * Gives the last part of a translation key. `HTTP_401` and `ACCOUNT_MISMATCH` share `signIn`; null
 * and any unlisted code fall to `failedDescription`, so a failed record has a text in each case.
 */
function getFailureText(error: string | null) {
  if (error === 'EPISODE_NOT_TRANSCRIBED') return 'notTranscribed';
  return error === 'HTTP_401' || error === 'ACCOUNT_MISMATCH' ? 'signIn' : 'failedDescription';
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: 1, gap: spacing.xxs, padding: spacing.sm },
  state: { fontFamily: typography.body, fontVariant: ['tabular-nums'] },
  reason: { fontFamily: typography.body },
  /** Its text begins where the card's texts do. */
  aligned: { marginLeft: -spacing.sm },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs, marginTop: spacing.xs },
});
