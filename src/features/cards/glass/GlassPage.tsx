import { useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { AmbientHeaderWash } from '@/ui/header/AmbientHeaderWash';
import type { WashTone } from '@/ui/header/washTones';
import { AboveKeyboard } from '@/ui/keyboard/AboveKeyboard';
import { useAppMotion } from '@/ui/MotionProvider';
import { useTurn } from '@/ui/rendering/useTurn';
import { useInsetsOrNone, useNativeHeaderBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useMeasuredHeight } from '../detail/useMeasuredHeight';
import { PageTitle } from './PageTitle';
import { ScrollGlassHeader } from './ScrollGlassHeader';
import { StickyGlassDock } from './StickyGlassDock';

/** What the page's list needs to fit under its bars: hand it on to `PagedList`. */
export type GlassPageFrame = {
  scrollY: SharedValue<number>;
  topInset: number;
  header: ReactNode;
  maxWidth?: number;
};

type GlassPageProps = {
  title: string;
  description?: string;
  /** Takes the place of title and description in the content. Wrap its parts in `FadingUnderBar`. */
  heading?: (scrollY: SharedValue<number>) => ReactNode;
  /** Stays below the top bar while the heading scrolls away. */
  dock?: ReactNode;
  /** Of the column in which heading, dock and list stand. */
  maxWidth?: number;
  /** Round buttons at the end of the top bar. */
  actions?: ReactNode;
  tone?: WashTone;
  /**
   * The scroll offsets between which the top bar becomes glass. "headingEnd" is where the heading has almost gone. It is
   * the default with a dock, so that bar and dock become glass together.
   */
  fade?: { start: number; end: number } | 'headingEnd';
  testID?: string;
  children: (frame: GlassPageFrame) => ReactNode;
};

const ESTIMATED_HEADING_HEIGHT = 86;
const ESTIMATED_DOCK_HEIGHT = 66;

/** A page whose large title scrolls with its list. It has a coloured background, and a top bar that becomes glass. */
export function GlassPage({
  title,
  description,
  heading,
  dock,
  maxWidth,
  actions,
  tone,
  fade = dock == null ? undefined : 'headingEnd',
  testID,
  children,
}: GlassPageProps) {
  const { colors } = useAppTheme();
  const blurTarget = useRef<View>(null);
  const scrollY = useSharedValue(0);
  const { box, height: headingHeight } = useMeasuredHeight('heading', ESTIMATED_HEADING_HEIGHT);
  const [dockHeight, setDockHeight] = useState(ESTIMATED_DOCK_HEIGHT);
  const topInset = useNativeHeaderBottom();
  // Title and dock are drawn first: with a whole list, the page would open late.
  const isListDue = useTurn();
  const barFade =
    fade === 'headingEnd' ? { start: Math.max(8, headingHeight - 36), end: Math.max(24, headingHeight - 6) } : fade;

  const header = (
    <>
      <View {...box} style={[styles.heading, dock == null && styles.aboveContent]}>
        {heading ? heading(scrollY) : <PageTitle description={description} scrollY={scrollY} title={title} />}
      </View>
      {dock != null && <View style={{ height: dockHeight }} />}
    </>
  );
  return (
    <AboveKeyboard style={{ backgroundColor: colors.background }} testID={testID}>
      <BlurTargetView ref={blurTarget} style={styles.fill}>
        <ScrollingWash scrollY={scrollY} tone={tone} />
        {isListDue ? (
          children({ scrollY, topInset, header, maxWidth })
        ) : (
          <ScreenColumn maxWidth={maxWidth} topInset={topInset}>
            {header}
          </ScreenColumn>
        )}
      </BlurTargetView>
      {dock != null && (
        <StickyGlassDock
          blurTarget={blurTarget}
          maxWidth={maxWidth}
          onHeightChange={setDockHeight}
          scrollY={scrollY}
          titleBlockHeight={headingHeight}
        >
          {dock}
        </StickyGlassDock>
      )}
      <ScrollGlassHeader
        actions={actions}
        blurTarget={blurTarget}
        fadeEnd={barFade?.end}
        fadeStart={barFade?.start}
        scrollY={scrollY}
        showBottomBorder={dock == null}
        title={title}
      />
    </AboveKeyboard>
  );
}

type ScreenColumnProps = { maxWidth?: number; topInset: number; children: ReactNode };

/** Where the list's content will stand. */
export function ScreenColumn({ maxWidth, topInset, children }: ScreenColumnProps) {
  const { left, right } = useInsetsOrNone();
  return (
    <View
      style={[
        styles.column,
        { paddingLeft: spacing.md + left, paddingRight: spacing.md + right, paddingTop: topInset },
        maxWidth !== undefined && { maxWidth: maxWidth + 2 * spacing.md + left + right },
      ]}
    >
      {children}
    </View>
  );
}

const WASH_HEIGHT = 230;

/** Moves up with the content, but not down when the content is pulled. */
function ScrollingWash({ scrollY, tone }: { scrollY: SharedValue<number>; tone?: WashTone }) {
  const { reduceMotion } = useAppMotion();
  const height = useInsetsOrNone().top + WASH_HEIGHT;
  const style = useAnimatedStyle(() => {
    const offset = reduceMotion ? 0 : Math.min(Math.max(0, scrollY.get()), height);
    return { opacity: 1 - offset / height, transform: [{ translateY: -offset }] };
  });
  return (
    <Animated.View style={[styles.wash, { height }, style]}>
      <AmbientHeaderWash height={WASH_HEIGHT} tone={tone} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  aboveContent: { paddingBottom: spacing.md },
  column: { alignSelf: 'center', width: '100%' },
  fill: { flex: 1 },
  heading: { gap: spacing.xxs, paddingBottom: spacing.sm, paddingTop: spacing.xs },
  wash: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
