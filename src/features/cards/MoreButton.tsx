/*
 * Draws the three-dot button of a card, and a placeholder of the same shape for a card that is
 * still loading. Both start from the same base style and add the caller's after it, so they fill
 * the same place when given the same style.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type MoreButtonProps = {
  /** The card's title. A screen reader says it, since a list has many of these buttons. */
  title: string;
  onPress: () => void;
  /**
   * The button has no size of its own, so the caller gives it here, along with its position.
   */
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

/**
 * The bar is 20 wide, like the icon. Without a color it keeps the one Skeleton draws with.
 */
export function MoreButtonSkeleton({ style, color }: Pick<MoreButtonProps, 'style'> & { color?: string }) {
  return (
    <View style={[styles.button, style]}>
      <Skeleton style={[styles.dots, color !== undefined && { backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: radii.sm, justifyContent: 'center' },
  dots: { height: 5, width: 20 },
});
