import type { AdjustableValue } from './adjustableValue';

/** A browser knows only attributes, and the animation library would write "px" behind a number. */
export const adjustableValueProps = ({ now, max, text }: AdjustableValue): Record<string, unknown> => ({
  'aria-valuemin': '0',
  'aria-valuemax': String(max),
  'aria-valuenow': String(now),
  'aria-valuetext': text,
});
