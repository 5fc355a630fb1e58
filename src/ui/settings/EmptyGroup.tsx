/*
 * Draws a centred box with a dashed border that holds an icon, a title, a description and, last,
 * any children. It keeps no state: the texts come from the props and the colours from the current
 * theme.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../AppText';
import type { AppIcon } from '../icon';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type EmptyGroupProps = {
  icon: AppIcon;
  title: string;
  description: string;
  /** A button that adds the first entry. */
  children?: ReactNode;
};

/** Takes the place of a group that has no entries yet. */
export function EmptyGroup({ icon: Icon, title, description, children }: EmptyGroupProps) {
  // Border and icon colours are read at render, so they follow a theme change.
  const { colors } = useAppTheme();
  return (
    <View style={[styles.group, { borderColor: colors.border }]}>
      <Icon aria-hidden color={colors.muted} size={24} />
      <AppText style={styles.text} variant="label">
        {title}
      </AppText>
      <AppText color="muted" style={styles.text} variant="caption">
        {description}
      </AppText>
      {children}
    </View>
  );
}

/**
 * Created once when the module loads, so it holds just the values that do not depend on the theme;
 * the border colour is added inline.
 */
const styles = StyleSheet.create({
  group: {
    alignItems: 'center',
    borderRadius: radii.lg,
    borderStyle: 'dashed',
    borderWidth: 1,
    gap: spacing.xs,
    padding: spacing.lg,
  },
  text: { textAlign: 'center' },
});
