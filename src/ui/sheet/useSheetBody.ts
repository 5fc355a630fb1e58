import { useMemo, useRef, useState } from 'react';
import { useWindowDimensions, type LayoutChangeEvent, type View } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { getNativeSheetSideInsets } from '../layout/sheetSize';

type SheetBodyInput = { fullHeight: boolean; bottomPadding: number; windowInsets: EdgeInsets };

/** Measures the view around a sheet's content. */
export function useSheetBody({ fullHeight, bottomPadding, windowInsets }: SheetBodyInput) {
  const window = useWindowDimensions();
  const body = useRef<View>(null);
  const [frame, setFrame] = useState<{ x: number; width: number } | null>(null);
  const [contentHeight, setContentHeight] = useState<number | null>(null);
  const { left, right } = getNativeSheetSideInsets(windowInsets, frame, window.width);

  return {
    body,
    /** How far display cut-outs reach into the sheet. */
    sideInsets: useMemo(() => ({ left, right }), [left, right]),
    /** Only for a sheet of full height. */
    contentHeight,
    measureBody: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      body.current?.measureInWindow((x, _y, width) => {
        setFrame((known) => (known?.x === x && known.width === width ? known : { x, width }));
      });
      if (fullHeight) setContentHeight(Math.max(0, layout.height - bottomPadding));
    },
    forgetBody: () => {
      setFrame(null);
      setContentHeight(null);
    },
  };
}
