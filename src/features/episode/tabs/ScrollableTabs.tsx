import { useEffect, useMemo, useRef, useState, type ComponentProps } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { LinearFade } from '@/ui/drawing/LinearFade';
import type { SideInsets } from '@/ui/layout/length';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useRowPlaces } from '@/ui/useRowPlaces';
import { ScrollableTab, TAB_SEPARATOR_SPACE, TAB_SIDE_SPACE, type ScrollableTabOption } from './ScrollableTab';
import { getIndicatorSpan, getScrollToMiddle, type TabSpan } from './tabSpans';

const ROW_INSET = spacing.md - TAB_SIDE_SPACE;
const FADE_WIDTH = 32;
const OVERFLOW_TOLERANCE = 2;
const FADE = [
  [0, 0],
  [1, 1],
] as const;

type ScrollableTabsProps<Value extends string> = {
  options: readonly ScrollableTabOption<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  /** The pager's place: the n-th tab belongs to page n. */
  position?: SharedValue<number>;
  contentInsets?: SideInsets;
  containerStyle?: StyleProp<ViewStyle>;
  edgeFadeStyle?: ComponentProps<typeof Animated.View>['style'];
};

/** A row of tabs that scrolls where it has no room; its line follows the pages as a finger moves them. */
export function ScrollableTabs<Value extends string>({
  options,
  value,
  onChange,
  position,
  contentInsets,
  containerStyle,
  edgeFadeStyle,
}: ScrollableTabsProps<Value>) {
  const { colors } = useAppTheme();
  const { spans, measureTab } = useTabSpans(options);
  const [viewport, setViewport] = useState(0);
  const [content, setContent] = useState(0);
  const [isAtEnd, setAtEnd] = useState(false);
  const left = ROW_INSET + (contentInsets?.left ?? 0);
  const right = ROW_INSET + (contentInsets?.right ?? 0);
  const scroller = useScrollToTab({ content, left, span: spans.get(value), viewport });
  const lineStyle = useLine(options, value, spans, position);
  const fadeStyle = useFade(content > viewport + OVERFLOW_TOLERANCE && !isAtEnd);

  return (
    <View
      onLayout={(event) => setViewport(event.nativeEvent.layout.width)}
      style={[styles.container, containerStyle]}
      testID="scrollable-tabs"
    >
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={setContent}
        onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) =>
          setAtEnd(contentSize.width - layoutMeasurement.width - contentOffset.x <= OVERFLOW_TOLERANCE)
        }
        ref={scroller}
        // Above 16, Android may leave out the last event, and the fade would stay over the last tab.
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        testID="scrollable-tabs-scroll"
      >
        <View style={{ paddingLeft: left, paddingRight: right }} testID="scrollable-tabs-content">
          <View accessibilityRole="tablist" style={styles.track}>
            {options.map((option) => (
              <ScrollableTab
                isSelected={option.value === value}
                key={option.value}
                measure={measureTab}
                onPress={onChange}
                option={option}
              />
            ))}
            <Animated.View
              style={[styles.line, { backgroundColor: colors.accent }, lineStyle]}
              testID="scrollable-tabs-indicator"
            />
          </View>
        </View>
      </ScrollView>
      <Animated.View style={[styles.fade, edgeFadeStyle]} testID="scrollable-tabs-edge-fade-outer">
        <Animated.View style={[StyleSheet.absoluteFill, fadeStyle]} testID="scrollable-tabs-edge-fade">
          <LinearFade color={colors.background} direction="right" stops={FADE} />
        </Animated.View>
      </Animated.View>
      <View style={[styles.border, { backgroundColor: colors.border }]} testID="scrollable-tabs-border" />
    </View>
  );
}

const getGapAfter = ({ separatorAfter }: ScrollableTabOption) => (separatorAfter ? TAB_SEPARATOR_SPACE : 0);

/** Of what is in the tabs, without the space at their sides. */
function useTabSpans<Value extends string>(options: readonly ScrollableTabOption<Value>[]) {
  const { measure: measureTab, places } = useRowPlaces(options, 0, getGapAfter);
  const spans = useMemo(
    () =>
      new Map<Value, TabSpan>(
        [...places].map(([value, { x, width }]) => [
          value,
          { x: x + TAB_SIDE_SPACE, width: Math.max(0, width - 2 * TAB_SIDE_SPACE) },
        ]),
      ),
    [places],
  );
  return { spans, measureTab };
}

function useScrollToTab(place: { content: number; left: number; span: TabSpan | undefined; viewport: number }) {
  const { content, left, span, viewport } = place;
  const { reduceMotion } = useAppMotion();
  const scroller = useRef<ScrollView>(null);
  useEffect(() => {
    if (!span || viewport === 0) return;
    scroller.current?.scrollTo({ animated: !reduceMotion, x: getScrollToMiddle(span, left, viewport, content) });
  }, [content, left, reduceMotion, span, viewport]);
  return scroller;
}

/** With the pages while every tab is measured; else by itself to the selected tab. */
function useLine<Value extends string>(
  options: readonly ScrollableTabOption<Value>[],
  value: Value,
  spans: ReadonlyMap<Value, TabSpan>,
  position: SharedValue<number> | undefined,
) {
  const { reduceMotion } = useAppMotion();
  const pageSpans = useSharedValue<readonly TabSpan[]>([]);
  const ownX = useSharedValue(0);
  const ownWidth = useSharedValue(0);
  useEffect(() => {
    const known = options.flatMap((option) => spans.get(option.value) ?? []);
    pageSpans.set(known.length === options.length ? known : []);
  }, [options, pageSpans, spans]);

  const span = spans.get(value);
  useEffect(() => {
    if (!span) return;
    const timing = { duration: reduceMotion ? 0 : motion.fast, easing: Easing.out(Easing.cubic) };
    ownX.set(withTiming(span.x, timing));
    ownWidth.set(withTiming(span.width, timing));
  }, [ownWidth, ownX, reduceMotion, span]);

  return useAnimatedStyle(() => {
    const followed = position ? getIndicatorSpan(pageSpans.get(), position.get()) : null;
    const { x, width } = followed ?? { x: ownX.get(), width: ownWidth.get() };
    return { transform: [{ translateX: x }], width };
  });
}

function useFade(hasMoreTabs: boolean) {
  const { reduceMotion } = useAppMotion();
  const opacity = useSharedValue(0);
  useEffect(() => {
    opacity.set(withTiming(hasMoreTabs ? 1 : 0, { duration: reduceMotion ? 0 : motion.fast }));
  }, [hasMoreTabs, opacity, reduceMotion]);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}

const styles = StyleSheet.create({
  border: {
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
  },
  container: { transformOrigin: 'left center' },
  fade: {
    bottom: StyleSheet.hairlineWidth,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: 0,
    width: FADE_WIDTH,
  },
  line: {
    borderTopLeftRadius: 3,
    borderTopRightRadius: 3,
    bottom: 0,
    height: 3.5,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
  },
  track: { alignItems: 'center', flexDirection: 'row' },
});
