import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radii } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type SettingsGroupProps = {
  /** For actions that cannot be undone. */
  destructive?: boolean;
  children: ReactNode;
};

/** The card around rows that belong together. `SettingsSection` gives it a heading. */
export function SettingsGroup({ destructive = false, children }: SettingsGroupProps) {
  const { colors, isDark } = useAppTheme();
  const redBorder = isDark ? 'rgba(248, 113, 113, 0.28)' : 'rgba(180, 35, 24, 0.24)';
  const borderColor = destructive ? redBorder : colors.border;
  return <View style={[styles.card, { backgroundColor: colors.card, borderColor }]}>{children}</View>;
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
});
