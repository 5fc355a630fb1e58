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

/** What both scrolling bodies share: a footer, where there is one, takes the bottom inset from them. */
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
  /** A reorderable list calls it as a row is picked up and let go, so that the sheet stays where it is. */
  lockSheetDrag: ((locked: boolean) => void) | null;
};

type BottomSheetListProps = {
  children: (body: BottomSheetListBody) => ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** For lists that the caller builds itself: it hands them what a scroll view in a sheet needs. */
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

/** Keeps its content clear of display cut-outs. */
export function BottomSheetSection({ style, ...props }: ViewProps) {
  return <View {...props} style={withSideInsets(style, useBottomSheetSideInsets())} />;
}

/** Stays edge to edge, where the scaffold would inset a plain view. */
export function BottomSheetFullBleed(props: ViewProps) {
  return <View {...props} />;
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  footer: { gap: spacing.sm, padding: spacing.md },
});
