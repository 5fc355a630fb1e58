import { selectionAsync } from 'expo-haptics';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { useRowsStacked } from '../layout/useRowsStacked';
import { SkeletonTextLine } from '../skeleton/Skeleton';
import { spacing } from '../theme';
import { AppSwitch, AppSwitchSkeleton, type AppSwitchProps } from './AppSwitch';

type SwitchAreaProps = Omit<AppSwitchProps, 'onValueChange' | 'style'> & {
  onValueChange: (next: boolean) => void;
  children: ReactNode;
  /** What needs the whole width, below the switch. */
  below?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * A row that ends with a switch. A tap anywhere on the row changes the switch. To a screen reader, only the switch is a
 * control.
 */
export function SwitchArea({ children, below, style, ...control }: SwitchAreaProps) {
  const { disabled, onValueChange, value } = control;
  const toggle = () => {
    selectionAsync().catch(() => {});
    onValueChange(!value);
  };
  const row = (
    <>
      {children}
      <AppSwitch {...control} />
    </>
  );
  return (
    <AppPressable
      accessible={false}
      disabled={disabled}
      onPress={toggle}
      style={[styles.row, style, below ? styles.stacked : null]}
      tabIndex={-1}
    >
      {below ? (
        <>
          <View style={styles.row}>{row}</View>
          {below}
        </>
      ) : (
        row
      )}
    </AppPressable>
  );
}

type SwitchRowProps = Omit<SwitchAreaProps, 'below' | 'children'> & {
  /** Also names the switch, unless `accessibilityLabel` does. */
  title: string;
  description?: string;
  /** Before the texts, such as an icon. */
  leading?: ReactNode;
  /** Below the texts. */
  children?: ReactNode;
  textsStyle?: StyleProp<ViewStyle>;
};

/** A text with its switch. Beside the switch, large text would get a narrow column: only the title stays there. */
export function SwitchRow({
  title,
  description,
  leading,
  children,
  textsStyle,
  accessibilityLabel = title,
  ...area
}: SwitchRowProps) {
  const isStacked = useRowsStacked();
  const notes = (description !== undefined || children) && (
    <>
      {description !== undefined && (
        <AppText color="muted" variant="caption">
          {description}
        </AppText>
      )}
      {children}
    </>
  );
  return (
    <SwitchArea
      {...area}
      accessibilityLabel={accessibilityLabel}
      below={isStacked && notes && <View style={[styles.notes, textsStyle]}>{notes}</View>}
    >
      {leading}
      <View style={[styles.texts, textsStyle]}>
        <AppText variant="label">{title}</AppText>
        {!isStacked && notes}
      </View>
    </SwitchArea>
  );
}

export function SwitchRowSkeleton() {
  const isStacked = useRowsStacked();
  const notes = (
    <View>
      <SkeletonTextLine variant="caption" />
      <SkeletonTextLine variant="caption" width="78%" />
    </View>
  );
  return (
    <View style={isStacked && styles.stacked}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <SkeletonTextLine variant="label" width="58%" />
          {!isStacked && notes}
        </View>
        <AppSwitchSkeleton />
      </View>
      {isStacked && notes}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.md },
  stacked: { alignItems: 'stretch', flexDirection: 'column', gap: spacing.xxs, justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  notes: { gap: 2 },
});
