import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

/**
 * The height of a header's content, for the view that gets `box`. It is measured before the first frame is drawn, so
 * that the page below doesn't jump; until then, the estimate counts. Other `content` is measured anew.
 */
export function useMeasuredHeight(content: string, estimate: number) {
  const ref = useRef<View>(null);
  const [measured, setMeasured] = useState<{ content: string; height: number } | null>(null);
  const { box, keep } = useMemo(() => {
    const keep = (height: number) =>
      setMeasured((known) => {
        // A change of one point is a rounding, and must not move the page.
        const isKnown = known?.content === content && Math.abs(known.height - height) < 2;
        return isKnown ? known : { content, height };
      });
    const onLayout = ({ nativeEvent }: LayoutChangeEvent) => keep(Math.ceil(nativeEvent.layout.height));
    return { box: { onLayout, ref }, keep };
  }, [content]);
  useLayoutEffect(() => {
    const height = ref.current?.offsetHeight;
    if (height) keep(height);
  }, [keep]);
  // The last height counts until other content is measured. The estimate would move the rows below twice.
  return { box, height: measured?.height ?? estimate, isMeasured: measured !== null };
}

export type MeasuredBox = ReturnType<typeof useMeasuredHeight>['box'];
