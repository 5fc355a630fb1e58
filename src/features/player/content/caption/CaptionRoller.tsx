import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

/** 1 when reading goes on: everything moves up. */
type Direction = 1 | -1;
type Outgoing<Item> = { key: number; item: Item; direction: Direction };

type CaptionRollerProps<Item> = {
  item: Item;
  /** Grows in reading order. If it changes, the item rolls. If not, a new item appears in place. */
  itemKey: number;
  render: (item: Item) => ReactNode;
  /** How far an item moves, in points. */
  distance: number;
};

/** Rolls from sentence to sentence: up when playback continues, down when it goes back. */
export function CaptionRoller<Item>({ item, itemKey, render, distance }: CaptionRollerProps<Item>) {
  const { reduceMotion } = useAppMotion();
  const [shown, setShown] = useState({ key: itemKey, item });
  const [outgoing, setOutgoing] = useState<Outgoing<Item> | null>(null);

  if (shown.key !== itemKey || shown.item !== item) setShown({ key: itemKey, item });
  if (shown.key !== itemKey) {
    setOutgoing(reduceMotion ? null : { ...shown, direction: itemKey > shown.key ? 1 : -1 });
  }

  const forget = (key: number) => setOutgoing((current) => (current?.key === key ? null : current));
  return (
    <View style={styles.roller}>
      {outgoing && (
        <RollingLayer
          direction={outgoing.direction}
          distance={distance}
          key={`out ${outgoing.key}`}
          leaves
          onGone={() => forget(outgoing.key)}
        >
          {render(outgoing.item)}
        </RollingLayer>
      )}
      <RollingLayer direction={outgoing?.direction ?? null} distance={distance} key={itemKey}>
        {render(item)}
      </RollingLayer>
    </View>
  );
}

type RollingLayerProps = {
  /** Null shows the layer at once. Later changes of this prop are ignored. */
  direction: Direction | null;
  distance: number;
  leaves?: boolean;
  onGone?: () => void;
  children: ReactNode;
};

function RollingLayer({ direction, distance, leaves = false, onGone, children }: RollingLayerProps) {
  const [travel] = useState((direction ?? 0) * distance);
  const [report] = useState(() => onGone);
  const progress = useSharedValue(direction === null ? 1 : 0);

  useEffect(() => {
    const timing = { duration: motion.deliberate, easing: Easing.out(Easing.quad) };
    progress.set(
      withTiming(1, timing, (isFinished) => {
        'worklet';
        if (isFinished && report) scheduleOnRN(report);
      }),
    );
  }, [progress, report]);

  // The old sentence is gone before the new one can be read.
  const rolling = useAnimatedStyle(() => {
    const at = progress.get();
    return leaves
      ? { opacity: Math.max(0, 1 - at / 0.6), transform: [{ translateY: -at * travel }] }
      : { opacity: Math.max(0, (at - 0.15) / 0.85), transform: [{ translateY: (1 - at) * travel }] };
  });

  return leaves ? (
    <Animated.View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.layer, styles.outgoing, rolling]}
      testID="player-caption-outgoing"
    >
      {children}
    </Animated.View>
  ) : (
    <Animated.View style={[styles.layer, rolling]}>{children}</Animated.View>
  );
}

const styles = StyleSheet.create({
  roller: { alignSelf: 'stretch', flex: 1 },
  layer: { flex: 1, justifyContent: 'center' },
  outgoing: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
