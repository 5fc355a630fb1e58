import type { Point } from '../views/matrix';
import { pathOf, readWindows, type NativeView } from '../views/nativeViews';
import type { ViewNode, ViewTree } from '../views/viewTree';
import { Gestures, isWithin, readGestures, TOUCH_SLOP, type Gesture } from './gestures';
import { SheetPull } from './sheetPull';
import { findGestureViews, findTouched, toLocal, type Hit } from './touchTarget';

type Calls = Parameters<typeof readGestures>[0];
type SendGesture = (gesture: Gesture, event: 'StateChange' | 'Event', payload: object) => void;

/** The phone takes the speed of a stroke from its last movements. */
const SPEED_OVER_MS = 100;

/**
 * One finger on the screen, by the rules of Android and of the app's libraries. It touches what lies in front. A
 * movement belongs to one view only: as soon as one takes it, the pressed view hears "touch cancel".
 */
export class Finger {
  #stroke: Stroke | null = null;

  constructor(
    private tree: ViewTree,
    private calls: Calls,
    private sendGesture: SendGesture,
  ) {
    tree.onGestureState = (handlerTag, state) => this.#stroke?.setGestureState(handlerTag, state);
  }

  /** What a finger would touch there, from the inside out. Nothing while a sheet opens. */
  touchedAt(point: Point): NativeView[] {
    if (point.y >= this.tree.keyboard.top && this.tree.keyboard.height) return [];
    return this.#search(point)?.hits.map(({ view }) => view) ?? [];
  }

  #search(point: Point): { window: NativeView; hits: Hit[] } | null {
    for (const window of readWindows(this.tree).reverse()) {
      const liesOverSheets = /^(TrueSheetOverlayView|RCTModalHostView)$/.test(window.node.name);
      if (!liesOverSheets && this.tree.sheets.blocksTouches) return null;
      const hits = findTouched(this.tree, window, point);
      // The shade around a sheet, and the window of a dialog, let nothing through.
      if (hits.length || /^(TrueSheetView|RCTModalHostView)$/.test(window.node.name)) return { window, hits };
    }
    return null;
  }

  down(point: Point): void {
    const found = this.#search(point);
    this.#stroke = found && new Stroke(this.tree, found.window, found.hits, point);
    this.#stroke?.begin(readGestures(this.calls), this.sendGesture);
  }
  move = (point: Point): void => this.#stroke?.move(point);
  up(): void {
    this.#stroke?.end();
    this.#stroke = null;
  }
  /** The views that follow the finger: those of gestures, and the one that scrolls. */
  get followers(): ViewNode[] {
    return this.#stroke?.followers ?? [];
  }
}

/** From the moment when a finger comes down until it leaves. */
class Stroke {
  #gestures: Gestures | null = null;
  #pull: SheetPull | null = null;
  /** What follows the finger by itself: a scroll view, a pager or the sheet. */
  #follower: ViewNode | null = null;
  #isCancelled = false;
  #target?: ViewNode;
  #trail: (Point & { time: number })[];
  /** The views that scroll by themselves, from the inside out. */
  #scrollers: NativeView[];

  constructor(
    private tree: ViewTree,
    private window: NativeView,
    private hits: Hit[],
    start: Point,
  ) {
    const [hit] = hits;
    this.#target = hit?.view.node;
    // A text knows which of the texts within it is touched.
    if (hit?.view.node.name === 'RCTText') this.#target = tree.texts.innerAt(hit.view.node, hit.point, hit.view.width);
    this.#trail = [{ ...start, time: Date.now() }];
    this.#scrollers = hits.length ? pathOf(hits[0]!.view).filter(({ node }) => tree.moverOf(node)) : [];
  }

  setGestureState = (handlerTag: number, state: number) => this.#gestures?.setState(handlerTag, state);

  get followers(): ViewNode[] {
    const views = this.#gestures?.followers.map(({ node }) => node) ?? [];
    return this.#follower ? [...views, this.#follower] : views;
  }

