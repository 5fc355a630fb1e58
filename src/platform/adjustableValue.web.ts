/*
 * Makes a slider usable by screen reader and keyboard in the browser: its value becomes ARIA
 * attributes, and arrow keys become the same two actions that `adjust` takes.
 */
import type { AdjustableValue } from './adjustableValue';

/** Browsers need attributes. They are texts, because the animation library adds "px" to numbers. */
export const adjustableValueProps = ({ now, max, text }: AdjustableValue): Record<string, unknown> => ({
  'aria-valuemin': '0',
  'aria-valuemax': String(max),
  'aria-valuenow': String(now),
  'aria-valuetext': text,
});

const KEYS: Record<string, 'increment' | 'decrement'> = {
  ArrowDown: 'decrement',
  ArrowLeft: 'decrement',
  ArrowRight: 'increment',
  ArrowUp: 'increment',
};

export const adjustableKeys = (adjust: (action: 'increment' | 'decrement') => void): object => ({
  tabIndex: 0,
  onKeyDown: (event: KeyboardEvent) => {
    const action = KEYS[event.key];
    // Other keys, such as Tab, keep their usual effect.
    if (!action) return;
    // Otherwise the arrow key would also scroll the page.
    event.preventDefault();
    adjust(action);
  },
});
