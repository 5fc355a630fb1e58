import { StyleSheet, View, type TextInputProps } from 'react-native';
import { ListIcon } from '@/features/cards/lists/listIcons';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppTextInput } from '@/ui/AppTextInput';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ListNameLineProps = Omit<TextInputProps, 'style'> & {
  icon: string;
  iconTestID?: string;
  onChooseIcon: () => void;
};

/** A new list's face: its icon, which opens the choice of icons, and the field for its name. */
export function ListNameLine({ icon, iconTestID, onChooseIcon, ...name }: ListNameLineProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.line}>
      <AppPressable
        accessibilityLabel={t('lists.chooseIcon')}
        onPress={onChooseIcon}
        style={({ pressed }) => [
          styles.icon,
          { backgroundColor: colors.cardSecondary, borderColor: colors.border },
          pressed && styles.pressed,
        ]}
        testID={iconTestID}
      >
        <ListIcon color={colors.foreground} size={22} value={icon} />
      </AppPressable>
      <AppTextInput {...name} style={styles.name} />
    </View>
  );
}

const styles = StyleSheet.create({
  icon: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1,
    height: 52,
    justifyContent: 'center',
    width: 52,
  },
  line: { flexDirection: 'row', gap: spacing.xs },
  name: { flex: 1, height: 52, minWidth: 0 },
  pressed: { opacity: 0.65 },
});
