/*
 * Places one page of the stack, measures it and moves it during a change. Layout events from the
 * page, its header and its body flow into `usePageHeight`, which reports the sum to the stack; the
 * width measured there feeds the slide. Role, mode and `isSettled` together decide whether the
 * page takes part in the layout, can be touched and lies in front. The body is either a plain view
 * or a scroller, and both hand their height to the same setter.
 */
import { useCallback } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { BottomSheetScrollActiveContext, useBottomSheetSideInsets } from '../sheet/sheetContext';
import { withSideInsets } from '../sheet/sheetInsets';
import { useAppTheme } from '../ThemeProvider';
import type { ContentStackPage, StackMode } from './contentStackPage';
import { getPageSlide, type PageRole } from './pageSlide';
import { StackPageScroll } from './StackPageScroll';
import { usePageHeight } from './usePageHeight';

type StackPageProps = {
  page: ContentStackPage;
  pageKey: string;
  role: PageRole;
  mode: StackMode;
  contentLimit?: number;
  /**
   * Undefined until the page has reported, and again after a new push, which makes a page that is
   * still mounted report once more.
   */
  knownHeight: number | undefined;
  reportHeight: (key: string, height: number) => void;
  direction: 1 | -1;
  isSettled: boolean;
  topKey: string;
  progress: SharedValue<number>;
  progressKey: SharedValue<string>;
  testID: string;
};

export function StackPage(props: StackPageProps) {
  const { page, pageKey, role, mode, contentLimit = Infinity, direction, isSettled, testID } = props;
  const { colors } = useAppTheme();
  const isTop = role === 'top';
  // The other pages are positioned absolutely, so that in this mode the top page alone decides the
  // stack's height.
  const isInFlow = mode === 'intrinsic' && isTop;
  const measure = useReportedHeight(props, isInFlow);
  const slide = useSlide(props, measure.width);
  // The upper page of a change lies in front: the new one on a push, the leaving one on a pop,
  // which thereby uncovers the page below.
  const isInFront = isSettled || direction === 1 ? isTop : role === 'outgoing';
  // A page measured at 900 with a limit of 500 gets 500. Before measuring, the limit itself is the
  // height; without a limit the result is Infinity, and no height is set.
  const height = Math.min(measure.height ?? Infinity, contentLimit);
  // So the stack is as high as its first page from the first frame on, before anything has been measured.
  const givesHeight = mode === 'measured' && isTop && isSettled;

  return (
    <Animated.View
      aria-hidden={!isTop}
      onLayout={measure.onPageLayout}
      style={[
        isInFlow ? styles.inFlow : mode === 'fill' ? StyleSheet.absoluteFill : !givesHeight && styles.atTop,
        mode !== 'fill' && !isInFlow && Number.isFinite(height) && { height },
        {
          backgroundColor: colors.card,
          pointerEvents: isTop && isSettled ? 'auto' : 'none',
          zIndex: isInFront ? 1 : 0,
        },
        !isTop && isSettled && styles.covered,
        slide,
      ]}
      testID={`${testID}-page-${pageKey}`}
    >
      <BottomSheetScrollActiveContext value={isTop}>
        {page.header != null && (
          <View onLayout={measure.onHeaderLayout} testID={`${testID}-header-${pageKey}`}>
            {page.header}
          </View>
        )}
        <StackPageBody fillsPage={!isInFlow} mode={mode} onHeight={measure.setBodyHeight} page={page} />
        {page.footer}
      </BottomSheetScrollActiveContext>
    </Animated.View>
  );
}

function useReportedHeight({ page, pageKey, mode, knownHeight, reportHeight }: StackPageProps, isInFlow: boolean) {
  // Kept stable because it is a dependency of the effect that reports; a new function on each
  // render would run that effect each time.
  const report = useCallback((height: number) => reportHeight(pageKey, height), [reportHeight, pageKey]);
  return usePageHeight({
    hasHeader: page.header != null,
    isInFlow,
    knownHeight,
    report: mode === 'fill' ? null : report,
  });
}

function useSlide(props: StackPageProps, ownWidth: number | null) {
  const { role, direction, isSettled, topKey, progress, progressKey } = props;
  const window = useWindowDimensions();
  // Before its first layout a page has no width of its own, so the window's width stands for it.
  const width = ownWidth ?? window.width;
  // A new top page is rendered before an effect resets the progress, which may still be 1 from the
  // last change. Comparing the keys makes it count as 0 in between; otherwise the new page would
  // show in its final place for a moment.
  return useAnimatedStyle(() => {
    const { opacity, translateX } = getPageSlide({
      role,
      isSettled,
      direction,
      width,
      progress: progressKey.get() === topKey ? progress.get() : 0,
    });
    return { opacity, transform: [{ translateX }] };
  });
}

type StackPageBodyProps = {
  page: ContentStackPage;
  mode: StackMode;
  fillsPage: boolean;
  onHeight: (height: number) => void;
};

function StackPageBody({ page, mode, fillsPage, onHeight }: StackPageBodyProps) {
  const sideInsets = useBottomSheetSideInsets();
  const style = page.insetContent ? withSideInsets(page.contentContainerStyle, sideInsets) : page.contentContainerStyle;
  if (page.scroll) {
    return (
      <StackPageScroll
        contentContainerStyle={style}
        fillsPage={fillsPage}
        onContentHeight={onHeight}
        testID={page.testID}
      >
        {page.content}
      </StackPageScroll>
    );
  }
  // Here the view's own height is the body's height, including the padding from `style`. The
  // scroller reports its content's height instead, which can exceed what is visible.
  return (
    <View
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      style={[mode === 'fill' && styles.fill, style]}
      testID={page.testID}
    >
      {page.content}
    </View>
  );
}

const styles = StyleSheet.create({
  /** In a browser, the Tab key still reaches buttons of a transparent page. */
  covered: { visibility: 'hidden' } as ViewStyle,
  atTop: { left: 0, position: 'absolute', right: 0, top: 0 },
  fill: { flex: 1 },
  inFlow: { flexShrink: 1 },
});
