import { createContext, useContext, useMemo } from 'react';
import type { AccessibilityActionEvent, AccessibilityActionInfo, AccessibilityProps } from 'react-native';

type SwipeRowAccessibility = {
  actions: readonly AccessibilityActionInfo[];
  /** Returns false if the row has no action of that name. */
  run: (actionName: string) => boolean;
};

/** The actions of a swipeable row for screen readers, which cannot swipe it. */
export const SwipeRowAccessibilityContext = createContext<SwipeRowAccessibility | null>(null);

type ActionProps = Pick<AccessibilityProps, 'accessibilityActions' | 'onAccessibilityAction'>;

/** A pressable's own actions and, inside a swipeable row, those of the row after them. */
export function useSwipeRowAccessibility(
  accessibilityActions?: ActionProps['accessibilityActions'],
  onAccessibilityAction?: ActionProps['onAccessibilityAction'],
): ActionProps {
  const row = useContext(SwipeRowAccessibilityContext);
  return useMemo(() => {
    if (!row || row.actions.length === 0) return { accessibilityActions, onAccessibilityAction };
    return {
      accessibilityActions: [...(accessibilityActions ?? []), ...row.actions],
      onAccessibilityAction: (event: AccessibilityActionEvent) => {
        if (!row.run(event.nativeEvent.actionName)) onAccessibilityAction?.(event);
      },
    };
  }, [accessibilityActions, onAccessibilityAction, row]);
}
