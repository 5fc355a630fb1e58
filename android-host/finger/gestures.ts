import { clearTimeout, setTimeout } from 'node:timers';
import type { Point } from '../views/matrix';
import type { NativeView } from '../views/nativeViews';
import type { Hit } from './touchTarget';

const State = { undetermined: 0, failed: 1, began: 2, cancelled: 3, active: 4, ended: 5 } as const;
type Phase = (typeof State)[keyof typeof State];
const isFinished = (state: Phase) => state === State.failed || state === State.cancelled || state === State.ended;

/** Android's touch slop: a drag without rules of its own begins after this way. In a browser it is 15. */
export const TOUCH_SLOP = 8;
const TOUCHES = { down: 1, move: 2 };

type Numbers =
  | `${'active' | 'fail'}Offset${'X' | 'Y'}${'Start' | 'End'}`
  | 'minDist'
  | 'activateAfterLongPress'
  | 'minPointers'
  | 'minDurationMs'
  | 'maxDurationMs'
  | 'maxDist'
  | 'maxDeltaX'
  | 'maxDeltaY'
  | 'numberOfTaps';
type Config = Partial<Record<Numbers, number>> & {
  enabled?: boolean;
  needsPointerData?: boolean;
  shouldCancelWhenOutside?: boolean;
  hitSlop?: number | Partial<Record<'left' | 'top' | 'right' | 'bottom' | 'horizontal' | 'vertical', number>>;
  waitFor?: number[];
  simultaneousHandlers?: number[];
  blocksHandlers?: number[];
};
type Kind = 'Pan' | 'Tap' | 'LongPress' | 'NativeView' | 'Root' | string;

export type Gesture = { tag: number; kind: Kind; config: Config; viewTag: number; actionType: number };

class Handler {
  state: Phase = State.undetermined;
  isActive = false;
  isAwaiting = false;
  activation = Infinity;
  /** The translation is counted from here. It moves when the gesture becomes active. */
  start: Point;
  timer?: NodeJS.Timeout;
  constructor(
    readonly gesture: Gesture,
    readonly view: NativeView,
    start: Point,
  ) {
    this.start = start;
  }
  get config() {
    return this.gesture.config;
  }
}

type Phone = {
  /** Sends an event to the script. */
  send: (gesture: Gesture, event: 'StateChange' | 'Event', payload: object) => void;
  /** A gesture has taken the finger. The pressed view hears "touch cancel". */
  takeOver: () => void;
  /** Asks a scroll view that is wrapped into a gesture (`Gesture.Native`) if this movement scrolls it. */
  scrolls: (view: NativeView, way: Point) => boolean;
  startScrolling: (view: NativeView) => void;
  toView: (view: NativeView, point: Point) => Point;
};

/**
 * The gestures that follow one finger, by the rules of react-native-gesture-handler on Android
 * (`GestureHandlerOrchestrator`, `PanGestureHandler`, …). A movement that begins one of them ends all others that may
 * not run beside it.
 */
export class Gestures {
  #handlers: Handler[];
  #point: Point;
  #velocity: Point = { x: 0, y: 0 };
  #activations = 0;
  #isCancelled = false;
  /** A gesture has taken the finger, perhaps for a moment only. Nothing else moves until the next touch. */
  hasFinger = false;

