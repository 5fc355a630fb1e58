/*
 * Shows the chosen file with its state, and offers the actions that fit this state. The card
 * itself is a button that picks another file, and below it stand a retry after a failure and a
 * cancel. All of it is derived from `state` on each render, and the three callbacks carry the
 * listener's wish back to the parent. A running step blocks the replacement but not the cancel,
 * while a running save blocks both.
 */
import CheckIcon from 'lucide-react-native/icons/check';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import CircleAlertIcon from 'lucide-react-native/icons/circle-alert';
import FileAudioIcon from 'lucide-react-native/icons/file-headphone';
import RotateCcwIcon from 'lucide-react-native/icons/rotate-ccw';
import XIcon from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { getStatusPillColors } from '@/ui/controls/statusPillColors';
import { ProgressBar } from '@/ui/ProgressBar';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { AudioUploadState, UploadStep } from './audioUpload';
import { getUploadStatus } from './uploadStatus';

/** The bar shows from the start that something is under way. */
const LEAST_PROGRESS = 8;

/**
 * The parent shows this card when there is a file. The name is still read with `?.`, because the
 * type of the state allows a file of null.
 */
type FileCardProps = {
  state: AudioUploadState;
  /** Picks another file. */
  onPress: () => void;
  /**
   * Offered in the step 'failed' alone.
   */
  onRetry: () => void;
  /**
   * Can be called while the file is read or sent, but not during a save.
   */
  onCancel: () => void;
};

/** The chosen file and how far it is. */
export function FileCard({ state, onPress, onRetry, onCancel }: FileCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { step } = state;
  const isBusy = step === 'metadata' || step === 'uploading';
  // The test of the step comes first because it narrows the state to the variant in which
  // `isSaving` is read.
  const isSaving = step === 'uploaded' && state.isSaving;
  // Blocks the press on the card, hides its chevron and reports it as busy. The progress bar
  // depends on `isBusy` instead, so a save shows none.
  const isBlocked = isBusy || isSaving;
  const status = getUploadStatus(t, state);
  // The state counts from 0 to 1 and the bar from 0 to 100. A progress of 0.03 gives 3 and is
  // raised to 8, while 0.5 gives 50. While the metadata is read there is no share to show, so the
  // bar rests at 8.
  const progress = step === 'uploading' ? Math.max(LEAST_PROGRESS, state.progress * 100) : LEAST_PROGRESS;
  return (
    <View style={styles.block}>
      <AppPressable
        accessibilityLabel={`${t('upload.replaceFile')}: ${state.file?.name}`}
        accessibilityState={{ busy: isBlocked }}
        accessibilityValue={{ text: status }}
        disabled={isBlocked}
        onPress={onPress}
        style={({ pressed }) => [styles.card, { backgroundColor: colors.cardSecondary }, pressed && styles.pressed]}
        testID="upload-choose-file"
      >
        <StateTile step={step} />
        <View style={styles.texts}>
          <AppText numberOfLines={1} variant="label">
            {state.file?.name}
          </AppText>
          <AppText
            // Each per cent would be read out.
            accessibilityLiveRegion={step === 'uploading' ? 'none' : 'polite'}
            color={step === 'failed' ? 'danger' : 'muted'}
            variant="caption"
          >
            {status}
          </AppText>
          {isBusy && <ProgressBar label={t('upload.audioFile')} progress={progress} style={styles.progress} />}
        </View>
        {!isBlocked && <ChevronRightIcon color={colors.muted} size={18} />}
      </AppPressable>
      <View style={styles.pills}>
        {step === 'failed' && (
          <AppButton
            icon={RotateCcwIcon}
            iconSize={15}
            label={t('common.retry')}
            onPress={onRetry}
            size="small"
            variant="secondary"
          />
        )}
        <AppButton
          disabled={isSaving}
          icon={XIcon}
          iconSize={15}
          label={t('common.cancel')}
          onPress={onCancel}
          size="small"
          variant="secondary"
        />
      </View>
    </View>
  );
}

/**
 * A coloured tile with an icon for the step. Steps other than 'failed' and 'uploaded' share the
 * audio icon, so reading and sending look alike here.
 */
function StateTile({ step }: { step: UploadStep }) {
  const { colors, isDark } = useAppTheme();
  // `as const` keeps each pair a tuple. Without it, the icon and the tone would merge into one
  // array type, and neither could be used as what it is.
  const [Icon, tone] =
    step === 'failed'
      ? ([CircleAlertIcon, 'danger'] as const)
      : step === 'uploaded'
        ? ([CheckIcon, 'success'] as const)
        : ([FileAudioIcon, 'accent'] as const);
  // Taken from the colours of the status pills, so the tile follows the dark theme in the same way
  // as they do.
  const look = getStatusPillColors(tone, isDark, colors);
  return (
    <View style={[styles.tile, { backgroundColor: look.background }]}>
      <Icon color={look.text} size={20} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: spacing.xs },
  card: { alignItems: 'center', borderRadius: radii.md, flexDirection: 'row', gap: spacing.sm, padding: spacing.sm },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  pressed: { opacity: 0.64 },
  progress: { marginTop: spacing.xs },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  tile: { alignItems: 'center', borderRadius: radii.sm, height: 44, justifyContent: 'center', width: 44 },
});
