import type { Ref } from 'react';
import { Pressable, type PressableProps, type View } from 'react-native';
import { ariaState } from './ariaState';

export type AppPressableProps = PressableProps & {
  ref?: Ref<View>;
  /** The element's data attributes in the browser build. */
  dataSet?: Record<string, boolean>;
};

/** The base of everything that can be pressed and is not a full button: rows, chips, icon buttons, tabs, cards. */
export function AppPressable({
  accessibilityRole = 'button',
  accessibilityState,
  disabled,
  ...props
}: AppPressableProps) {
  const isDisabled = disabled === true || undefined;
  return (
    <Pressable
      {...ariaState(isDisabled ? { ...accessibilityState, disabled: true } : accessibilityState)}
      {...props}
      accessibilityRole={accessibilityRole}
      disabled={isDisabled}
    />
  );
}
