import { Pressable, StyleSheet, View } from 'react-native';
import { AppText } from '../AppText';
import { AppSwitch } from '../controls/AppSwitch';
import { spacing, typography } from '../theme';
import { DeviceOnlyNote, SettingsItem } from './SettingsItem';

type SwitchItemProps = {
  title: string;
  description: string;
  /** Marks a setting of this device, which the account does not store. */
  deviceOnly?: boolean;
  disabled?: boolean;
  /** A line above it. */
  divider?: boolean;
  value: boolean;
  onValueChange: (value: boolean) => void;
};

/** A setting that is on or off. */
export function SwitchItem({
  title,
  description,
  deviceOnly = false,
  disabled,
  divider = true,
  value,
  onValueChange,
}: SwitchItemProps) {
  return (
    <SettingsItem divider={divider}>
      {/* The whole row changes it. To a screen reader, only the switch is a control. */}
      <Pressable
        accessible={false}
        focusable={false}
        disabled={disabled}
        onPress={() => onValueChange(!value)}
        style={styles.row}
      >
        <View style={styles.texts}>
          <AppText style={styles.title} variant="label">
            {title}
          </AppText>
          <AppText color="muted" variant="caption">
            {description}
          </AppText>
          {deviceOnly && (
            <View style={styles.note}>
              <DeviceOnlyNote />
            </View>
          )}
        </View>
        <AppSwitch accessibilityLabel={title} disabled={disabled} onValueChange={onValueChange} value={value} />
      </Pressable>
    </SettingsItem>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.md },
  texts: { flex: 1, gap: spacing.xxs },
  note: { marginTop: spacing.xxs },
  title: { fontFamily: typography.semibold, fontSize: 14.5, lineHeight: 20 },
});
