import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type MoreButtonProps = {
  /** The card's title. A screen reader says it, since a list has many of these buttons. */
  title: string;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
};

/** Opens the more-actions sheet of a card. */
export function MoreButton({ title, onPress, style }: MoreButtonProps) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  return (
    <AppPressable
      accessibilityLabel={t('common.moreActionsFor', { title })}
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
