import { createContext, useContext, type RefObject } from 'react';
import type { View } from 'react-native';
import type { SheetScroller } from './NativeSheet';
import type { BottomSheetSideInsets } from './sheetInsets';

/** Decides who adds the sheet's bottom inset: the footer, else the scroll body, else the sheet. */
export type BottomSheetEdge = {
  footers: number;
  inset: number;
  register: (kind: 'footer' | 'scroll') => () => void;
};

/** Values of an open sheet for its content. Outside a sheet, the defaults have no effect. */
export const BottomSheetSideInsetsContext = createContext<BottomSheetSideInsets>({ left: 0, right: 0 });
export const BottomSheetEdgeContext = createContext<BottomSheetEdge | null>(null);
/** Registers the scroll view that shares its drags with the sheet. */
export const BottomSheetNativeScrollContext = createContext<((scroller: SheetScroller) => void) | null>(null);
/** False for a mounted page below the top one. Its scroll views must not take over the sheet's drag. */
export const BottomSheetScrollActiveContext = createContext(true);
export const BottomSheetBackgroundContext = createContext(false);
export const BottomSheetDragLockContext = createContext<((locked: boolean) => void) | null>(null);
export const BottomSheetContentHeightContext = createContext<number | null>(null);
export const BottomSheetClosingContext = createContext(false);

/** The view around the sheet's content. It stands in the middle of the window's lower edge. */
export const BottomSheetBodyContext = createContext<RefObject<View | null> | null>(null);

export const useBottomSheetSideInsets = () => useContext(BottomSheetSideInsetsContext);

/** Stops the sheet from moving while something inside it is dragged. */
export const useBottomSheetDragLock = () => useContext(BottomSheetDragLockContext);

/** Whether the sheet around the component slides out. */
export const useIsSheetClosing = () => useContext(BottomSheetClosingContext);

/** The measured height of a full-height sheet's body. */
export const useBottomSheetContentHeight = () => useContext(BottomSheetContentHeightContext);
