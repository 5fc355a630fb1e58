import type { PlayerTint } from '@/features/cards/tint/playerTint';

/** The player's colours while they change from one cover to the next. */
type TintTransition = {
  /** Shows, or is fading in. */
  current: PlayerTint | null;
  /** Is fading out. */
  previous: PlayerTint | null;
  isAnimating: boolean;
  isDark: boolean;
  /** Counts the changes of `current`. */
  id: number;
};

export const startTint = (tint: PlayerTint | null, isDark: boolean): TintTransition => ({
  current: tint,
  previous: null,
  isAnimating: false,
  isDark,
  id: 0,
});

/** Returns the same object if nothing changes. A new theme applies at once, a new cover's colours fade in. */
export function followTint(
  state: TintTransition,
  tint: PlayerTint | null,
  isDark: boolean,
  reduceMotion: boolean,
): TintTransition {
  if (isDark === state.isDark && isSameTint(tint, state.current)) return state;
  const isAnimating = isDark === state.isDark && !reduceMotion;
  return { current: tint, previous: isAnimating ? state.current : null, isAnimating, isDark, id: state.id + 1 };
}

/** Drops the colours that have faded out, unless another change has begun meanwhile. */
export const endTint = (state: TintTransition, id: number): TintTransition =>
  state.id === id ? { ...state, isAnimating: false, previous: null } : state;

const isSameTint = (a: PlayerTint | null, b: PlayerTint | null) =>
  a?.gradientTop === b?.gradientTop && a?.gradientBottom === b?.gradientBottom;
