import { useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

type PageHeightInput = {
  hasHeader: boolean;
  /** The page is in the layout's flow and has its natural height. */
  isInFlow: boolean;
  /** The height that the stack remembers for this page. Forgotten when the page is pushed again. */
  knownHeight: number | undefined;
  report: ((height: number) => void) | null;
};

/** The height of a page: measured directly if it was ever in the layout's flow, else the sum of header and body. */
export function usePageHeight({ hasHeader, isInFlow, knownHeight, report }: PageHeightInput) {
  const [width, setWidth] = useState<number | null>(null);
  const [ownHeight, setOwnHeight] = useState<number>();
  const [headerHeight, setHeaderHeight] = useState(0);
  const [bodyHeight, setBodyHeight] = useState<number>();

  const isMeasured = width !== null && bodyHeight !== undefined && (!hasHeader || headerHeight > 0);
  const measured = isMeasured ? bodyHeight + (hasHeader ? headerHeight : 0) : undefined;
  const reported = isInFlow ? (ownHeight ?? measured) : measured;

  useEffect(() => {
    if (reported !== undefined && reported !== knownHeight) report?.(reported);
  }, [reported, knownHeight, report]);

  return {
    width,
    height: ownHeight ?? measured,
    setBodyHeight,
    onHeaderLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeaderHeight(nativeEvent.layout.height),
    onPageLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      setWidth(layout.width);
      if (isInFlow && layout.height > 0) setOwnHeight(layout.height);
    },
  };
}
