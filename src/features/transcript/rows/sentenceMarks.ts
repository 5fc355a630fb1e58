import type { ThemeColors } from '@/ui/theme';

/** The marked sentences of one paragraph, each by the index of its line; null where it holds none. */
export type SentenceMarks = {
  activeOriginalIndex: number | null;
  selectedOriginalIndex: number | null;
  locatedOriginalIndex: number | null;
};

export type SentenceState = { active: boolean; selected: boolean; located: boolean };

/** The state of a text that covers the lines from `first` to `last`. */
export function getSentenceState(marks: SentenceMarks, first: number, last = first): SentenceState {
  const covers = (index: number | null) => index !== null && first <= index && index <= last;
  return {
    active: covers(marks.activeOriginalIndex),
    selected: covers(marks.selectedOriginalIndex),
    located: covers(marks.locatedOriginalIndex),
  };
}

export function getHighlight(
  { active, selected, located }: SentenceState,
  colors: ThemeColors,
  isDark: boolean,
): { color: string; alpha: number } | null {
  if (active) return { color: colors.accent, alpha: 255 };
  if (selected) return { color: colors.accent, alpha: isDark ? 46 : 31 };
  return located ? { color: colors.cardSecondary, alpha: 255 } : null;
}
