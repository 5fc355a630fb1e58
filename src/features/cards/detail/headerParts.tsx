import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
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
