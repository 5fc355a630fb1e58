import { useEffect, useState } from 'react';
import { setStringAsync } from 'expo-clipboard';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToast } from '@/ui/toast/ToastProvider';

const COPIED_MS = 1500;

/** Copies the markdown of an answer. */
export function CopyMessageButton({ content }: { content: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const toast = useToast();
  const attempt = useAttempt();
  const [copies, setCopies] = useState(0);
  const [isCopied, setCopied] = useState(false);

  useEffect(() => {
    if (copies === 0) return;
    const timer = setTimeout(() => setCopied(false), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copies]);

  const copy = async () => {
    await setStringAsync(content);
    setCopies((count) => count + 1);
    setCopied(true);
    toast(t('chat.copied'));
  };
  const Icon = isCopied ? CheckIcon : CopyIcon;
  return (
    <AppPressable
      accessibilityLabel={t(isCopied ? 'chat.copied' : 'chat.copy')}
      hitSlop={8}
      onPress={() => void attempt(copy)}
      style={({ pressed }) => [styles.button, pressed && { backgroundColor: colors.cardSecondary }]}
    >
      <Icon color={isCopied ? colors.accent : colors.muted} size={15} />
      <AppText color={isCopied ? 'accent' : 'muted'} variant="caption">
        {t(isCopied ? 'chat.copied' : 'chat.copyLabel')}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: 6,
    marginLeft: -8,
    minHeight: 32,
    paddingHorizontal: 8,
  },
});
