/*
 * Draws an icon button that formats the answer for copying when it is pressed and hands the text
 * to useCopyAnswer. That hook also gets the message for success, and its `isCopied` turns the copy
 * icon into a check mark.
 */
import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { useAppTheme } from '@/ui/ThemeProvider';
import { formatAskAnswerForCopy } from '../model/askAnswerText';
import { useCopyAnswer } from '../useCopyAnswer';

/** Copies the answer as plain text. */
export function CopyAnswerButton({ answer }: { answer: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { copy, isCopied } = useCopyAnswer(t('ask.copied'));
  return (
    <AppPressable
      accessibilityLabel={t('ask.copyAnswer')}
      hitSlop={6}
      // Without the toast, the listener sees that nothing was copied.
      onPress={() => void copy(formatAskAnswerForCopy(answer)).catch(() => {})}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {isCopied ? <CheckIcon color={colors.accent} size={18} /> : <CopyIcon color={colors.muted} size={17} />}
    </AppPressable>
  );
}

/**
 * The icon of 18 in a button of 36 leaves 9 on each side, and the margin of -9 takes that back on
 * the right. If you change either size, change the margin too.
 */
const styles = StyleSheet.create({
  // The icon ends where the text below does.
  button: { alignItems: 'center', height: 36, justifyContent: 'center', marginRight: -9, width: 36 },
  pressed: { opacity: 0.6 },
});
