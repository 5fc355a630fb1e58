import { useContext, useLayoutEffect, type ReactNode } from 'react';
import {
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import type { SheetScroller } from './NativeSheet';
import {
  BottomSheetEdgeContext,
  BottomSheetNativeScrollContext,
  BottomSheetScrollActiveContext,
  useBottomSheetDragLock,
  useBottomSheetSideInsets,
} from './sheetContext';
import { withBottomInset, withSideInsets } from './sheetInsets';

/** Claims the sheet's bottom inset while mounted, before anything is drawn. */
function useEdgeClaim(kind: 'footer' | 'scroll') {
  const edge = useContext(BottomSheetEdgeContext);
  const register = edge?.register;
  useLayoutEffect(() => register?.(kind), [register, kind]);
  return { hasFooter: (edge?.footers ?? 0) > 0, inset: edge?.inset ?? 0 };
}

/** Shared by both scrolling bodies. If the sheet has a footer, the footer adds the bottom inset instead. */
function useScrollBody(contentContainerStyle: StyleProp<ViewStyle>) {
  const { hasFooter, inset } = useEdgeClaim('scroll');
  const setScroller = useContext(BottomSheetNativeScrollContext);
  const isActive = useContext(BottomSheetScrollActiveContext);
  const sideInsets = useBottomSheetSideInsets();
  return {
    attach: isActive ? (setScroller ?? undefined) : undefined,
    contentStyle: withSideInsets(withBottomInset(contentContainerStyle, hasFooter ? 0 : inset), sideInsets),
  };
}

export function BottomSheetScrollView({ contentContainerStyle, style, ...props }: ScrollViewProps) {
  const { attach, contentStyle } = useScrollBody(contentContainerStyle);
  return (
    <ScrollView
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      {...props}
      contentContainerStyle={contentStyle}
      ref={attach}
      style={[styles.shrink, style]}
    />
  );
}

export type BottomSheetListBody = {
  ref: ((scroller: SheetScroller) => void) | undefined;
  contentContainerStyle: StyleProp<ViewStyle>;
  /** The rows of a reorderable list call it when a finger comes to their handle and when it leaves. */
  lockSheetDrag: ((locked: boolean) => void) | null;
};

type BottomSheetListProps = {
  children: (body: BottomSheetListBody) => ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** For a caller's own list. Passes on the props that a scroll view in a sheet needs. */
export function BottomSheetList({ children, contentContainerStyle, style }: BottomSheetListProps) {
  const { attach, contentStyle } = useScrollBody(contentContainerStyle);
  const lockSheetDrag = useBottomSheetDragLock();
  return (
    <View style={[styles.shrink, style]}>
      {children({ contentContainerStyle: contentStyle, lockSheetDrag, ref: attach })}
    </View>
  );
}

type BottomSheetFooterProps = {
  children: ReactNode;
  divider?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export function BottomSheetFooter({ children, divider = false, style, testID }: BottomSheetFooterProps) {
  const { colors } = useAppTheme();
  const { inset } = useEdgeClaim('footer');
  const sideInsets = useBottomSheetSideInsets();
  const line = divider && { borderColor: colors.border, borderTopWidth: StyleSheet.hairlineWidth };
  return (
    <View style={withSideInsets(withBottomInset([styles.footer, line, style], inset), sideInsets)} testID={testID}>
      {children}
    </View>
  );
}

/** Keeps its content away from display cut-outs. */
export function BottomSheetSection({ style, ...props }: ViewProps) {
  return <View {...props} style={withSideInsets(style, useBottomSheetSideInsets())} />;
}

/** Keeps its content edge to edge. The scaffold would add side insets to a plain view. */
export function BottomSheetFullBleed(props: ViewProps) {
  return <View {...props} />;
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  footer: { gap: spacing.sm, padding: spacing.md },
});
