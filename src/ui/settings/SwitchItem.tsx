import { StyleSheet, View } from 'react-native';
import { SwitchRow } from '../controls/SwitchRow';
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
export function SwitchItem({ deviceOnly = false, divider = true, ...row }: SwitchItemProps) {
  return (
    <SettingsItem divider={divider}>
      <SwitchRow {...row}>
        {deviceOnly && (
          <View style={styles.note}>
            <DeviceOnlyNote />
          </View>
        )}
      </SwitchRow>
    </SettingsItem>
  );
}

const styles = StyleSheet.create({ note: { marginTop: 6 } });