  constructor(
    hits: { gesture: Gesture; hit: Hit }[],
    start: Point,
    private phone: Phone,
  ) {
    this.#point = start;
    this.#handlers = hits.map(({ gesture, hit }) => new Handler(gesture, hit.view, start));
    // Nothing becomes active with the touch itself, not even a drag without a smallest distance.
    for (const handler of [...this.#handlers]) this.#begin(handler);
  }

  /** For `onTouchesDown`. Android tells it after the gestures have begun. */
  tellTouch(): void {
    for (const handler of this.#handlers) this.#tellTouch(handler, 'down');
  }
  #tellTouch({ gesture, view, state, config }: Handler, type: keyof typeof TOUCHES): void {
    if (!config.needsPointerData || isFinished(state)) return;
    const { x, y } = this.phone.toView(view, this.#point);
    const touches = [{ id: 0, x, y, absoluteX: this.#point.x, absoluteY: this.#point.y }];
    const payload = { handlerTag: gesture.tag, state, numberOfTouches: 1, eventType: TOUCHES[type], pointerType: 0 };
    this.phone.send(gesture, 'Event', { ...payload, allTouches: touches, changedTouches: touches });
  }
  /** A worklet may decide about its gesture (`GestureStateManager`). */
  setState(tag: number, state: number): void {
    const handler = this.#handlers.find(({ gesture }) => gesture.tag === tag);
    if (handler && !isFinished(handler.state)) this.#change(handler, state as Phase);
  }

  /** The views whose gestures follow the finger now. */
  get followers(): NativeView[] {
    return this.#handlers
      .filter(({ isActive, state, gesture }) => isActive && state === State.active && gesture.kind !== 'Root')
      .map(({ view }) => view);
  }

  move(point: Point, velocity: Point): void {
    this.#point = point;
    this.#velocity = velocity;
    for (const handler of this.#inOrder()) {
      // `onTouchesMove` comes first, and may end the gesture.
      this.#tellTouch(handler, 'move');
      if (isFinished(handler.state) || handler.isAwaiting) continue;
      const wasActive = handler.isActive;
      if (handler.state === State.began) this.#judge(handler);
      if (handler.isActive && handler.state === State.active) {
        // The first values after the start begin at zero.
        if (!wasActive) handler.start = point;
        this.#send(handler, 'Event', { state: State.active });
      }
    }
  }

  up(): void {
    for (const handler of this.#inOrder()) {
      const { kind } = handler.gesture;
      if (isFinished(handler.state)) continue;
      if (kind === 'Tap' && handler.state === State.began && (handler.config.numberOfTaps ?? 1) === 1) {
        this.#change(handler, State.active);
        this.#change(handler, State.ended);
      } else if (handler.state === State.active || kind === 'Root' || kind === 'NativeView')
        this.#change(handler, State.ended);
      else this.#change(handler, State.failed);
    }
    this.#stopTimers();
  }

  /** A view that scrolls by itself has taken the finger. */
  cancel(): void {
    this.#isCancelled = true;
    for (const handler of [...this.#handlers].reverse()) this.#cancel(handler);
    this.#stopTimers();
  }

  #stopTimers() {
    for (const { timer } of this.#handlers) clearTimeout(timer);
  }

  #inOrder(): Handler[] {
    const rankOf = ({ isActive, isAwaiting }: Handler) => (isActive ? 0 : isAwaiting ? 1 : 2);
    return [...this.#handlers].sort(
      (a, b) => rankOf(a) - rankOf(b) || (rankOf(a) < 2 ? b.activation - a.activation : 0),
    );
  }

  #begin(handler: Handler): void {
    const { gesture, config } = handler;
    if (gesture.kind === 'Pan' && (config.minPointers ?? 1) > 1) return;
    this.#change(handler, State.began);
    const after = (ms: number, run: () => void) => void (handler.timer = setTimeout(run, ms).unref());
    if (gesture.kind === 'Pan' && config.activateAfterLongPress)
      after(config.activateAfterLongPress, () => this.#activate(handler));
    if (gesture.kind === 'LongPress') after(config.minDurationMs ?? 500, () => this.#activate(handler));
    if (gesture.kind === 'Tap') after(config.maxDurationMs ?? 500, () => this.#change(handler, State.failed));
  }

  #judge(handler: Handler): void {
    const { config, gesture, start, view } = handler;
    const way = { x: this.#point.x - start.x, y: this.#point.y - start.y };
    const distance = Math.hypot(way.x, way.y);
    const isOutside = () => !isWithin(view, config, this.phone.toView(view, this.#point));
    if ((config.shouldCancelWhenOutside ?? /^(Tap|LongPress|NativeView)$/.test(gesture.kind)) && isOutside())
      return this.#change(handler, State.failed);
    switch (gesture.kind) {
      case 'Pan':
        if (panFails(config, way)) this.#change(handler, State.failed);
        else if (panBegins(config, way)) this.#activate(handler);
        return;
      case 'Tap': {
        const { maxDist = Infinity, maxDeltaX = Infinity, maxDeltaY = Infinity } = config;
        if (distance > maxDist || Math.abs(way.x) > maxDeltaX || Math.abs(way.y) > maxDeltaY)
          this.#change(handler, State.failed);
        return;
      }
      case 'LongPress':
        if (distance > (config.maxDist ?? 10)) this.#change(handler, State.failed);
        return;
      case 'NativeView':
        if (this.phone.scrolls(view, way)) this.#activate(handler);
    }
  }

  #activate(handler: Handler): void {
    if (handler.state !== State.began) return;
    handler.start = this.#point;
    this.#change(handler, State.active);
  }

  #change(handler: Handler, state: Phase): void {
    const before = handler.state;
    if (before === state) return;
    handler.state = state;
    clearTimeout(handler.timer);
    if (isFinished(state))
      for (const other of this.#handlers.filter(({ isAwaiting }) => isAwaiting)) {
        if (!waitsFor(other, handler)) continue;
        if (state !== State.ended) this.#tryActivate(other);
        else {
          this.#cancel(other);
          other.isAwaiting = false;
        }
      }
    if (state === State.active) this.#tryActivate(handler);
    else if (before === State.active || before === State.ended) {
      if (handler.isActive) this.#tell(handler, state, before);
      else if (state === State.cancelled || state === State.failed) this.#tell(handler, state, State.began);
    } else if (before !== State.undetermined || state !== State.cancelled) this.#tell(handler, state, before);
  }

  #tryActivate(handler: Handler): void {
    const others = this.#handlers.filter((other) => other !== handler);
    const isBeaten = others.some(
      (other) =>
        (other.state === State.ended && waitsFor(handler, other)) ||
        (other.state === State.active && other.isActive && !runTogether(handler, other) && isInside(handler, other)),
    );
    if (isBeaten) return this.#cancel(handler);
    if (others.some((other) => !isFinished(other.state) && waitsFor(handler, other))) {
      if (!handler.isAwaiting) handler.activation = this.#activations++;
      handler.isAwaiting = true;
    } else this.#makeActive(handler);
  }

  #makeActive(handler: Handler): void {
    const { state } = handler;
    Object.assign(handler, { isAwaiting: false, isActive: true, activation: this.#activations++, start: this.#point });
    for (const other of [...this.#handlers].reverse()) {
      if (other === handler || runTogether(other, handler)) continue;
      // A running gesture isn't ended by another one, except by a native view that wants no interruption.
      if (other.state === State.active || other.isAwaiting ? other.gesture.kind === 'NativeView' : true)
        this.#cancel(other);
    }
    if (state === State.failed || state === State.cancelled) return;
    this.#tell(handler, State.active, State.began);
    if (handler.gesture.kind === 'NativeView' && state === State.active) this.phone.startScrolling(handler.view);
    if (state !== State.active) this.#tell(handler, State.ended, State.active);
  }

  #cancel(handler: Handler): void {
    if (isFinished(handler.state) && !handler.isAwaiting) return;
    if (handler.gesture.kind === 'Root' && !this.#isCancelled) {
      this.hasFinger = true;
      this.phone.takeOver();
    }
    this.#change(handler, State.cancelled);
  }

  #tell(handler: Handler, state: Phase, oldState: Phase): void {
    this.#send(handler, 'StateChange', { state, oldState });
  }

  #send({ gesture, start, view }: Handler, event: 'StateChange' | 'Event', states: object): void {
    if (gesture.kind === 'Root') return;
    const { x, y } = this.#point;
    const inside = this.phone.toView(view, this.#point);
    this.phone.send(gesture, event, {
      ...{ handlerTag: gesture.tag, target: gesture.viewTag, numberOfPointers: 1, pointerType: 0, pointerInside: true },
      ...{ x: inside.x, y: inside.y, absoluteX: x, absoluteY: y },
      ...{ translationX: x - start.x, translationY: y - start.y },
      ...{ velocityX: this.#velocity.x, velocityY: this.#velocity.y },
      ...states,
    });
  }
}

const waitsFor = (handler: Handler, other: Handler) =>
  Boolean(
    handler.config.waitFor?.includes(other.gesture.tag) || other.config.blocksHandlers?.includes(handler.gesture.tag),
  );

function runTogether(a: Handler, b: Handler): boolean {
  const names = (one: Handler, other: Handler) => one.config.simultaneousHandlers?.includes(other.gesture.tag);
  /** A scroll view that moves leaves the others in waiting: one of them may still take the finger from it. */
  const letsWait = (one: Handler, other: Handler) =>
    one.gesture.kind === 'NativeView' &&
    one.state === State.active &&
    other.state !== State.active &&
    other.gesture.kind !== 'Root';
  return Boolean(names(a, b) || names(b, a) || letsWait(a, b) || letsWait(b, a));
}

function isInside({ view }: Handler, other: Handler): boolean {
  for (let around = view.parent; around; around = around.parent) if (around === other.view) return true;
  return false;
}

function panBegins(config: Config, { x, y }: Point): boolean {
  const { activeOffsetXStart, activeOffsetXEnd, activeOffsetYStart, activeOffsetYEnd } = config;
  const isPast =
    x < (activeOffsetXStart ?? -Infinity) ||
    x > (activeOffsetXEnd ?? Infinity) ||
    y < (activeOffsetYStart ?? -Infinity) ||
    y > (activeOffsetYEnd ?? Infinity);
  const hasRules = Object.keys(config).some((name) => /^((active|fail)Offset|minVelocity)/.test(name));
  return isPast || Math.hypot(x, y) >= (config.minDist ?? (hasRules ? Infinity : TOUCH_SLOP));
}

const panFails = (
  { activateAfterLongPress, failOffsetXStart, failOffsetXEnd, failOffsetYStart, failOffsetYEnd }: Config,
  { x, y }: Point,
) =>
  (Boolean(activateAfterLongPress) && Math.hypot(x, y) > TOUCH_SLOP) ||
  x < (failOffsetXStart ?? -Infinity) ||
  x > (failOffsetXEnd ?? Infinity) ||
  y < (failOffsetYStart ?? -Infinity) ||
  y > (failOffsetYEnd ?? Infinity);

export function isWithin({ width, height }: NativeView, { hitSlop = 0 }: Config, { x, y }: Point): boolean {
  const slop = typeof hitSlop === 'number' ? { horizontal: hitSlop, vertical: hitSlop } : hitSlop;
  const {
    horizontal = 0,
    vertical = 0,
    left = horizontal,
    right = horizontal,
    top = vertical,
    bottom = vertical,
  } = slop;
  return x >= -left && x <= width + right && y >= -top && y <= height + bottom;
}

/** All gestures of the app with their newest settings, from the calls of the gesture module. */
export function readGestures(calls: { method: string; args: unknown[] }[]): Gesture[] {
  const gestures = new Map<number, Gesture>();
  for (const { method, args } of calls) {
    const [first, second, third] = args as any[];
    if (method === 'createGestureHandler')
      gestures.set(second, {
        tag: second,
        kind: first.replace('GestureHandler', ''),
        config: third,
        viewTag: -1,
        actionType: 0,
      });
    const known = gestures.get(first);
    if (method === 'updateGestureHandler' && known) known.config = second;
    if (method === 'attachGestureHandler' && known) Object.assign(known, { viewTag: second, actionType: third });
    if (method === 'dropGestureHandler') gestures.delete(first);
  }
  return [...gestures.values()];
}
