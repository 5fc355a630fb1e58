import { useState } from 'react';
import { shallow } from 'zustand/shallow';

/** Returns the same object while its values are equal, so that its receivers do not render again. */
export function useSameWhileEqual<Value extends object>(value: Value): Value {
  const [keep] = useState(() => createKeeper(value));
  return keep(value);
}

function createKeeper<Value>(first: Value) {
  let kept = first;
  return (value: Value): Value => {
    if (!shallow(kept, value)) kept = value;
    return kept;
  };
}
