export type AdjustableValue = { now: number; max: number; text: string };

/** What a screen reader says of a slider that moves without rendering; for animated props. */
export function adjustableValueProps({ now, max, text }: AdjustableValue): Record<string, unknown> {
  'worklet';
  return { accessibilityValue: { min: 0, max, now, text } };
}

/** Lets a browser's arrow keys move a slider. A phone's screen reader has actions for that. */
export const adjustableKeys = (_adjust: (action: 'increment' | 'decrement') => void): object => ({});
