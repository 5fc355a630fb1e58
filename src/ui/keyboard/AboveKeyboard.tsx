import { useIsFocused } from 'expo-router';
import { KeyboardAvoidingView, StyleSheet, type ViewProps } from 'react-native';

/**
 * The phone's keyboard lies over the window. This part of a page ends above it, so that the phone can scroll the field
 * in use into view.
 */
export function AboveKeyboard({ style, ...props }: ViewProps) {
  // Pages below the front one have the keyboard's events, too, and would lay out their lists for nothing.
  return <KeyboardAvoidingView {...props} behavior="padding" enabled={useIsFocused()} style={[styles.fill, style]} />;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
