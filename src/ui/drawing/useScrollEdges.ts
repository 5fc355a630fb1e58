import { useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** An edge fades only if more than this can be scrolled. */
const EDGE_SLACK = 4;

type ScrollEdges = {
  horizontal?: boolean;
  /** Until the content is measured: whether it goes on after the end. */
  isProbablyLong?: boolean;
};

/** Tells whether a scroll view with the props `measuring` has more before and after what shows. It renders only when that changes. */
export function useScrollEdges({ horizontal = false, isProbablyLong = false }: ScrollEdges = {}) {
  const sizes = useRef({ content: 0, offset: 0, viewport: 0 });
  const [edges, setEdges] = useState({ hasBefore: false, hasAfter: isProbablyLong });
  const measure = (change: Partial<typeof sizes.current>) => {
    const { content, offset, viewport } = Object.assign(sizes.current, change);
    if (content <= 0 || viewport <= 0) return;
    const hasBefore = offset > EDGE_SLACK;
    const hasAfter = content - viewport - offset > EDGE_SLACK;
    setEdges((known) =>
      known.hasBefore === hasBefore && known.hasAfter === hasAfter ? known : { hasBefore, hasAfter },
    );
  };
  const measuring: ScrollViewProps = {
    onContentSizeChange: (width, height) => measure({ content: horizontal ? width : height }),
    onLayout: ({ nativeEvent: { layout } }) => measure({ viewport: horizontal ? layout.width : layout.height }),
    onScroll: ({ nativeEvent: { contentOffset } }) =>
      measure({ offset: horizontal ? contentOffset.x : contentOffset.y }),
    scrollEventThrottle: 16,
  };
  return { ...edges, measuring };
}
