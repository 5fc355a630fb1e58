import { StyleSheet, View } from 'react-native';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { useNeutralNavPill } from '@/ui/header/neutralNavPill';
import type { AppIcon } from '@/ui/icon';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export type ListNavAction = {
  icon: AppIcon;
  label: string;
  onPress: () => void;
  /** Stands out as the page's main action. */
  emphasis?: boolean;
  iconFilled?: boolean;
  disabled?: boolean;
  loading?: boolean;
  /** A dot at the corner: there is something behind the button. */
  badge?: boolean;
};

/** A round button in the top bar of a list's page. */
export function ListNavButton({ emphasis, icon, iconFilled, label, badge, ...button }: ListNavAction) {
  const { colors } = useAppTheme();
  const pill = useNeutralNavPill();
  const iconColor = emphasis ? colors.background : colors.foreground;
  const look = emphasis && { backgroundColor: colors.foreground, borderColor: colors.foreground };
  return (
    <View>
      <HeaderCircleButton
        {...button}
        {...look}
        accessibilityLabel={label}
        icon={icon}
        iconColor={iconColor}
        iconFill={iconFilled ? iconColor : undefined}
        iconSize={iconFilled ? 14 : emphasis ? 16 : 17}
      />
      {badge && <View style={[styles.badge, { backgroundColor: colors.accent, borderColor: pill.background }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    borderRadius: radii.pill,
    borderWidth: 1,
    height: 8,
    pointerEvents: 'none',
    position: 'absolute',
    right: 3,
    top: 3,
    width: 8,
  },
});
