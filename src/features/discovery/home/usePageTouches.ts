import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

export type PageTouches = ReturnType<typeof createPageTouches>;

/** Knows whether a finger lies on the page. Give `handlers` to the view that holds all of it. */
export const usePageTouches = (): PageTouches => useState(createPageTouches)[0];

export function createPageTouches() {
  let hasFinger = false;
  const waiting = new Set<() => void>();
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    hasFinger = nativeEvent.touches.length > 0;
    if (hasFinger) return;
    for (const task of [...waiting]) task();
    waiting.clear();
  };
  return {
    // A list that begins to scroll cancels the touch, and reports no end.
    handlers: { onTouchCancel: follow, onTouchEnd: follow, onTouchStart: follow },
    /** Runs the task now, or when the last finger has lifted. The returned function withdraws it. */
    whenNoFinger(task: () => void): () => void {
      if (!hasFinger) task();
      else waiting.add(task);
      return () => void waiting.delete(task);
    },
  };
}
