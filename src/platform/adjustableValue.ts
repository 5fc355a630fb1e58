export type AdjustableValue = { now: number; max: number; text: string };

/** The value that a screen reader reads out for a slider. For animated props, since sliders move without rendering. */
export function adjustableValueProps({ now, max, text }: AdjustableValue): Record<string, unknown> {
  'worklet';
  return { accessibilityValue: { min: 0, max, now, text } };
}

/** Props that let arrow keys move a slider in the browser. Empty on a phone, whose screen reader uses actions. */
export const adjustableKeys = (_adjust: (action: 'increment' | 'decrement') => void): object => ({});
