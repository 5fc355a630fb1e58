import { useState } from 'react';
import { shallow } from 'zustand/shallow';

/** The first of several objects with the same values, so that what gets it need not render again. */
export function useSameWhileEqual<Value extends object>(value: Value): Value {
  const [kept, setKept] = useState(value);
  if (kept === value || shallow(kept, value)) return kept;
  setKept(value);
  return value;
}
