import { memo, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { createDetailHeaderTint, type DetailHeaderTint, type DetailHeaderTone } from '../tint/detailHeaderTint';
import { DetailCoverWashSvg, type WashPlace } from './DetailCoverWashSvg';
import { COLOR_FADE } from './useColorFade';

type DetailCoverWashProps = {
  artworkColor: string | null;
  /** The middle of the expanded cover; the podcast tone centres its glow and its rings there. */
  ringCenterX?: number;
  ringCenterY?: number;
  tone: DetailHeaderTone;
};

type Wash = { id: number; key: string; tint: DetailHeaderTint };
type Washes = { context: string; current: Wash; previous: Wash | null };

const getWashKey = ({ washTop, washMid, washGlow, ringStroke }: DetailHeaderTint) =>
  [washTop, washMid, washGlow, ringStroke].join(':');

/** The colours of a cover behind an expanded header; fills its parent. Another cover's colours fade in over them. */
export const DetailCoverWash = memo(function DetailCoverWash({ artworkColor, tone, ...ring }: DetailCoverWashProps) {
  const { colors, isDark } = useAppTheme();
  const [size, setSize] = useState<WashPlace['size']>(null);
  const tint = useMemo(
    () => createDetailHeaderTint(artworkColor, colors, isDark, tone),
    [artworkColor, colors, isDark, tone],
  );
  const { current, previous } = useWashes(tint, `${isDark}:${tone}`);

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize((known) =>
      known?.width === layout.width && known.height === layout.height
        ? known
        : { width: layout.width, height: layout.height },
    );

  return (
    <View onLayout={measure} style={styles.fill} testID="detail-cover-wash">
      {[previous, current].map(
        (wash) =>
          wash && (
            <FadingLayer fadesIn={previous !== null} isLeaving={wash === previous} key={wash.id}>
              <DetailCoverWashSvg isDark={isDark} {...ring} size={size} tint={wash.tint} tone={tone} />
            </FadingLayer>
          ),
      )}
    </View>
  );
});

/** The current wash, and the previous one while it fades out. */
function useWashes(tint: DetailHeaderTint, context: string): Washes {
  const { reduceMotion } = useAppMotion();
  const key = getWashKey(tint);
  const [washes, setWashes] = useState<Washes>({ context, current: { id: 0, key, tint }, previous: null });
  if (washes.context !== context || washes.current.key !== key) {
    const fades = washes.context === context && !reduceMotion;
    const current = { id: washes.current.id + 1, key, tint };
    setWashes({ context, current, previous: fades ? washes.current : null });
  }

  useEffect(() => {
    if (!washes.previous) return;
    const forget = () => setWashes((latest) => (latest === washes ? { ...latest, previous: null } : latest));
    const timer = setTimeout(forget, reduceMotion ? 0 : motion.deliberate + 32);
    return () => clearTimeout(timer);
  }, [reduceMotion, washes]);
  return washes;
}

type FadingLayerProps = { fadesIn: boolean; isLeaving: boolean; children: React.ReactNode };

/** Stays mounted when it turns from the shown layer into the leaving one, so that its drawing isn't made again. */
function FadingLayer({ fadesIn, isLeaving, children }: FadingLayerProps) {
  const opacity = useSharedValue(fadesIn ? 0 : 1);
  useLayoutEffect(() => {
    if (isLeaving) opacity.set(1);
    opacity.set(withTiming(isLeaving ? 0 : 1, COLOR_FADE));
  }, [isLeaving, opacity]);
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View style={[styles.fill, style]} testID={isLeaving ? 'detail-cover-wash-previous' : undefined}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
