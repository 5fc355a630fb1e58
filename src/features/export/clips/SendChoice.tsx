/*
 * Draws the question that comes before a batch of clips goes to a service which already has some
 * of them. It keeps no state of its own: the counts and the busy flag come in as props, and a
 * press goes back out through `onSend` or `onCancel`. The difference between the two counts
 * decides whether there are two ways to send or one.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';

type SendChoiceProps = {
  /** Of the service. */
  name: string;
  readyCount: number;
  sentCount: number;
  /**
   * Puts the first send button in its loading state and disables the others, cancel included,
   * while a send runs.
   */
  isBusy: boolean;
  onSend: (options: { onlyUnsent: boolean }) => void;
  onCancel: () => void;
};

/** Asks which clips to send when some are at the service already. */
export function SendChoice({ name, readyCount, sentCount, isBusy, onSend, onCancel }: SendChoiceProps) {
  const { t } = useTranslation();
  // With 5 ready and 2 sent this is 3, so the listener can send those 3 or all 5. With 5 and 5 it
  // is 0, and sending all of them again is the one way left.
  const unsentCount = readyCount - sentCount;
  return (
    <View style={styles.panel} testID="clip-send-choice">
      <View style={styles.texts}>
        <AppText accessibilityRole="header" variant="label">
          {t('clipExport.someSentTitle')}
        </AppText>
        <AppText color="muted">
          {t('clipExport.someSentDescription', { count: readyCount, name, sent: sentCount })}
        </AppText>
      </View>
      {unsentCount > 0 ? (
        <>
          <AppButton
            label={t('clipExport.sendUnsent', { count: unsentCount })}
            loading={isBusy}
            onPress={() => onSend({ onlyUnsent: true })}
          />
          <AppButton
            disabled={isBusy}
            label={t('clipExport.sendAll', { count: readyCount })}
            onPress={() => onSend({ onlyUnsent: false })}
            variant="secondary"
          />
        </>
      ) : (
        <AppButton
          label={t('clipExport.sendAllAgain')}
          loading={isBusy}
          onPress={() => onSend({ onlyUnsent: false })}
        />
      )}
      <AppButton disabled={isBusy} label={t('common.cancel')} onPress={onCancel} variant="ghost" />
    </View>
  );
}

const styles = StyleSheet.create({ panel: { gap: spacing.sm }, texts: { gap: spacing.xxs } });
