import { StyleSheet } from 'react-native';
import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAct } from '@/ui/tasks/useAct';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCopyAnswer } from '../../useCopyAnswer';

/** Copies the markdown of an answer. */
export function CopyMessageButton({ content }: { content: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { act } = useAct();
  const { copy, isCopied } = useCopyAnswer(t('chat.copied'));
  const Icon = isCopied ? CheckIcon : CopyIcon;
  return (
    <AppPressable
      accessibilityLabel={t(isCopied ? 'chat.copied' : 'chat.copy')}
      hitSlop={8}
      onPress={() => act('copy', () => copy(content))}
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
