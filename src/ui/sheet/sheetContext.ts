import { createContext, useContext } from 'react';
import type { SheetScroller } from './NativeSheet';
import type { BottomSheetSideInsets } from './sheetInsets';

/** Who may add the sheet's bottom inset: a footer, else a scroll body, else the sheet's own body. */
export type BottomSheetEdge = {
  footers: number;
  inset: number;
  register: (kind: 'footer' | 'scroll') => () => void;
};

/** What an open sheet hands down to its content; outside a sheet the defaults add and claim nothing. */
export const BottomSheetSideInsetsContext = createContext<BottomSheetSideInsets>({ left: 0, right: 0 });
export const BottomSheetEdgeContext = createContext<BottomSheetEdge | null>(null);
/** Makes a scroll view the one that the sheet's drag works together with. */
export const BottomSheetNativeScrollContext = createContext<((scroller: SheetScroller) => void) | null>(null);
/** False for a page that is mounted but not in front: its scroll views leave the sheet's drag alone. */
export const BottomSheetScrollActiveContext = createContext(true);
export const BottomSheetBackgroundContext = createContext(false);
export const BottomSheetDragLockContext = createContext<((locked: boolean) => void) | null>(null);
export const BottomSheetContentHeightContext = createContext<number | null>(null);

export const useBottomSheetSideInsets = () => useContext(BottomSheetSideInsetsContext);

/** Holds the sheet still while something inside it is dragged. */
export const useBottomSheetDragLock = () => useContext(BottomSheetDragLockContext);

/** The measured height of a full-height sheet's body. */
export const useBottomSheetContentHeight = () => useContext(BottomSheetContentHeightContext);
