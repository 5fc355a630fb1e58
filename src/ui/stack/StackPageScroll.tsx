/*
 * Scrolls the body of a page and links it to the bottom sheet around it. The height of the whole
 * content goes up to the page for measuring, while the scroller itself goes to the sheet for as
 * long as its page is on top.
 */
import { useContext, useLayoutEffect, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { BottomSheetNativeScrollContext, BottomSheetScrollActiveContext } from '../sheet/sheetContext';

type StackPageScrollProps = {
  contentContainerStyle: StyleProp<ViewStyle>;
  fillsPage: boolean;
  onContentHeight: (height: number) => void;
  testID?: string;
  children: ReactNode;
};

export function StackPageScroll({
  contentContainerStyle,
  fillsPage,
  onContentHeight,
  testID,
  children,
}: StackPageScrollProps) {
  const scroller = useRef<ScrollView>(null);
  const setSheetScroller = useContext(BottomSheetNativeScrollContext);
  const isActive = useContext(BottomSheetScrollActiveContext);

  useLayoutEffect(() => {
    // Several pages can be mounted at once, but the sheet holds one scroller. Without a setter
    // from the context there is nothing to register with.
    if (!isActive || !setSheetScroller) return;
    setSheetScroller(scroller.current);
    // React runs the cleanups of a commit before its new layout effects, so the page that loses
    // the top clears the slot before the next one fills it.
    return () => setSheetScroller(null);
  }, [isActive, setSheetScroller]);

  return (
    <ScrollView
      automaticallyAdjustContentInsets={false}
      contentContainerStyle={contentContainerStyle}
      contentInsetAdjustmentBehavior="never"
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={(_width, height) => onContentHeight(height)}
      ref={scroller}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      style={fillsPage ? styles.fill : styles.inFlow}
      testID={testID}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, inFlow: { flexGrow: 0, flexShrink: 1 } });
