import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

/** After this time the placeholder replaces the old cover, which no longer fits the title beside it. */
const LONGEST_WAIT_MS = 400;

type ChangingCoverProps = { accessibilityLabel?: string; imageUrl: string | null };

/** The next episode's cover fades in above the old one as soon as it has loaded, so there is always a cover. */
export function ChangingCover({ accessibilityLabel, imageUrl }: ChangingCoverProps) {
  const [covers, setCovers] = useState([{ id: 0, imageUrl }]);
  const newest = covers.at(-1)!;
  if (newest.imageUrl !== imageUrl) setCovers([...covers, { id: newest.id + 1, imageUrl }]);
  return covers.map(({ id, imageUrl }) => (
    <Cover
      accessibilityLabel={id === newest.id ? accessibilityLabel : undefined}
      imageUrl={imageUrl}
      isFirst={id === 0}
      key={id}
      onCovered={() => setCovers((current) => current.filter((cover) => cover.id >= id))}
    />
  ));
}

type CoverProps = ChangingCoverProps & {
  isFirst: boolean;
  /** The cover is opaque, so older covers can go. */
  onCovered: () => void;
};

function Cover({ accessibilityLabel, imageUrl, isFirst, onCovered }: CoverProps) {
  const { reduceMotion } = useAppMotion();
  const [isDue, setDue] = useState(isFirst);
  const opacity = useSharedValue(isFirst ? 1 : 0);
  const appearing = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  const appear = useEffectEvent(() => {
    const duration = reduceMotion ? 0 : motion.standard;
    opacity.set(
      withTiming(1, { duration }, (isDone) => {
        if (isDone) scheduleOnRN(onCovered);
      }),
    );
  });
  useEffect(() => {
    if (isFirst) return;
    if (isDue) return appear();
    const timer = setTimeout(() => setDue(true), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isDue, isFirst]);

  return (
    <Animated.View style={[StyleSheet.absoluteFill, appearing]}>
      <Artwork
        accessibilityLabel={accessibilityLabel}
        imageUrl={imageUrl}
        onDisplay={() => setDue(true)}
        style={StyleSheet.absoluteFill}
        testID="player-cover"
        transitionDuration={0}
      />
    </Animated.View>
  );
}
