import type { AccessibilityState } from 'react-native';

/** The same state in the form that the browser reads too; on the phone both say the same. */
export function ariaState(state: AccessibilityState | undefined) {
  return {
    'aria-busy': state?.busy,
    'aria-checked': state?.checked,
    'aria-disabled': state?.disabled,
    'aria-expanded': state?.expanded,
    'aria-selected': state?.selected,
  };
}
