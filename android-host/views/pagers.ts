import { TOUCH_SLOP } from '../finger/gestures';
import type { Point } from './matrix';
import type { ViewNode, ViewTree } from './viewTree';

const SETTLE_MS = 200;

/**
 * Pagers by the rules of Android's `ViewPager2` and react-native-pager-view. A new page is told as soon as the pager
 * begins to settle on it, also if the script has asked for it, and before the first movement.
 */
export class Pagers {
  #pages = new Map<number, number>();
  #ways = new Map<number, number>();

  constructor(private tree: ViewTree) {}

  pageOf = ({ tag, props }: ViewNode): number => this.#pages.get(tag) ?? props.initialPage ?? 0;

  takes = (view: ViewNode, { x }: Point) => view.props.scrollEnabled !== false && Math.abs(x) > 2 * TOUCH_SLOP;

  begin(view: ViewNode): void {
    this.#ways.set(view.tag, 0);
    this.#tellState(view, 'dragging');
  }
  drag(view: ViewNode, { x }: Point): void {
    const way = (this.#ways.get(view.tag) ?? 0) - x;
    this.#ways.set(view.tag, way);
    this.#tellPosition(view, this.#limit(view, this.pageOf(view) + way / this.tree.boxOf(view).width));
  }
  release(view: ViewNode, { x }: Point): void {
    const way = (this.#ways.get(view.tag) ?? 0) / this.tree.boxOf(view).width;
    const step = Math.abs(x) > 400 ? -Math.sign(x) : Math.round(way);
    this.#settle(view, this.#limit(view, this.pageOf(view) + step), true);
  }

  command(view: ViewNode, name: string, [page]: any[]): void {
    if (!name.startsWith('setPage') || page === this.pageOf(view) || !view.children[page]) return;
    this.#settle(view, page, name === 'setPage');
  }

  #settle(view: ViewNode, page: number, isAnimated: boolean): void {
    const isNew = page !== this.pageOf(view);
    this.#pages.set(view.tag, page);
    this.#tellState(view, 'settling');
    if (isNew) this.tree.emit(view, 'topPageSelected', { position: page }, 'default');
    const end = () => {
      this.#tellPosition(view, page);
      this.#tellState(view, 'idle');
    };
    this.tree.after(isAnimated ? SETTLE_MS : 0, end);
  }
  #limit = (view: ViewNode, position: number) => Math.max(0, Math.min(position, view.children.length - 1));
  #tellState = (view: ViewNode, pageScrollState: string) =>
    this.tree.emit(view, 'topPageScrollStateChanged', { pageScrollState }, 'default');
  #tellPosition(view: ViewNode, at: number): void {
    const position = Math.floor(at);
    this.tree.emit(view, 'topPageScroll', { position, offset: at - position }, 'continuous');
  }
}
