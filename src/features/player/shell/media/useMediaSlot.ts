import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import type { ExpandedPlayer } from '../expandedPlayer';
import { estimateMediaSlot, type PlayerMediaSlot } from './mediaSlot';
import { mixRects } from '../morph';
import { EASE_OUT } from '../useGlide';

/** How the open player's content moves when another episode needs another arrangement. */
export const CONTENT_GLIDE = { duration: motion.standard, easing: EASE_OUT };

/**
 * Where the open player shows its cover or video: measured by the full player, estimated before that. A measurement is
 * valid for one geometry. A card that grows with its content keeps it.
 */
export function useMediaSlot(player: ExpandedPlayer, item: PlaybackItem | null, topInset: number) {
  const { frame, isCard, layout } = player;
  const key = [item?.mediaType, frame.width, isCard ? layout : frame.height].join(' ');
  const [measured, setMeasured] = useState<{ key: string; slot: PlayerMediaSlot } | null>(null);
  const setSlot = useCallback(
    (slot: PlayerMediaSlot) => {
      if (slot.width > 0 && slot.height > 0) setMeasured({ key, slot });
    },
    [key],
  );
  const slot = measured?.key === key ? measured.slot : estimateMediaSlot(player, item, topInset);
  return { slot, place: useGlidingPlace(slot, key), setSlot };
}

/** The next episode's content may need another place for the cover. The cover glides there, as the content does. */
function useGlidingPlace({ x, y, width, height }: PlayerMediaSlot, geometry: string) {
  const { reduceMotion } = useAppMotion();
  const from = useSharedValue<PlayerMediaSlot>({ x, y, width, height });
  const to = useSharedValue<PlayerMediaSlot>({ x, y, width, height });
  const progress = useSharedValue(1);
  const place = useDerivedValue(() => mixRects(progress.get(), from.get(), to.get()));
  const lastGeometry = useRef(geometry);
  useLayoutEffect(() => {
    const isTurned = lastGeometry.current !== geometry;
    lastGeometry.current = geometry;
    from.set(place.get());
    to.set({ x, y, width, height });
    progress.set(isTurned || reduceMotion ? 1 : 0);
    if (!isTurned && !reduceMotion) progress.set(withTiming(1, CONTENT_GLIDE));
  }, [from, geometry, height, place, progress, reduceMotion, to, width, x, y]);
  return place;
}
