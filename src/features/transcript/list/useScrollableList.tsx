import type { FlashListRef } from '@shopify/flash-list';
import { useLayoutEffect, useState, type Ref } from 'react';
import { ScrollView, type ScrollViewProps, type ViewStyle } from 'react-native';
import type { ScrollableList } from '../reader/scrollableList';

type ScrollEvent = Parameters<NonNullable<ScrollViewProps['onScroll']>>[0];

/**
 * The list draws the rows of the place that its scroll events tell. `drawAt` tells it a place beforehand, so that the
 * rows stand there, measured, when the list arrives: a far jump never shows an empty window.
 */
export function useScrollableList<Row>() {
  const [parts] = useState(() => {
    let onListScroll: ScrollViewProps['onScroll'];
    let handle: ScrollableList | null = null;

    function ObservedScrollView({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
      useLayoutEffect(() => {
        onListScroll = props.onScroll;
      });
      return <ScrollView {...props} ref={ref} style={[props.style, IN_PLACE]} />;
    }
    const drawAt = (y: number) => {
      const none = { height: 0, width: 0 };
      const nativeEvent = { contentOffset: { x: 0, y }, contentSize: none, layoutMeasurement: none };
      onListScroll?.({ nativeEvent } as ScrollEvent);
    };
    return {
      renderScrollComponent: (props: ScrollViewProps) => <ObservedScrollView {...props} />,
      getHandle: (list: FlashListRef<Row>) => (handle ??= { ...list, drawAt }),
    };
  });
  return parts;
}

/** `TranscriptList` keeps the text in its place. A browser would do the same, and move the list twice as far. */
const IN_PLACE = { overflowAnchor: 'none' } as ViewStyle;
