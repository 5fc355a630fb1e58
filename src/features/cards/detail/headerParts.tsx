import { useEffect, useState, type ReactNode } from 'react';
import { AccessibilityInfo, Platform, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type { CollapsibleDetailHeader } from './useCollapsibleDetailHeader';

type ExpandedPartProps = { header: CollapsibleDetailHeader; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Fades out as the header collapses. It then ignores touches and screen readers. */
export function ExpandedPart({ header: { compact, expandedCopyStyle }, style, children }: ExpandedPartProps) {
  return (
    <Animated.View
      aria-hidden={compact}
      importantForAccessibility={compact ? 'no-hide-descendants' : 'auto'}
      pointerEvents={compact ? 'none' : 'box-none'}
      style={[style, expandedCopyStyle]}
    >
      {children}
    </Animated.View>
  );
}

type CompactPartProps = { header: CollapsibleDetailHeader; style: object; children: ReactNode };

/** Fades in as the header collapses. Before that it ignores touches and screen readers. */
export function CompactPart({ header, style, children }: CompactPartProps) {
  const { compact, compactTitleStyle } = header;
  return (
    <Animated.View
      aria-hidden={!compact}
      importantForAccessibility={compact ? 'auto' : 'no-hide-descendants'}
      pointerEvents={compact ? 'box-none' : 'none'}
      style={[style, compactTitleStyle]}
    >
      {children}
    </Animated.View>
  );
}

/**
 * Words of an open header. A finger on them scrolls the page. Android's screen reader finds nothing in a view that
 * ignores touches, so while it is on, they take them.
 */
export function HeaderWords({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const isReaderOn = useScreenReader();
  return <View style={[style, { pointerEvents: isReaderOn ? 'box-none' : 'none' }]}>{children}</View>;
}

function useScreenReader(): boolean {
  const [isOn, setOn] = useState(false);
  useEffect(() => {
    // Browsers always say yes, and their screen readers don't need it.
    if (Platform.OS === 'web') return;
    AccessibilityInfo.isScreenReaderEnabled().then(setOn, () => {});
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setOn);
    return () => subscription.remove();
  }, []);
  return isOn;
}
