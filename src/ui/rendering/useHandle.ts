import { useCallback, useRef, type RefObject } from 'react';

/**
 * A ref, and the function that fills it, for animated lists: `ref={keepList}`. At each render, the animation library
 * searches everything that a ref object holds, and so the whole list. It passes over functions.
 */
export function useHandle<Handle>(): [RefObject<Handle | null>, (handle: Handle | null) => void] {
  const ref = useRef<Handle | null>(null);
  const keep = useCallback((handle: Handle | null) => void (ref.current = handle), []);
  return [ref, keep];
}
