import type { AndroidApp } from '../androidApp';
import type { TouchSearch } from '../views/touchTarget';

const State = { undetermined: 0, failed: 1, began: 2, cancelled: 3, active: 4, ended: 5 } as const;
/** Android's touch slop: a drag without rules of its own begins after this way. In a browser it is 15. */
const TOUCH_SLOP = 8;

type Config = Partial<
  Record<`${'active' | 'fail'}Offset${'X' | 'Y'}${'Start' | 'End'}` | 'minDist' | 'activateAfterLongPress', number>
> & {
  enabled?: boolean;
  waitFor?: number[];
  simultaneousHandlers?: number[];
};
type Drag = { tag: number; viewTag: number; config: Config; state: number; isWaiting: boolean; from: Point };
type Point = { x: number; y: number };

/**
 * One finger on the screen, and the drags (`Gesture.Pan`) that follow it, by the rules of react-native-gesture-handler on
 * Android: `PanGestureHandler.kt` and `GestureHandlerOrchestrator.kt`. A movement that begins one drag ends all others
 * that may not run beside it.
 */
export class Finger {
  #drags: Drag[] = [];
  #start: Point = { x: 0, y: 0 };
  #last: Point = { x: 0, y: 0 };

  constructor(
    private app: AndroidApp,
    private search: TouchSearch,
  ) {}

  /** The tags of the views whose drags follow the finger now. */
  get dragged(): number[] {
    return this.#drags
      .filter(({ state, isWaiting }) => state === State.active && !isWaiting)
      .map(({ viewTag }) => viewTag);
  }

  down(x: number, y: number): void {
    const gestures = readGestures(this.app);
    const views = this.search.gestureViewsAt(x, y, (tag) => gestures.some(({ viewTag }) => viewTag === tag));
    this.#start = this.#last = { x, y };
    this.#drags = views
      .flatMap(({ tag }) => gestures.filter(({ viewTag, config }) => viewTag === tag && config.enabled !== false))
      .map((gesture) => ({ ...gesture, state: State.undetermined, isWaiting: false, from: { x, y } }));
    // A drag never becomes active with the touch itself, not even without a smallest distance.
    for (const drag of this.#drags) this.#enter(drag, State.began);
  }

  move(x: number, y: number): void {
    this.#last = { x, y };
    for (const drag of [...this.#drags]) {
      if (drag.state === State.began) {
        const way = { x: x - drag.from.x, y: y - drag.from.y };
        if (fails(drag.config, way)) this.#enter(drag, State.failed);
        else if (begins(drag.config, way)) this.#activate(drag);
      } else if (drag.state === State.active && !drag.isWaiting) this.#send('Event', drag, { state: State.active });
    }
  }

  up(): void {
    for (const drag of [...this.#drags])
      if (drag.state === State.began) this.#enter(drag, State.failed);
      else if (drag.state === State.active) this.#enter(drag, State.ended);
    this.#drags = [];
  }

  #activate(drag: Drag): void {
    const blocker = this.#drags.some(
      (other) => drag.config.waitFor?.includes(other.tag) && [State.began, State.active].includes(other.state as 2),
    );
    if (blocker) {
      drag.isWaiting = true;
      return;
    }
    drag.isWaiting = false;
    for (const other of this.#drags)
      if (other !== drag && other.state === State.began && !runTogether(drag, other))
        this.#enter(other, State.cancelled);
    drag.from = this.#last;
    this.#enter(drag, State.active);
  }

  #enter(drag: Drag, state: number): void {
    const oldState = drag.state;
    drag.state = state;
    this.#send('StateChange', drag, { oldState, state });
    if (state !== State.failed && state !== State.cancelled) return;
    for (const other of this.#drags)
      if (other.isWaiting && other.config.waitFor?.includes(drag.tag)) this.#activate(other);
  }

  #send(kind: 'Event' | 'StateChange', { tag, viewTag, from }: Drag, states: object): void {
    const { x, y } = this.#last;
    const origin = this.search.toScreen({ tag: viewTag }, 0, 0);
    this.app.worklets.sendEvent(`onGestureHandler${kind}`, viewTag, {
      handlerTag: tag,
      numberOfPointers: 1,
      absoluteX: x,
      absoluteY: y,
      x: x - origin.x,
      y: y - origin.y,
      translationX: x - from.x,
      translationY: y - from.y,
      velocityX: 0,
      velocityY: 0,
      ...states,
    });
  }
}

const runTogether = (a: Drag, b: Drag) =>
  Boolean(a.config.simultaneousHandlers?.includes(b.tag) || b.config.simultaneousHandlers?.includes(a.tag));

function begins(config: Config, { x, y }: Point): boolean {
  const { activeOffsetXStart, activeOffsetXEnd, activeOffsetYStart, activeOffsetYEnd } = config;
  const isPast =
    x < (activeOffsetXStart ?? -Infinity) ||
    x > (activeOffsetXEnd ?? Infinity) ||
    y < (activeOffsetYStart ?? -Infinity) ||
    y > (activeOffsetYEnd ?? Infinity);
  const hasRules = Object.keys(config).some((name) => /^(active|fail)Offset/.test(name));
  return isPast || Math.hypot(x, y) >= (config.minDist ?? (hasRules ? Infinity : TOUCH_SLOP));
}

const fails = (
  { activateAfterLongPress, failOffsetXStart, failOffsetXEnd, failOffsetYStart, failOffsetYEnd }: Config,
  { x, y }: Point,
) =>
  (Boolean(activateAfterLongPress) && Math.hypot(x, y) >= TOUCH_SLOP) ||
  x < (failOffsetXStart ?? -Infinity) ||
  x > (failOffsetXEnd ?? Infinity) ||
  y < (failOffsetYStart ?? -Infinity) ||
  y > (failOffsetYEnd ?? Infinity);

/** All drags of the app, with their newest settings. */
function readGestures({ calls }: AndroidApp): Pick<Drag, 'tag' | 'viewTag' | 'config'>[] {
  const configs = new Map<number, Config>();
  const viewTags = new Map<number, number>();
  for (const { method, args } of calls) {
    const [first, second, third] = args as [never, never, never];
    if (method === 'createGestureHandler' && first === 'PanGestureHandler') configs.set(second, third);
    if (method === 'updateGestureHandler' && configs.has(first)) configs.set(first, second);
    if (method === 'attachGestureHandler') viewTags.set(first, second);
    if (method === 'dropGestureHandler') configs.delete(first);
  }
  return [...configs].map(([tag, config]) => ({ tag, config, viewTag: viewTags.get(tag)! }));
}
