import type { AndroidApp } from '../androidApp';
import { readGestures } from './gestures';

/** So many gestures of the same kind are tried on a page. */
const ROWS = 3;

const dragged = new Set<number>();

/**
 * Drags a finger once over every visible view that has a gesture. This finds gesture functions that are no worklets:
 * they work in a browser and throw on Android.
 */
export async function dragEverything(app: AndroidApp): Promise<void> {
  const counts = new Map<string, number>();
  for (const { tag, kind, config, viewTag } of readGestures(app.calls)) {
    const view = app.views.get(viewTag);
    if (!view || dragged.has(tag) || !app.placeOf(view)) continue;
    dragged.add(tag);
    // The rows of a list share their functions: a few of them are enough.
    const name = JSON.stringify([kind, config]);
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    if (count > ROWS) continue;
    for (const [x, y] of [
      [1, 0],
      [0, 1],
    ] as const) {
      const start = app.placeOf(view);
      if (!start) continue;
      app.finger.down(start);
      for (const way of [10, 25, 40]) app.finger.move({ x: start.x + x * way, y: start.y + y * way });
      app.finger.up();
    }
  }
  await app.settle();
}
