import { use, type Ref } from 'react';
// eslint-disable-next-line no-restricted-imports -- the only place
import { Pressable, StyleSheet, View, type AccessibilityState, type PressableProps } from 'react-native';
import { LongPressInRowContext } from './rows/longPressInRow';
import { solid } from './solid';

export type AppPressableProps = PressableProps & {
  ref?: Ref<View>;
  /** The element's data attributes in the browser build. */
  dataSet?: Record<string, boolean>;
};

/**
 * The base of everything that can be pressed, buttons and switches included. If only `accessibilityState` says
 * `disabled`, a screen reader reports the element as disabled, but a press still counts.
 */
export function AppPressable({
  accessible,
  // What a screen reader passes over is no button, such as the area around a menu.
  accessibilityRole = accessible === false ? 'none' : 'button',
  accessibilityState,
  'aria-disabled': ariaDisabled = accessibilityState?.disabled,
  children,
  disabled,
  onLongPress,
  style,
  ...props
}: AppPressableProps) {
  const isBlocked = disabled === true;
  const isReportedDisabled = isBlocked || ariaDisabled === true;
  const tellRow = onLongPress ? use(LongPressInRowContext) : null;
  return (
    <Pressable
      // The flag is always named. Android enables a view again only if its new state has the flag.
      {...ariaState({ ...accessibilityState, disabled: isReportedDisabled })}
      {...props}
      accessible={accessible}
      accessibilityRole={accessibilityRole}
      // Left out unless it blocks. A false here would report an unavailable button as enabled.
      disabled={isBlocked || undefined}
      onLongPress={
        tellRow && onLongPress
          ? (event) => {
              tellRow();
              onLongPress(event);
            }
          : onLongPress
      }
      style={typeof style === 'function' ? (state) => [solid, style(state)] : [solid, style]}
    >
      {typeof children === 'function' ? (
        children
      ) : (
        <>
          {isReportedDisabled && !isBlocked && <View collapsable={false} style={styles.touchArea} />}
          {children}
        </>
      )}
    </Pressable>
  );
}

/** The state as `aria-*` props, which phone and browser both read. */
function ariaState(state: AccessibilityState | undefined) {
  return {
    'aria-busy': state?.busy,
    'aria-checked': state?.checked,
    'aria-disabled': state?.disabled,
    'aria-expanded': state?.expanded,
    'aria-selected': state?.selected,
  };
}

const styles = StyleSheet.create({
  /** Android gives no touches to a view that is reported as disabled, only to the views in it. */
  touchArea: StyleSheet.absoluteFill,
});
