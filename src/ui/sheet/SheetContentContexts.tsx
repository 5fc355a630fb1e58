import { useMemo, type ReactNode, type RefObject } from 'react';
import type { View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useWindowSafeAreaInsets, WindowSafeAreaInsetsContext } from '../layout/environment';
import type { SheetScroller } from './NativeSheet';
import {
  BottomSheetBackgroundContext,
  BottomSheetBodyContext,
  BottomSheetClosingContext,
  BottomSheetContentHeightContext,
  BottomSheetDragLockContext,
  BottomSheetEdgeContext,
  BottomSheetNativeScrollContext,
  BottomSheetSideInsetsContext,
  type BottomSheetEdge,
} from './sheetContext';
import type { BottomSheetSideInsets } from './sheetInsets';

type SheetContentContextsProps = {
  body: RefObject<View | null>;
  /** The bottom inset that the content must add itself. 0 if the sheet adds it. */
  bottomInset: number;
  contentHeight: number | null;
  edge: BottomSheetEdge;
  hasBackground: boolean;
  isClosing: boolean;
  lockDrag: (locked: boolean) => void;
  setScroller: (scroller: SheetScroller) => void;
  sideInsets: BottomSheetSideInsets;
  children: ReactNode;
};

/** Provides all contexts that a sheet's content may read. */
export function SheetContentContexts({
  body,
  bottomInset,
  contentHeight,
  edge,
  hasBackground,
  isClosing,
  lockDrag,
  setScroller,
  sideInsets,
  children,
}: SheetContentContextsProps) {
  const windowInsets = useWindowSafeAreaInsets();
  const insets = useMemo(() => ({ top: 0, right: 0, bottom: bottomInset, left: 0 }), [bottomInset]);
  return (
    // A sheet opened from inside this one uses the insets of the window again.
    <WindowSafeAreaInsetsContext value={windowInsets}>
      <SafeAreaInsetsContext value={insets}>
        <BottomSheetSideInsetsContext value={sideInsets}>
          <BottomSheetEdgeContext value={edge}>
            <BottomSheetNativeScrollContext value={setScroller}>
              <BottomSheetDragLockContext value={lockDrag}>
                <BottomSheetContentHeightContext value={contentHeight}>
                  <BottomSheetBackgroundContext value={hasBackground}>
                    <BottomSheetClosingContext value={isClosing}>
                      <BottomSheetBodyContext value={body}>{children}</BottomSheetBodyContext>
                    </BottomSheetClosingContext>
                  </BottomSheetBackgroundContext>
                </BottomSheetContentHeightContext>
              </BottomSheetDragLockContext>
            </BottomSheetNativeScrollContext>
          </BottomSheetEdgeContext>
        </BottomSheetSideInsetsContext>
      </SafeAreaInsetsContext>
    </WindowSafeAreaInsetsContext>
  );
}
