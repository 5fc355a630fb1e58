import type { StyleProp, ViewStyle } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';

type DismissAreaProps = { onPress: () => void; style: StyleProp<ViewStyle>; testID: string };

/** Empty room of the page. A tap there puts the menus away; screen readers and keys pass over it. */
export function DismissArea({ onPress, style, testID }: DismissAreaProps) {
  return (
    <AppPressable
      accessibilityRole="none"
      accessible={false}
      aria-hidden
      focusable={false}
      onPress={onPress}
      style={style}
      testID={testID}
    />
  );
}
