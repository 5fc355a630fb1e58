import { useLayoutEffect, useMemo, useState } from 'react';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { createPlayerTint } from '@/features/cards/tint/playerTint';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { artworkCandidates } from '@/core/links/artworkUrl';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { endTint, followTint, startTint } from './tintTransition';

const FADE = { duration: motion.deliberate, easing: Easing.inOut(Easing.cubic) };
/** Two frames longer than the fade, so that its last frame is drawn. */
const FADE_END_MS = motion.deliberate + 32;

/** The colours of the open player, or of the clip review, taken from the cover. */
export function usePlayerTint(artworkUrl: string | null) {
  const { colors, isDark } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const color = usePlayerArtworkColor(artworkCandidates(artworkUrl)[0] ?? null);
  // While the next cover is read, the last colour stays. Otherwise the player would flash in the theme's colours.
  const [lastColor, setLastColor] = useState(color ?? null);
  const baseColor = color === undefined ? lastColor : color;
  if (baseColor !== lastColor) setLastColor(baseColor);
  const tint = useMemo(
    () => (baseColor ? createPlayerTint(baseColor, colors, isDark) : null),
    [baseColor, colors, isDark],
  );

  const [shown, setShown] = useState(() => startTint(tint, isDark));
  const transition = followTint(shown, tint, isDark, reduceMotion);
  if (transition !== shown) setShown(transition);

  /** How far `current` has taken the place of `previous`. */
  const reveal = useSharedValue(1);
  const { id, isAnimating } = transition;
  // Before the frame is drawn: the new colours would flash at full strength otherwise.
  useLayoutEffect(() => {
    if (reduceMotion || !isAnimating) {
      reveal.set(1);
      return;
    }
    reveal.set(0);
    reveal.set(withTiming(1, FADE));
    const timer = setTimeout(() => setShown((state) => endTint(state, id)), FADE_END_MS);
    return () => clearTimeout(timer);
  }, [id, isAnimating, reduceMotion, reveal]);

  return { colors: tint?.colors ?? null, current: transition.current, previous: transition.previous, reveal };
}
