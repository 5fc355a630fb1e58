import SearchIcon from 'lucide-react-native/icons/search';
import XIcon from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '../AppPressable';
import { AppTextInput } from '../AppTextInput';
import { getWidthInEms } from '../evenLabels';
import { useTextScale } from '../textSize';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type SearchFieldProps = {
  value: string;
  onChangeText: (text: string) => void;
  /** The keyboard's search key. */
  onSubmitEditing?: () => void;
  placeholder?: string;
  accessibilityLabel?: string;
  autoFocus?: boolean;
  height?: number;
};

export function SearchField({ value, onChangeText, onSubmitEditing, height, ...input }: SearchFieldProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const fontScale = useTextScale();
  const [isFocused, setFocused] = useState(false);
  const [room, setRoom] = useState(Infinity);
  // Android cuts a placeholder at the edge of its field. So a long one gets smaller.
  const placeholderSize = room / fontScale / getWidthInEms(input.placeholder ?? '');
  return (
    <View
      style={[
        styles.box,
        { backgroundColor: colors.cardSecondary, borderColor: isFocused ? colors.accent : colors.cardSecondary },
        height !== undefined && { height },
      ]}
    >
      <SearchIcon color={isFocused ? colors.foreground : colors.muted} size={19} />
      <AppTextInput
        {...input}
        autoCapitalize="none"
        autoCorrect={false}
        clearButtonMode="never"
        onBlur={() => setFocused(false)}
        onChangeText={onChangeText}
        onFocus={() => setFocused(true)}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width - spacing.xs)}
        onSubmitEditing={() => onSubmitEditing?.()}
        returnKeyType="search"
        style={[styles.input, value === '' && placeholderSize < FONT_SIZE && { fontSize: placeholderSize }]}
        surface={false}
        value={value}
      />
      {value.length > 0 && (
        <AppPressable
          accessibilityLabel={t('common.clearSearch')}
          hitSlop={3}
          onPress={() => onChangeText('')}
          style={({ pressed }) => [styles.clear, pressed && styles.pressed]}
        >
          <XIcon color={colors.muted} size={18} />
        </AppPressable>
      )}
    </View>
  );
}

const FONT_SIZE = 15;

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.xs,
    paddingLeft: spacing.sm,
    paddingRight: spacing.xxs,
  },
  input: {
    flex: 1,
    fontSize: FONT_SIZE,
    minHeight: 46,
    minWidth: 0,
    paddingVertical: spacing.xs,
  },
  clear: { alignItems: 'center', borderRadius: radii.sm, justifyContent: 'center', minHeight: 38, width: 38 },
  pressed: { opacity: 0.64 },
});
