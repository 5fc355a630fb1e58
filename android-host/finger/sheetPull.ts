import type { Point } from '../views/matrix';
import type { NativeView } from '../views/nativeViews';
import { isScrollView } from '../views/scrollers';
import type { ViewNode, ViewTree } from '../views/viewTree';
import { TOUCH_SLOP } from './gestures';

/** A sheet waits this long for a gesture inside it, which may begin later than the sheet would. */
const GRACE = 3 * TOUCH_SLOP;
const REFUSED_PULL = 24;

/**
 * One stroke of a finger within a sheet: who of the sheet and its scroll views follows it. These are the rules of
 * react-native-true-sheet on Android (`TrueSheetCoordinatorLayout`) and of Material's `BottomSheetBehavior`.
 */
export class SheetPull {
  #isSideways: boolean | null = null;
  #refused = 0;
  #scrollers: ViewNode[];
  #beganScrolled: boolean;

  constructor(
    private tree: ViewTree,
    readonly sheet: ViewNode,
    path: NativeView[],
  ) {
    this.#scrollers = path.map(({ node }) => node).filter(({ name }) => name === 'RCTScrollView');
    this.#beganScrolled = this.#canScrollUp();
  }

  #canScrollUp = () => this.#scrollers.some((view) => this.tree.scrollers.offsetOf(view) > 0);
  get #isDraggable() {
    return this.tree.get(this.sheet.tag)?.props.draggable !== false;
  }
  /** With `nestedScrollEnabled`, a scroll view offers its movements to what lies around it. The sheet's own always does. */
  #shares = (view: ViewNode) =>
    Boolean(view.props.nestedScrollEnabled) || this.tree.get(this.sheet.tag)?.props.scrollableHandle === view.tag;

  /** Whether the sheet itself begins to follow the finger. */
  takes(way: Point): boolean {
    const { x, y } = { x: Math.abs(way.x), y: Math.abs(way.y) };
    if (this.#isSideways === null && Math.max(x, y) > TOUCH_SLOP) this.#isSideways = x > y;
    if (this.#isSideways || !this.#isDraggable || y < GRACE) return false;
    // What scrolls keeps the finger. It gives the sheet its share in `takeFrom`.
    return !this.#scrollers.some((view) => this.tree.scrollers.endOf(view) > 0);
  }

  /** How much of a scroll view's step is left for it. At the top of the content, the sheet follows the finger. */
  takeFrom(scroller: ViewNode, step: number): number {
    if (!this.#isDraggable || !isScrollView(scroller) || !this.#shares(scroller)) return step;
    // Our patch: a stroke that began in scrolled content ends at its top.
    if (this.#beganScrolled && step > 0) return step;
    const outer = this.#scrollers.at(-1) ?? scroller;
    const isAtTop = this.#shares(outer) && this.tree.scrollers.offsetOf(outer) <= 0;
    const pulled = this.tree.sheets.pulledOf(this.sheet);
    if (step > 0 ? !isAtTop : pulled <= 0) return step;
    this.tree.sheets.drag(this.sheet, step);
    return step > 0 ? 0 : Math.min(0, step + pulled);
  }

  /** Counts how far a finger goes down while neither the sheet nor anything under the finger moves. */
  watch(step: number, hasMoved: boolean): void {
    if (!this.#beganScrolled && step > 0 && !hasMoved && !this.#canScrollUp()) this.#refused += step;
  }

  /** A sheet that may not be dismissed hears of the attempt. */
  end(way: Point): void {
    const sheet = this.tree.get(this.sheet.tag);
    const isAttempt = way.y > Math.abs(way.x) && this.#refused > REFUSED_PULL;
    if (isAttempt && this.#isDraggable && sheet?.props.dismissible === false)
      this.tree.emit(sheet, 'topDismissAttempt', {}, 'default');
  }
}
