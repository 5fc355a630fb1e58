import type { Ref } from 'react';
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native';
import { ariaState } from './ariaState';
import type { DataSet, HoverEffect } from './hover';

export type AppPressableProps = PressableProps & {
  ref?: Ref<View>;
  dataSet?: DataSet;
  hoverEffect?: HoverEffect;
  hoverBorder?: boolean;
  hoverForeground?: string;
  hoverStyle?: StyleProp<ViewStyle>;
};

/** The base of everything that can be pressed and is not a full button: rows, chips, icon buttons, tabs, cards. */
export function AppPressable({
  accessibilityRole = 'button',
  accessibilityState,
  disabled,
  hoverEffect: _hoverEffect,
  hoverBorder: _hoverBorder,
  hoverForeground: _hoverForeground,
  hoverStyle: _hoverStyle,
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
