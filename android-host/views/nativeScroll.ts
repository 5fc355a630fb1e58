import { setTimeout } from 'node:timers';
import type { ViewNode, ViewTree } from './viewTree';

type Command = { view: ViewNode; name: string; args: any[]; retries: number };
type Mounted = { content: number; window: number; tops: Map<number, { top: number; height: number }> };
type Glide = { from: number; to: number; start: number };

const FRAME = 16;
const GLIDE_MS = 250;

/**
 * Android's rule for scroll views. In each frame it runs, in this order (React Native's MountItemDispatcher):
 * 1. `willMountItems`, 2. the commands, such as `scrollTo`, 3. the changes of the views, 4. `didMountItems`, where
 * `maintainVisibleContentPosition` moves the list by as much as its first visible child has moved.
 * So a command meets the content as it was before the commit that came with it, and is limited to that content's end.
 */
export class NativeScroll {
  readonly offsets = new Map<number, number>();
  readonly log: string[] = [];
  #mounted = new Map<number, Mounted>();
  #pending = new Map<number, number>();
  #glides = new Map<number, Glide>();
  #commands: Command[] = [];
  #isDirty = false;
  #lastSent = new Map<number, number>();

  /**
   * A sheet with a footer extends the content's lower edge by what the footer covers (TrueSheetContentView,
   * `setScrollContentInset`). The scroll events of Android tell this larger height.
   */
  insetOf: (view: ViewNode) => number = () => 0;
  /** False shows how the app behaves where events leave the covered part out. */
  tellsInset = true;

  constructor(private tree: ViewTree) {
    setTimeout(() => this.#frame(), FRAME).unref();
  }

  commit = () => void (this.#isDirty = true);
  command = (view: ViewNode, name: string, args: any[]) => void this.#commands.push({ view, name, args, retries: 0 });
  offsetOf = (view: ViewNode) => this.offsets.get(view.tag) ?? 0;

  /** The payload of the events that begin and end a drag. */
  eventOf = (view: ViewNode) => this.tree.scrollEvent(view, this.offsetOf(view));

  /** A finger or its fling has moved the list. */
  drag(view: ViewNode, y: number) {
    this.#glides.delete(view.tag);
    this.#scrollTo(view.tag, y);
  }

  #scrollTo(tag: number, y: number) {
    const place = this.#mounted.get(tag);
    if (!place || place.content === 0) return void this.#pending.set(tag, y);
    this.#pending.delete(tag);
    this.offsets.set(tag, Math.max(0, Math.min(y, place.content - place.window)));
  }

  #frame() {
    setTimeout(() => this.#frame(), FRAME).unref();
    const scrollers = this.tree.all().filter(({ name }) => name === 'RCTScrollView');
    const byTag = new Map(scrollers.map((view) => [view.tag, view]));

    const anchors = new Map<number, { tag: number; top: number }>();
    if (this.#isDirty)
      for (const view of scrollers) {
        const place = this.#mounted.get(view.tag);
        if (!view.props.maintainVisibleContentPosition || !place) continue;
        const offset = this.offsetOf(view);
        const seen = [...place.tops].find(([, { top, height }]) => top + height > offset) ?? [...place.tops].at(-1);
        if (seen) anchors.set(view.tag, { tag: seen[0], top: seen[1].top });
      }

    for (const { view, name, args, retries } of this.#commands.splice(0)) {
      if (!name.startsWith('scrollTo')) continue;
      const place = this.#mounted.get(view.tag);
      if (!place) {
        if (retries === 0) this.#commands.push({ view, name, args, retries: 1 });
        continue;
      }
      const [y, isAnimated] = name === 'scrollToEnd' ? [place.content, args[0]] : [args[1], args[2]];
      this.log.push(
        `${view.props.testID} ${name} ${Math.round(y)}${isAnimated ? ' animated' : ''} within ${Math.round(place.content - place.window)}`,
      );
      this.#glides.delete(view.tag);
      if (isAnimated)
        this.#glides.set(view.tag, {
          from: this.offsetOf(view),
          to: Math.max(0, Math.min(y, place.content - place.window)),
          start: Date.now(),
        });
      else this.#scrollTo(view.tag, y);
    }

    if (this.#isDirty) {
      this.#isDirty = false;
      for (const view of scrollers) {
        const content = view.children[0];
        if (!content) continue;
        const isNew = !this.#mounted.has(view.tag);
        const { boxOf } = this.tree;
        this.#mounted.set(view.tag, {
          content: boxOf(content).height + this.insetOf(view),
          window: boxOf(view).height,
          tops: new Map(
            content.children.map((child) => [child.tag, { top: boxOf(child).y, height: boxOf(child).height }]),
          ),
        });
        if (isNew && view.props.contentOffset) this.#pending.set(view.tag, view.props.contentOffset.y);
        const pending = this.#pending.get(view.tag);
        if (pending !== undefined) this.#scrollTo(view.tag, pending);
        if (this.offsets.has(view.tag)) this.#scrollTo(view.tag, this.offsetOf(view));
        const anchor = anchors.get(view.tag);
        const top = anchor && this.#mounted.get(view.tag)!.tops.get(anchor.tag)?.top;
        if (top !== undefined && top !== anchor!.top) {
          this.log.push(`${view.props.testID} kept in place: moved by ${Math.round(top - anchor!.top)}`);
          this.#glides.delete(view.tag);
          this.#scrollTo(view.tag, this.offsetOf(view) + top - anchor!.top);
        }
      }
    }

    for (const [tag, { from, to, start }] of this.#glides) {
      const way = Math.min(1, (Date.now() - start) / GLIDE_MS);
      this.offsets.set(tag, from + (to - from) * (Math.cos((way + 1) * Math.PI) / 2 + 0.5));
      if (way === 1) this.#glides.delete(tag);
    }

    for (const [tag, offset] of this.offsets) {
      const view = byTag.get(tag);
      if (!view || (this.#lastSent.get(tag) ?? 0) === offset) continue;
      this.#lastSent.set(tag, offset);
      this.tree.scroll(view, offset);
    }
  }
}
