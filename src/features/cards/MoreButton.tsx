import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from 'react-i18next';
import { AppPressable } from '@/ui/AppPressable';
import { EllipsisIcon } from '@/ui/DotIcons';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type MoreButtonProps = { onPress: () => void; style: StyleProp<ViewStyle>; accessibilityLabel?: string };

/** Opens the more-actions sheet of a card. */
export function MoreButton({ onPress, style, accessibilityLabel }: MoreButtonProps) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  return (
    <AppPressable
      accessibilityLabel={accessibilityLabel ?? t('common.moreActions')}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && { backgroundColor: colors.cardSecondary }, style]}
    >
      <EllipsisIcon color={colors.foreground} size={20} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: radii.sm, justifyContent: 'center' },
});