  begin(all: Gesture[], send: SendGesture): void {
    for (const { node } of this.#scrollers) this.tree.scrollers.stop(node);
    if (this.window.node.name === 'TrueSheetView' && this.hits.length)
      this.#pull = new SheetPull(this.tree, this.window.node, this.#scrollers);
    this.#touch('topTouchStart');
    this.#startGestures(all, send);
  }

  move(point: Point): void {
    const last = this.#trail.at(-1)!;
    const step = { x: point.x - last.x, y: point.y - last.y };
    const pulled = this.tree.sheets.pulledOf(this.window.node);
    this.#trail.push({ ...point, time: Date.now() });
    this.#gestures?.move(point, this.#speed);
    if (this.#follower) this.#follow(this.#follower, step);
    else if (!this.#gestures?.hasFinger) this.#offerMovement();
    this.#pull?.watch(step.y, pulled !== this.tree.sheets.pulledOf(this.window.node));
    if (!this.#isCancelled) this.#touch('topTouchMove');
  }

  end(): void {
    if (!this.#isCancelled) {
      this.#touch('topTouchEnd');
      if (this.#target?.name === 'AndroidTextInput') this.tree.keyboard.focus(this.#target);
    }
    this.#gestures?.up();
    const way = this.#way;
    if (!this.hits.length && Math.hypot(way.x, way.y) < TOUCH_SLOP) this.tree.sheets.tapShade(this.window.node);
    if (this.#follower) this.tree.moverOf(this.#follower)?.release(this.#follower, this.#speed);
    if (!this.#pull) return;
    this.tree.sheets.release(this.window.node, this.#speed.y);
    this.#pull.end(way);
  }

  get #way(): Point {
    const [start, end] = [this.#trail[0]!, this.#trail.at(-1)!];
    return { x: end.x - start.x, y: end.y - start.y };
  }
  get #speed(): Point {
    const end = this.#trail.at(-1)!;
    const from = this.#trail.find(({ time }) => end.time - time <= SPEED_OVER_MS)!;
    const seconds = Math.max(1, end.time - from.time) / 1000;
    return { x: (end.x - from.x) / seconds, y: (end.y - from.y) / seconds };
  }

  #touch(type: string): void {
    const [hit] = this.hits;
    if (!hit || !this.#target) return;
    const { x, y, time } = this.#trail.at(-1)!;
    const inside = toLocal(hit.view, { x, y }) ?? hit.point;
    const touch = {
      ...{ identifier: 0, target: this.#target.tag, timestamp: time, force: 1 },
      ...{ pageX: x - this.window.x, pageY: y - this.window.y, locationX: inside.x, locationY: inside.y },
    };
    const down = type === 'topTouchEnd' || type === 'topTouchCancel' ? [] : [touch];
    this.tree.emit(this.#target, type, { ...touch, touches: down, changedTouches: [touch], targetTouches: down });
  }
  #cancelTouch(): void {
    if (this.#isCancelled) return;
    this.#isCancelled = true;
    this.#touch('topTouchCancel');
  }

  #startGestures(all: Gesture[], send: SendGesture): void {
    const start = this.#trail[0]!;
    const root = this.hits
      .map(({ view }) => view)
      .filter(({ node }) => node.name === 'RNGestureHandlerRootView')
      .at(-1);
    const inRoot = root && toLocal(root, start);
    if (!inRoot) return;
    const gesturesOf = (view: NativeView, point: Point) => {
      const { tag } = view.node;
      const own = all.filter(({ viewTag, config }) => viewTag === tag && config.enabled !== false);
      const rootGesture: Gesture = { tag: -tag, kind: 'Root', config: {}, viewTag: tag, actionType: 0 };
      return [...own.filter(({ config }) => isWithin(view, config, point)), ...(view === root ? [rootGesture] : [])];
    };
    const found = findGestureViews(this.tree, root, inRoot, (view, point) => gesturesOf(view, point).length > 0);
    const hits = found.flatMap((hit) => gesturesOf(hit.view, hit.point).map((gesture) => ({ gesture, hit })));
    this.#gestures = new Gestures(hits, start, {
      send,
      takeOver: () => this.#cancelTouch(),
      scrolls: ({ node }, way) => this.tree.scrollers.takes(node, way),
      startScrolling: ({ node }) => this.#start(node),
      toView: (view, point) => toLocal(view, point) ?? { x: NaN, y: NaN },
    });
    this.#gestures.tellTouch();
  }

  /** Android asks the views around the touched one, from the outside in, whether the movement is theirs. */
  #offerMovement(): void {
    const way = this.#way;
    if (this.#pull?.takes(way)) return this.#claim(this.window.node);
    // A scroll view inside that shares its movements goes before those around it.
    const shares = this.#scrollers.findIndex(({ node }) => node.props.nestedScrollEnabled);
    const asked = shares < 0 ? this.#scrollers : this.#scrollers.slice(0, shares + 1);
    const taker = [...asked].reverse().find(({ node }) => this.tree.moverOf(node)!.takes(node, way));
    if (taker) this.#claim(taker.node);
  }
  #claim(node: ViewNode): void {
    this.#cancelTouch();
    this.#gestures?.cancel();
    this.#start(node);
  }
  #start(node: ViewNode): void {
    this.#follower = node;
    this.tree.moverOf(node)?.begin(node);
  }

  #follow(node: ViewNode, step: Point): void {
    if (node === this.window.node) return this.tree.sheets.drag(node, step.y);
    const y = this.#pull ? this.#pull.takeFrom(node, step.y) : step.y;
    this.tree.moverOf(node)!.drag(node, { x: step.x, y });
  }
}
