import { useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

type PageHeightInput = {
  hasHeader: boolean;
  /** The page stands in the layout's flow and has its natural height. */
  isInFlow: boolean;
  /** What the stack knows of this page; it forgets the height of a page that comes anew. */
  knownHeight: number | undefined;
  report: ((height: number) => void) | null;
};

/** A page's height, from its own layout where it was ever in flow, else from its header and body. */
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
