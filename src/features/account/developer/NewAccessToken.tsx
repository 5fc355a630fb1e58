import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import WarningIcon from 'lucide-react-native/icons/triangle-alert';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getTone } from '@/ui/settings/tones';
import { useCopyText } from '@/ui/tasks/useCopyText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useYouModal } from '@/ui/youModal';

/** Shows the whole token, which is possible only once. Asks before the listener leaves without a copy. */
export function NewAccessToken({ token }: { token: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const youModal = useYouModal();
  const { copy, isCopied } = useCopyText(token);
  useCopyGuard(isCopied);
  return (
    <>
      <CopyWarning />
      <View style={[styles.token, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
        <AppText selectable style={styles.tokenText} testID="new-access-token">
          {token}
        </AppText>
      </View>
      <View style={styles.buttons}>
        <AppButton
          icon={isCopied ? CheckIcon : CopyIcon}
          label={t(isCopied ? 'developer.tokens.copied' : 'developer.tokens.copy')}
          onPress={copy}
          style={styles.button}
          variant="secondary"
        />
        <AppButton label={t('common.done')} onPress={() => void youModal?.pop()} style={styles.button} />
      </View>
    </>
  );
}

function useCopyGuard(isCopied: boolean) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  useLeaveGuard(!isCopied, () =>
    confirm({
      title: t('developer.tokens.closeUncopiedTitle'),
      description: t('developer.tokens.closeUncopiedDescription'),
      confirmLabel: t('developer.tokens.closeAnyway'),
      destructive: true,
    }),
  );
}

function CopyWarning() {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const tone = getTone('amber', isDark, colors);
  return (
    <View accessibilityLiveRegion="polite" style={[styles.warning, { backgroundColor: tone.tile }]}>
      <WarningIcon aria-hidden color={tone.glyph} size={18} />
      <AppText style={styles.warningText} variant="caption">
        {t('developer.tokens.copyWarning')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  warning: { borderRadius: radii.md, flexDirection: 'row', gap: spacing.sm, padding: spacing.md },
  warningText: { flex: 1 },
  token: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, padding: spacing.md },
  tokenText: { fontFamily: typography.mono, fontSize: 12, lineHeight: 18 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  /** With large text, the buttons stand below each other. */
  button: { flexGrow: 1, minWidth: 140 },
});
