import { TOUCH_SLOP } from '../finger/gestures';
import type { Point } from './matrix';
import type { ViewNode, ViewTree } from './viewTree';

type Axis = 'x' | 'y';
type Command = { view: ViewNode; name: string; args: any[]; isSecondTry?: boolean };
/** What stands on the screen. It follows a commit in the next frame. */
type Mounted = { content: number; window: number; rows: Map<number, { start: number; end: number }> };
type Glide = { from: number; to: number; startedAt: number; duration: number; isFling: boolean };

const GLIDE_MS = 250;

/**
 * Scroll views by Android's rules. In each frame it runs, in this order (React Native's `MountItemDispatcher`):
 *
 * 1. the commands, such as `scrollTo`,
 * 2. the changes of the views,
 * 3. `maintainVisibleContentPosition`, which moves the list by as much as its first visible child has moved.
 *
 * So a command meets the content as it was before the commit that came with it, and is limited to that content's end.
 */
export class Scrollers {
  /** Why lists have moved, for a test that asks. */
  readonly log: string[] = [];
  #mounted = new Map<number, Mounted>();
  #pending = new Map<number, number>();
  #glides = new Map<number, Glide>();
  #commands: Command[] = [];
  #hasCommit = false;
  #told = new Map<number, number>();

  constructor(private tree: ViewTree) {}

  commit(): void {
    this.#hasCommit = true;
    this.tree.needFrame();
  }
  command(view: ViewNode, name: string, args: any[]): void {
    this.#commands.push({ view, name, args });
    this.tree.needFrame();
  }

  offsetOf = (view: ViewNode) => this.tree.boxOf(view).scroll[axisOf(view)];
  /** The largest offset. 0 means that everything fits. */
  endOf(view: ViewNode): number {
    const place = this.#mounted.get(view.tag);
    return place ? Math.max(0, place.content - place.window) : 0;
  }

  /** Whether Android gives this movement of a finger to the scroll view. */
  takes(view: ViewNode, way: Point): boolean {
    if (view.props.scrollEnabled === false) return false;
    const axis = axisOf(view);
    return Math.abs(way[axis]) > TOUCH_SLOP && (axis === 'x' || this.endOf(view) > 0);
  }
  begin(view: ViewNode): void {
    this.#glides.delete(view.tag);
    this.#emit(view, 'topScrollBeginDrag');
  }
  drag(view: ViewNode, step: Point): void {
    this.moveTo(view, this.offsetOf(view) - step[axisOf(view)]);
  }
  moveTo(view: ViewNode, offset: number): void {
    this.#glides.delete(view.tag);
    this.#scrollTo(view, offset);
    this.#tell(view);
  }
  release(view: ViewNode, speed: Point): void {
    const axis = axisOf(view);
    this.#emit(view, 'topScrollEndDrag', { [axis]: -speed[axis] });
    const from = this.offsetOf(view);
    const fling = flingOf(-speed[axis], this.tree.screen.scale);
    const to = this.#limit(view, this.#snap(view, this.#limit(view, from + fling.distance)));
    if (view.props.sendMomentumEvents) this.#emit(view, 'topMomentumScrollBegin');
    const duration = to === from ? 0 : fling.duration || GLIDE_MS;
    this.#glides.set(view.tag, { from, to, startedAt: Date.now(), duration, isFling: true });
    this.tree.needFrame();
  }
  /** A finger on a moving list stops it. Android then never tells that the movement has ended. */
  stop = (view: ViewNode) => void this.#glides.delete(view.tag);

