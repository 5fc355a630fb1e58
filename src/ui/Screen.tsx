import { useMemo, type ReactNode, type Ref } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedScrollHandler, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { SafeAreaFade } from './drawing/SafeAreaFade';
import {
  extraPadding,
  useContentOverlayBottom,
  useHeaderOrStatusBarBottom,
  useInsetsOrNone,
  type ScreenLayout,
} from './screenInsets';
import { spacing } from './theme';
import { useAppTheme } from './ThemeProvider';

type ScreenProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  layout?: ScreenLayout;
  scroll?: boolean;
  /** "viewport" lets the content fade away under the status bar. */
  topSafeAreaMode?: 'content' | 'viewport';
  /** For screens that do not scroll: the content begins at the top edge of the window. */
  contentExtendsToViewportTop?: boolean;
  contentExtendsToViewportBottom?: boolean;
  children?: ReactNode;
};

/**
 * The page that nearly every screen lies on. Its content starts below the header, keeps clear of the system's bars and
 * ends above the shell's; a numeric padding of `contentContainerStyle` replaces the page's own gap on that side only.
 */
export function Screen({ scroll = true, ...props }: ScreenProps) {
  return scroll ? <ScrollingScreen {...props} /> : <StaticScreen {...props} />;
}

function ScrollingScreen({
  layout = 'page',
  topSafeAreaMode = 'content',
  contentExtendsToViewportTop: _top,
  contentExtendsToViewportBottom: _bottom,
  contentContainerStyle,
  style,
  testID,
  ...props
}: Omit<ScreenProps, 'scroll'>) {
  const backgroundColor = useAppTheme().colors.background;
  const { top } = useInsetsOrNone();
  const padding = useScreenPadding(layout, contentContainerStyle, contentContainerStyle);
  const contentStyle = useMemo(
    () => [styles.scrollContent, contentContainerStyle, padding],
    [contentContainerStyle, padding],
  );
  const frameStyle = useMemo(() => [styles.fill, { backgroundColor }, style], [backgroundColor, style]);
  const scrollProps = {
    contentInsetAdjustmentBehavior: 'never',
    keyboardDismissMode: 'on-drag',
    keyboardShouldPersistTaps: 'handled',
    ...props,
    contentContainerStyle: contentStyle,
    showsHorizontalScrollIndicator: false,
    showsVerticalScrollIndicator: false,
    style: frameStyle,
    testID,
  } as const;
  if (topSafeAreaMode !== 'viewport' || top === 0) return <ScrollView {...scrollProps} />;
  return (
    <View style={[styles.fill, { backgroundColor }]} testID={testID && `${testID}-viewport`}>
      <FadingScrollView {...scrollProps} fadeHeight={top} />
    </View>
  );
}

/** The fade comes with the first scrolled points. Before, it would cut off the colours behind the status bar. */
function FadingScrollView({ fadeHeight, ...props }: ScrollViewProps & { fadeHeight: number; ref?: Ref<ScrollView> }) {
  const scrollY = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler((event) => scrollY.set(event.contentOffset.y));
  const fadeStyle = useAnimatedStyle(() => ({ opacity: Math.min(1, Math.max(0, scrollY.get() / fadeHeight)) }));
  return (
    <>
      <Animated.ScrollView {...props} onScroll={onScroll} scrollEventThrottle={16} />
      <SafeAreaFade height={fadeHeight} style={fadeStyle} testID="top-safe-area-fade" />
    </>
  );
}

function StaticScreen({
  layout = 'page',
  contentExtendsToViewportTop = false,
  contentExtendsToViewportBottom = false,
  contentContainerStyle,
  style,
  testID,
  children,
}: Omit<ScreenProps, 'scroll'>) {
  const backgroundColor = useAppTheme().colors.background;
  const { paddingTop, paddingBottom, ...sides } = useScreenPadding(layout, contentContainerStyle, [
    contentContainerStyle,
    style,
  ]);
  return (
    <View
      style={[
        styles.staticContent,
        contentContainerStyle,
        {
          backgroundColor,
          paddingBottom: contentExtendsToViewportBottom ? 0 : paddingBottom,
          paddingTop: contentExtendsToViewportTop ? 0 : paddingTop,
        },
        style,
        sides,
      ]}
      testID={testID}
    >
      {children}
    </View>
  );
}

function useScreenPadding(layout: ScreenLayout, contentStyle: StyleProp<ViewStyle>, sideStyle: StyleProp<ViewStyle>) {
  const insets = useInsetsOrNone();
  const headerBottom = useHeaderOrStatusBarBottom();
  const overlayBottom = useContentOverlayBottom();
  const extra = extraPadding[layout];
  const content = StyleSheet.flatten(contentStyle) ?? {};
  const sides = StyleSheet.flatten(sideStyle) ?? {};
  const allAround = sides.paddingHorizontal ?? sides.padding;

  const paddingTop = headerBottom + numberOr(content.paddingTop, extra.top);
  const paddingBottom = insets.bottom + overlayBottom + numberOr(content.paddingBottom, extra.bottom);
  const paddingLeft = insets.left + numberOr(sides.paddingLeft ?? allAround, spacing.md);
  const paddingRight = insets.right + numberOr(sides.paddingRight ?? allAround, spacing.md);
  return useMemo(
    () => ({ paddingTop, paddingBottom, paddingLeft, paddingRight }),
    [paddingTop, paddingBottom, paddingLeft, paddingRight],
  );
}

function numberOr(value: unknown, otherwise: number): number {
  return typeof value === 'number' ? value : otherwise;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  scrollContent: { gap: spacing.lg, paddingHorizontal: spacing.md },
  staticContent: { flex: 1, paddingHorizontal: spacing.md },
});
