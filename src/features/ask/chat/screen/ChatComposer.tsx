import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowUpIcon from 'lucide-react-native/icons/arrow-up';
import SquareIcon from 'lucide-react-native/icons/square';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppTextInput } from '@/ui/AppTextInput';
import { useBottomSheetSideInsets } from '@/ui/sheet/sheetContext';
import { withSideInsets } from '@/ui/sheet/sheetInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const MAX_LENGTH = 4000;
const BUTTON_SIZE = 36;

type ChatComposerProps = {
  /** Free space below, such as that of the phone's navigation bar. */
  bottomInset: number;
  streaming: boolean;
  value: string;
  onChangeText: (text: string) => void;
  onHeightChange: (height: number) => void;
  onSend: () => void;
  onStop: () => void;
};

/** Takes the question. While an answer is being written, its button stops that. */
export function ChatComposer({
  bottomInset,
  streaming,
  value,
  onChangeText,
  onHeightChange,
  onSend,
  onStop,
}: ChatComposerProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const sideInsets = useBottomSheetSideInsets();
  const [isFocused, setFocused] = useState(false);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => onHeightChange(layout.height)}
      style={withSideInsets(
        [styles.bar, { borderColor: colors.border, paddingBottom: spacing.sm + bottomInset }],
        sideInsets,
      )}
      testID="chat-composer"
    >
      <View
        style={[
          styles.field,
          { backgroundColor: colors.cardSecondary, borderColor: isFocused ? colors.accent : colors.border },
        ]}
      >
        <AppTextInput
          accessibilityLabel={t('chat.placeholder')}
          editable={!streaming}
          maxLength={MAX_LENGTH}
          multiline
          onBlur={() => setFocused(false)}
          onChangeText={onChangeText}
          onFocus={() => setFocused(true)}
          placeholder={t('chat.placeholder')}
          style={styles.input}
          surface={false}
          value={value}
        />
        {streaming ? (
          <RoundButton icon={SquareIcon} isFilled label={t('chat.stop')} onPress={onStop} />
        ) : (
          <RoundButton disabled={value.trim() === ''} icon={ArrowUpIcon} label={t('chat.send')} onPress={onSend} />
        )}
      </View>
    </View>
  );
}

type RoundButtonProps = {
  disabled?: boolean;
  icon: typeof ArrowUpIcon;
  isFilled?: boolean;
  label: string;
  onPress: () => void;
};

function RoundButton({ disabled = false, icon: Icon, isFilled = false, label, onPress }: RoundButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: colors.accent },
        disabled ? styles.disabled : pressed && styles.pressed,
      ]}
    >
      <Icon
        color={colors.onAccent}
        fill={isFilled ? colors.onAccent : 'none'}
        size={isFilled ? 13 : 19}
        strokeWidth={2.4}
      />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: StyleSheet.hairlineWidth, paddingHorizontal: spacing.md, paddingTop: spacing.sm },
  button: {
    alignItems: 'center',
    borderRadius: BUTTON_SIZE / 2,
    height: BUTTON_SIZE,
    justifyContent: 'center',
    width: BUTTON_SIZE,
  },
  disabled: { opacity: 0.35 },
  field: {
    alignItems: 'flex-end',
    borderRadius: 24,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.xs,
    paddingHorizontal: 5,
    paddingVertical: 5,
  },
  input: {
    flex: 1,
    fontSize: 16,
    lineHeight: 22,
    maxHeight: 112,
    minHeight: 36,
    paddingHorizontal: spacing.xs,
    paddingVertical: 7,
    textAlignVertical: 'center',
  },
  pressed: { opacity: 0.75 },
});
