/*
 * Draws the area that stands on the form while no file is chosen: one large button with an icon, a
 * title, a status line and the format names. It keeps no state of its own. The upload state comes
 * in from the parent, `getUploadStatus` turns it into text, and a press goes back out through
 * `onPress`. After a failed step the text takes the danger colour, and as a polite live region it
 * can be announced without a move of the focus.
 */
import CloudUploadIcon from 'lucide-react-native/icons/cloud-upload';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { StatusPill } from '@/ui/controls/StatusPill';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { AudioUploadState } from './audioUpload';
import { getUploadStatus } from './uploadStatus';

/**
 * These names are just shown as pills and do not limit what the picker offers. Each is also its
 * own React key, so no name may stand here twice.
 */
const FORMATS = ['MP3', 'WAV', 'M4A'];

/** Opens the file picker. Says why the last file was refused. */
export function ChooseArea({ state, onPress }: { state: AudioUploadState; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // One text serves both the visible caption and the accessibility value of the button, so what is
  // read out cannot differ from what is shown.
  const status = getUploadStatus(t, state);
  return (
    <AppPressable
      accessibilityLabel={t('upload.chooseFile')}
      accessibilityValue={{ text: status }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.area,
        { backgroundColor: colors.accentSoft, borderColor: colors.accentBorder },
        pressed && styles.pressed,
      ]}
      testID="upload-choose-file"
    >
      <View style={[styles.badge, { backgroundColor: colors.accent }]}>
        <CloudUploadIcon color={colors.onAccent} size={24} />
      </View>
      <View style={styles.texts}>
        <AppText style={styles.centred} variant="title">
          {t('upload.chooseFile')}
        </AppText>
        <AppText
          accessibilityLiveRegion="polite"
          color={state.step === 'failed' ? 'danger' : 'muted'}
          style={styles.centred}
          variant="caption"
        >
          {status}
        </AppText>
      </View>
      <View aria-hidden style={styles.formats}>
        {FORMATS.map((format) => (
          <StatusPill key={format} label={format} tone="neutral" />
        ))}
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderStyle: 'dashed',
    borderWidth: 1.5,
    gap: spacing.sm,
    margin: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.lg,
  },
  badge: { alignItems: 'center', borderRadius: radii.md, height: 52, justifyContent: 'center', width: 52 },
  centred: { textAlign: 'center' },
  formats: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs, justifyContent: 'center' },
  pressed: { opacity: 0.72 },
  texts: { gap: spacing.xxs },
});
