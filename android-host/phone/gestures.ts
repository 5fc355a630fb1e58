import type { AndroidApp } from '../androidApp';

const State = { undetermined: 0, began: 2, active: 4, ended: 5 };

/** The event data of all kinds of gestures. Each handler reads only its own fields. */
const finger = { x: 20, y: 20, absoluteX: 20, absoluteY: 20, velocityX: 0, velocityY: 0, numberOfPointers: 1 };
const pinch = { scale: 1.2, velocity: 0, focalX: 20, focalY: 20, rotation: 0 };

/** So many gestures of the same kind are tried on a page. */
const ROWS = 3;

const dragged = new Set<number>();

/**
 * Drags a finger once over every visible view that has a gesture. This finds gesture functions that are no worklets:
 * they work in a browser and throw on Android.
 */
export async function dragEverything(app: AndroidApp): Promise<void> {
  const { calls, views, worklets } = app;
  const shown = new Set(views.all().map((view) => view.tag));
  const attached = calls.filter(({ method }) => method === 'attachGestureHandler').map(({ args }) => args as number[]);
  const kinds = new Map<unknown, string>();
  for (const { method, args } of calls)
    if (method === 'createGestureHandler') kinds.set(args[1], JSON.stringify([args[0], args[2]]));
  const counts = new Map<string, number>();
  for (const [handlerTag, viewTag] of attached) {
    if (!shown.has(viewTag!) || dragged.has(handlerTag!)) continue;
    dragged.add(handlerTag!);
    // The rows of a list share their functions: a few of them are enough.
    const kind = kinds.get(handlerTag)!;
    const count = (counts.get(kind) ?? 0) + 1;
    counts.set(kind, count);
    if (count > ROWS) continue;
    const send = (name: string, payload: object) =>
      worklets.sendEvent(`onGestureHandler${name}`, viewTag!, { handlerTag, ...finger, ...pinch, ...payload });
    const path = [0, 12, 60].map((distance) => ({ translationX: distance, translationY: distance }));
    send('StateChange', { oldState: State.undetermined, state: State.began, ...path[0] });
    send('StateChange', { oldState: State.began, state: State.active, ...path[1] });
    for (const step of path) send('Event', { state: State.active, ...step });
    send('StateChange', { oldState: State.active, state: State.ended, ...path[2] });
  }
  await app.settle();
}