  /**
   * Where a list that would run to `target` comes to rest (`ReactScrollView.flingAndSnap`). If it has places to stop at,
   * React Native's script also sets `pagingEnabled`.
   */
  #snap(view: ViewNode, target: number): number {
    const { pagingEnabled, snapToInterval, snapToOffsets, snapToEnd = true, snapToStart = true } = view.props;
    if (!pagingEnabled) return target;
    const [now, end] = [this.offsetOf(view), this.endOf(view)];
    const step = snapToInterval || this.#mounted.get(view.tag)!.window;
    const page = Math.floor(target / step) * step;
    const stops: number[] = snapToOffsets?.length ? snapToOffsets : [page, page + step];
    const [first, last] = [Math.min(...stops), Math.max(...stops)];
    // Beyond the last stop, such a list scrolls freely.
    if (!snapToEnd && target >= last) return now >= last ? target : last;
    if (!snapToStart && target <= first) return now <= first ? target : first;
    const before = Math.max(0, ...stops.filter((stop) => stop <= target));
    const after = Math.min(end, ...stops.filter((stop) => stop >= target));
    if (target !== now) return target > now ? after : before;
    return target - before < after - target ? before : after;
  }
  #limit = (view: ViewNode, offset: number) => Math.max(0, Math.min(offset, this.endOf(view)));

  #scrollTo(view: ViewNode, offset: number): void {
    // A list without content keeps the wish until it has some.
    if (!this.#mounted.get(view.tag)?.content) return void this.#pending.set(view.tag, offset);
    this.#pending.delete(view.tag);
    this.tree.boxOf(view).scroll[axisOf(view)] = this.#limit(view, offset);
  }

  frame(): void {
    const hasWork = this.#hasCommit || this.#commands.length || this.#glides.size;
    if (!hasWork) return;
    const scrollers = this.tree.all().filter(isScrollView);
    const anchors = new Map(scrollers.map((view) => [view.tag, this.#findAnchor(view)]));
    for (const command of this.#commands.splice(0)) this.#run(command);
    if (this.#hasCommit) {
      this.#hasCommit = false;
      for (const view of scrollers) this.#mount(view, anchors.get(view.tag));
    }
    for (const view of scrollers) {
      this.#glide(view);
      this.#tell(view);
    }
    if (this.#glides.size || this.#commands.length) this.tree.needFrame();
  }

  /** The first visible child, from `minIndexForVisible` on. */
  #findAnchor(view: ViewNode): { tag: number; start: number } | undefined {
    const rule = view.props.maintainVisibleContentPosition;
    const rows = [...(this.#mounted.get(view.tag)?.rows ?? [])].slice(rule?.minIndexForVisible ?? 0);
    if (!rule || !rows.length) return;
    const [tag, { start }] = rows.find(([, { end }]) => end > this.offsetOf(view)) ?? rows.at(-1)!;
    return { tag, start };
  }

  #run({ view, name, args, isSecondTry }: Command): void {
    if (!name.startsWith('scrollTo')) return;
    const place = this.#mounted.get(view.tag);
    if (!place) {
      if (!isSecondTry) this.#commands.push({ view, name, args, isSecondTry: true });
      return;
    }
    const [offset, isAnimated] =
      name === 'scrollToEnd' ? [place.content, args[0]] : [args[axisOf(view) === 'x' ? 0 : 1], args[2]];
    this.log.push(
      `${view.props.testID} ${name} ${Math.round(offset)}${isAnimated ? ' animated' : ''} within ${Math.round(this.endOf(view))}`,
    );
    this.#glides.delete(view.tag);
    if (!isAnimated) return this.#scrollTo(view, offset);
    const glide = { from: this.offsetOf(view), to: this.#limit(view, offset), duration: GLIDE_MS };
    this.#glides.set(view.tag, { ...glide, startedAt: Date.now(), isFling: false });
  }

  #mount(view: ViewNode, anchor?: { tag: number; start: number }): void {
    const [content] = view.children;
    if (!content) return;
    const axis = axisOf(view);
    const length = axis === 'x' ? 'width' : 'height';
    const isNew = !this.#mounted.has(view.tag);
    const rows = content.children.map((child) => {
      const { [axis]: start, [length]: size } = this.tree.boxOf(child);
      return [child.tag, { start, end: start + size }] as const;
    });
    const inset = axis === 'y' ? this.tree.sheets.scrollInsetOf(view) : 0;
    this.#mounted.set(view.tag, {
      content: this.tree.boxOf(content)[length] + inset,
      window: this.tree.boxOf(view)[length],
      rows: new Map(rows),
    });
    if (isNew && view.props.contentOffset) this.#pending.set(view.tag, view.props.contentOffset[axis]);
    this.#scrollTo(view, this.#pending.get(view.tag) ?? this.offsetOf(view));
    const moved = anchor
      ? (this.#mounted.get(view.tag)!.rows.get(anchor.tag)?.start ?? anchor.start) - anchor.start
      : 0;
    if (!moved) return;
    this.log.push(`${view.props.testID} kept in place: moved by ${Math.round(moved)}`);
    this.#glides.delete(view.tag);
    this.#scrollTo(view, this.offsetOf(view) + moved);
  }

  #glide(view: ViewNode): void {
    const glide = this.#glides.get(view.tag);
    if (!glide) return;
    const { from, to, startedAt, duration, isFling } = glide;
    const way = duration ? Math.min(1, (Date.now() - startedAt) / duration) : 1;
    const eased = isFling ? 1 - (1 - way) ** 3 : Math.cos((way + 1) * Math.PI) / 2 + 0.5;
    this.#scrollTo(view, from + (to - from) * eased);
    if (way < 1) return;
    this.#glides.delete(view.tag);
    this.#tell(view);
    if (isFling && view.props.sendMomentumEvents) this.#emit(view, 'topMomentumScrollEnd');
  }

  #tell(view: ViewNode): void {
    const offset = this.offsetOf(view);
    if ((this.#told.get(view.tag) ?? 0) === offset) return;
    this.#told.set(view.tag, offset);
    this.#emit(view, 'topScroll');
  }

  #emit(view: ViewNode, type: string, velocity: Partial<Point> = {}): void {
    const { scroll, width, height } = this.tree.boxOf(view);
    const content = view.children[0] ? this.tree.boxOf(view.children[0]) : { width, height };
    const payload = {
      contentOffset: { ...scroll },
      contentSize: { width: content.width, height: content.height + this.tree.sheets.scrollInsetOf(view) },
      layoutMeasurement: { width, height },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      zoomScale: 1,
      velocity: { x: 0, y: 0, ...velocity },
      responderIgnoreScroll: true,
    };
    this.tree.emit(view, type, payload, 'continuous');
  }
}

export const isScrollView = ({ name }: ViewNode) => name === 'RCTScrollView' || name === 'AndroidHorizontalScrollView';
const axisOf = ({ name }: ViewNode): Axis => (name === 'AndroidHorizontalScrollView' ? 'x' : 'y');

/** How far and how long a list runs on after a finger has left it with this speed (Android's `OverScroller`). */
function flingOf(speed: number, scale: number): { distance: number; duration: number } {
  if (Math.abs(speed) < 50) return { distance: 0, duration: 0 };
  const friction = 0.015 * 9.80665 * 39.37 * 160 * scale * 0.84;
  const rate = Math.log(0.78) / Math.log(0.9);
  const slowing = Math.log((0.35 * Math.abs(speed) * scale) / friction);
  const distance = (friction * Math.exp((rate / (rate - 1)) * slowing)) / scale;
  return { distance: Math.sign(speed) * distance, duration: 1000 * Math.exp(slowing / (rate - 1)) };
}
