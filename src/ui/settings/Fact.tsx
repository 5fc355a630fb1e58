import { StyleSheet, View } from 'react-native';
import { AppText } from '../AppText';
import { spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type FactProps = {
  label: string;
  /** Can be selected and copied. */
  value: string;
  /** A line above it. */
  divider: boolean;
};

/** Something that a settings page tells and nobody can change. Stands in a `SettingsGroup`. */
export function Fact({ label, value, divider }: FactProps) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.fact, divider && [styles.divider, { borderColor: colors.border }]]}>
      <AppText color="muted" variant="caption">
        {label}
      </AppText>
      <AppText selectable variant="label">
        {value}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { gap: 2, paddingHorizontal: spacing.md, paddingVertical: 10 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
});
