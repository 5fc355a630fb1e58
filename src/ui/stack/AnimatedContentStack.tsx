/*
 * Turns a path of keys into mounted pages and a viewport around them. `useStackTransition`
 * compares the path with the last one and hands back the transition, the known heights and the
 * shared animation values. Each page gets these with its role, measures itself and reports its
 * height, which in turn lets the change start and sets the viewport's height.
 */
import { useEffect, type ReactNode } from 'react';
import { AccessibilityInfo, Keyboard, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { topOf, type ContentStackPage, type StackMode } from './contentStackPage';
import { StackPage } from './StackPage';
import { useStackTransition } from './useStackTransition';

type AnimatedContentStackProps = {
  /** Page keys, the last one shown: the caller pushes, pops and replaces by changing it. */
  path: readonly string[];
  /**
   * Called for each mounted page on each render, also for a popped key that is still sliding out,
   * so it must answer for keys that have just left `path`.
   */
  renderPage: (key: string) => ContentStackPage;
  /** Greatest height of a page; taller content scrolls. */
  contentLimit?: number;
  /**
   * Wins over `intrinsicHeight` if both are set.
   */
  fill?: boolean;
  intrinsicHeight?: boolean;
  insetContent?: boolean;
  scroll?: boolean;
  testID?: string;
  /** Drawn over the pages. */
  children?: ReactNode;
};

/** Shows the top page of a small stack and slides between pages. Pages below the top keep their state. */
export function AnimatedContentStack({
  path,
  renderPage,
  contentLimit,
  fill = false,
  intrinsicHeight = false,
  insetContent = false,
  scroll = false,
  testID = 'content-stack',
  children,
}: AnimatedContentStackProps) {
  const mode: StackMode = fill ? 'fill' : intrinsicHeight ? 'intrinsic' : 'measured';
  const { transition, heights, reportHeight, progress, progressKey, viewportHeight } = useStackTransition(
    path,
    mode,
    contentLimit,
  );
  const { outgoing, direction } = transition;
  const top = topOf(transition.path);
  const isSettled = outgoing === null;
  // After a pop from root, next to root, `next` is no longer in the path and is added for its way
  // out. After a push, the outgoing page is still in the path, and adding it would give two
  // children the same key.
  const mounted =
    outgoing === null || transition.path.includes(outgoing) ? transition.path : [...transition.path, outgoing];
  const pages = mounted.map((key) => {
    const page = renderPage(key);
    return {
      key,
      page: { ...page, insetContent: page.insetContent ?? insetContent, scroll: page.scroll ?? scroll },
    };
  });
  const title = pages.find(({ key }) => key === top)?.page.title;

  useEffect(() => Keyboard.dismiss(), [top]);
  // Waits for the slide to end. The first page counts as settled from the start, so it is
  // announced too.
  useEffect(() => {
    if (isSettled && title) AccessibilityInfo.announceForAccessibility(title);
  }, [isSettled, title]);

  // A height of 0 means that nothing has been measured yet. Setting it would collapse the
  // viewport, so until then the first page gives the height.
  const viewportStyle = useAnimatedStyle(() => {
    const height = viewportHeight.get();
    return mode === 'measured' && height > 0 ? { height } : {};
  });

  return (
    <Animated.View style={[viewports[mode], viewportStyle]} testID={`${testID}-viewport`}>
      {pages.map(({ key, page }) => (
        <StackPage
          contentLimit={contentLimit}
          direction={direction}
          isSettled={isSettled}
          key={key}
          knownHeight={heights[key]}
          mode={mode}
          page={page}
          pageKey={key}
          progress={progress}
          progressKey={progressKey}
          reportHeight={reportHeight}
          role={key === top ? 'top' : key === outgoing ? 'outgoing' : 'below'}
          testID={testID}
          topKey={top}
        />
      ))}
      {children}
    </Animated.View>
  );
}

const viewports = StyleSheet.create({
  measured: { overflow: 'hidden' },
  intrinsic: { flexShrink: 1 },
  fill: { flex: 1 },
});
