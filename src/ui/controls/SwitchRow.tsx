import { selectionAsync } from 'expo-haptics';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { SkeletonTextLine } from '../skeleton/Skeleton';
import { spacing } from '../theme';
import { AppSwitch, AppSwitchSkeleton, type AppSwitchProps } from './AppSwitch';

type SwitchAreaProps = Omit<AppSwitchProps, 'onValueChange' | 'style'> & {
  onValueChange: (next: boolean) => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * A row that ends with a switch. A tap anywhere on the row changes the switch. To a screen reader, only the switch is a
 * control.
 */
export function SwitchArea({ children, style, ...control }: SwitchAreaProps) {
  const { disabled, onValueChange, value } = control;
  const toggle = () => {
    selectionAsync().catch(() => {});
    onValueChange(!value);
  };
  return (
    <AppPressable accessible={false} disabled={disabled} onPress={toggle} style={[styles.row, style]} tabIndex={-1}>
      {children}
      <AppSwitch {...control} />
    </AppPressable>
  );
}

type SwitchRowProps = Omit<SwitchAreaProps, 'children'> & {
  /** Also names the switch, unless `accessibilityLabel` does. */
  title: string;
  description?: string;
  /** Before the texts, such as an icon. */
  leading?: ReactNode;
  /** Below the texts. */
  children?: ReactNode;
  textsStyle?: StyleProp<ViewStyle>;
};

/** A text with its switch. */
export function SwitchRow({
  title,
  description,
  leading,
  children,
  textsStyle,
  accessibilityLabel = title,
  ...area
}: SwitchRowProps) {
  return (
    <SwitchArea {...area} accessibilityLabel={accessibilityLabel}>
      {leading}
      <View style={[styles.texts, textsStyle]}>
        <AppText variant="label">{title}</AppText>
        {description !== undefined && (
          <AppText color="muted" variant="caption">
            {description}
          </AppText>
        )}
        {children}
      </View>
    </SwitchArea>
  );
}

export const SwitchRowSkeleton = () => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <SkeletonTextLine variant="label" width="58%" />
      <View>
        <SkeletonTextLine variant="caption" />
        <SkeletonTextLine variant="caption" width="78%" />
      </View>
    </View>
    <AppSwitchSkeleton />
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.md },
  texts: { flex: 1, gap: 2 },
});
