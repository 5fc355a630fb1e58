import { StyleSheet, View } from 'react-native';
import { LIST_ICON_OPTIONS, ListIcon } from '@/features/cards/lists/listIcons';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ListIconGridProps = {
  value: string;
  onChange: (value: string) => void;
  /** The colour of the icons that aren't chosen lies on this one. */
  surface: 'card' | 'cardSecondary';
  /** Each icon's test id begins with it. */
  testIDPrefix?: string;
};

/** Where the icon of a list is chosen. */
export function ListIconGrid({ value, onChange, surface, testIDPrefix }: ListIconGridProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View accessibilityLabel={t('lists.chooseIcon')} accessibilityRole="radiogroup" style={styles.grid}>
      {LIST_ICON_OPTIONS.map(({ value: icon }) => {
        const isChosen = icon === value;
        return (
          <AppPressable
            accessibilityLabel={t('lists.iconOption', { icon })}
            accessibilityRole="radio"
            accessibilityState={{ checked: isChosen }}
            key={icon}
            onPress={() => onChange(icon)}
            style={({ pressed }) => [
              styles.cell,
              {
                backgroundColor: isChosen ? colors.accentSoft : colors[surface],
                borderColor: isChosen ? colors.accent : colors.border,
              },
              pressed && styles.pressed,
            ]}
            testID={testIDPrefix && `${testIDPrefix}-${icon}`}
          >
            <ListIcon color={isChosen ? colors.accent : colors.foreground} size={24} value={icon} />
          </AppPressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm, justifyContent: 'space-between' },
  cell: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1,
    height: 56,
    justifyContent: 'center',
    width: '22%',
  },
  pressed: { opacity: 0.65 },
});
