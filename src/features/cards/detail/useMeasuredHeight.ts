import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/**
 * The height of a header's content: estimated until it has been drawn, and again when `content` names other content. A
 * change of one point is a rounding, and must not move the page.
 */
export function useMeasuredHeight(content: string, estimate: number) {
  const [measured, setMeasured] = useState<{ content: string; height: number } | null>(null);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const height = Math.ceil(nativeEvent.layout.height);
    setMeasured((known) =>
      known?.content === content && Math.abs(known.height - height) < 2 ? known : { content, height },
    );
  };
  return { height: measured?.content === content ? measured.height : estimate, measure };
}
