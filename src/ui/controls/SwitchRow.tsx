import { selectionAsync } from 'expo-haptics';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { AppText } from '../AppText';
import { spacing } from '../theme';
import { AppSwitch, type AppSwitchProps } from './AppSwitch';

type SwitchRowProps = Omit<AppSwitchProps, 'onValueChange' | 'style'> & {
  /** Also names the switch, unless `accessibilityLabel` does. */
  title: string;
  description?: string;
  onValueChange: (next: boolean) => void;
  /** Before the texts, such as an icon. */
  leading?: ReactNode;
  /** Below the texts. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textsStyle?: StyleProp<ViewStyle>;
};

/** A text with its switch. The whole row changes it. To a screen reader, only the switch is a control. */
export function SwitchRow({
  title,
  description,
  leading,
  children,
  style,
  textsStyle,
  accessibilityLabel = title,
  ...control
}: SwitchRowProps) {
  const { disabled, onValueChange, value } = control;
  const toggle = () => {
    selectionAsync().catch(() => {});
    onValueChange(!value);
  };
  return (
    <Pressable accessible={false} disabled={disabled} focusable={false} onPress={toggle} style={[styles.row, style]}>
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
      <AppSwitch {...control} accessibilityLabel={accessibilityLabel} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.md },
  texts: { flex: 1, gap: 2 },
});
