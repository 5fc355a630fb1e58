import { insets } from '../phone/screen';
import type { ViewNode, ViewTree } from './viewTree';

type Sheet = {
  tag: number;
  phase: 'opening' | 'open' | 'closing';
  detent: number;
  /** How far a finger has pulled it below its place. */
  pulled: number;
  presented: () => void;
  dismissed: (() => void)[];
};

const OPEN_MS = 250;
const CLOSE_MS = 200;
/** A quick stroke down closes a sheet, and so does a slow one over this distance. */
const FLING_SPEED = 125;
const DISMISS_DISTANCE = 56;

/**
 * The native half of react-native-true-sheet, on Android (`TrueSheetView`, `TrueSheetViewController`). A sheet takes no
 * touches and no back key until it stands, and tells each step of its life.
 */
export class Sheets {
  /** The lowest first. */
  #shown: Sheet[] = [];
  #known = new Set<number>();
  #mounted = new Set<number>();

  constructor(private tree: ViewTree) {}

  /** The library's native module. */
  readonly module = {
    presentByRef: (tag: number, detent: number) => this.present(tag, detent),
    dismissByRef: (tag: number) => this.dismiss(tag),
    dismissStackByRef: (tag: number) => Promise.all(this.#above(tag).map((sheet) => this.dismiss(sheet.tag))),
    dismissAll: () => Promise.all(this.#shown.map(({ tag }) => this.dismiss(tag))),
    resizeByRef: async (tag: number, detent: number) => void Object.assign(this.#find(tag) ?? {}, { detent }),
    handleBackPress: async (tag: number) => {
      if (this.tree.get(tag)?.props.dismissible !== false) await this.dismiss(tag);
    },
  };

  #find = (tag: number) => this.#shown.find((sheet) => sheet.tag === tag);
  #above = (tag: number) => this.#shown.slice(this.#shown.findIndex((sheet) => sheet.tag === tag) + 1).reverse();

  has = ({ tag }: ViewNode) => this.#find(tag) !== undefined;
  isMoving = ({ tag }: ViewNode) => ['opening', 'closing'].includes(this.#find(tag)?.phase ?? '');
  rankOf = ({ tag }: ViewNode) => this.#shown.findIndex((sheet) => sheet.tag === tag);
  topOf(view: ViewNode): number {
    const top = this.tree.screen.height - this.tree.boxOf(view).height;
    // The keyboard lifts the sheet, as far as there is room.
    return Math.max(Math.min(top, insets.top), top - this.tree.keyboard.height) + this.pulledOf(view);
  }

  /** The height that the sheet gives its content. `natural` is the height of the content without a limit. */
  heightOf({ tag, props }: ViewNode, natural: number): number {
    const detent = props.detents?.[this.#find(tag)?.detent ?? 0] ?? 1;
    const { height } = this.tree.screen;
    const wanted = detent === -1 ? natural : detent * height;
    return Math.min(wanted, props.maxContentHeight || Infinity, height - insets.top);
  }

  /** What lies over the end of a sheet's scroll view extends it: a footer that floats, and the keyboard. */
  scrollInsetOf(scroller: ViewNode): number {
    return Math.max(this.#footerOver(scroller), this.#keyboardOver(scroller));
  }
  #keyboardOver(scroller: ViewNode): number {
    const sheet = this.#shown
      .map(({ tag }) => this.tree.get(tag))
      .find((view) => view?.props.scrollableHandle === scroller.tag);
    if (!sheet || !this.tree.keyboard.height) return 0;
    const end = this.topOf(sheet) + this.tree.boxOf(sheet).height - this.#gapBelow(scroller, sheet);
    return Math.max(0, end - this.tree.keyboard.top);
  }
  #footerOver(scroller: ViewNode): number {
    for (const { tag } of this.#shown) {
      const sheet = this.tree.get(tag);
      if (sheet?.props.scrollableHandle !== scroller.tag) continue;
      const footer = footerOf(sheet);
      if (!footer || sheet.props.scrollableOptions?.contentInsetAdjustment === 'never') return 0;
      return Math.max(0, this.tree.boxOf(footer).height - this.#gapBelow(scroller, sheet));
    }
    return 0;
  }
  #gapBelow(scroller: ViewNode, sheet: ViewNode): number {
    let bottom = this.tree.boxOf(scroller).height;
    for (let view = scroller; view.tag !== sheet.tag; view = this.tree.parentOf(view)!)
      bottom += this.tree.boxOf(view).y;
    return this.tree.boxOf(sheet).height - bottom;
  }

  commit(views: ViewNode[]): void {
    const present = views.filter(({ name }) => name === 'TrueSheetView');
    for (const { tag } of [...this.#shown]) {
      const view = present.find((sheet) => sheet.tag === tag);
      if (!view) this.#forget(tag);
      else if (!view.children.length) void this.dismiss(tag);
    }
    for (const view of present) {
      if (!view.children.length) this.#mounted.delete(view.tag);
      else if (!this.#mounted.has(view.tag)) {
        this.#mounted.add(view.tag);
        this.#emit(view.tag, 'topMount');
      }
      if ((view.props.initialDetentIndex ?? -1) < 0 || this.#known.has(view.tag)) continue;
      this.#known.add(view.tag);
      this.tree.after(0, () => void this.present(view.tag, view.props.initialDetentIndex));
    }
  }

  #forget(tag: number): void {
    const sheet = this.#find(tag);
    this.#shown = this.#shown.filter((other) => other !== sheet);
    this.#known.delete(tag);
    this.#mounted.delete(tag);
    sheet?.dismissed.forEach((done) => done());
  }

  present(tag: number, detent: number): Promise<void> {
    if (this.#find(tag) || !this.tree.get(tag)) return Promise.resolve();
    const below = this.#shown.at(-1);
    return new Promise((presented) => {
      const sheet: Sheet = { tag, phase: 'opening', detent, pulled: 0, presented, dismissed: [] };
      this.#shown.push(sheet);
      this.tree.relayout(tag);
      if (below) this.#emit(below.tag, 'topWillBlur');
      this.#emit(tag, 'topWillPresent', this.#place(tag, detent));
      this.#emit(tag, 'topWillFocus');
      this.tree.after(OPEN_MS, () => {
        if (sheet.phase !== 'opening' || !this.#find(tag)) return;
        sheet.phase = 'open';
        if (below) this.#emit(below.tag, 'topDidBlur');
        this.#emit(tag, 'topDidPresent', this.#place(tag, detent));
        this.#emit(tag, 'topDidFocus');
        presented();
      });
    });
  }

  dismiss(tag: number): Promise<void> {
    const sheet = this.#find(tag);
    if (!sheet || sheet.phase === 'closing') return Promise.resolve();
    for (const above of this.#above(tag)) void this.dismiss(above.tag);
    return new Promise((done) => {
      sheet.dismissed.push(done);
      sheet.phase = 'closing';
      this.#emit(tag, 'topWillBlur');
      this.#emit(tag, 'topWillDismiss');
      sheet.presented();
      this.tree.after(CLOSE_MS, () => this.#gone(sheet));
    });
  }
  #gone(sheet: Sheet): void {
    if (!this.#shown.includes(sheet)) return;
    this.#shown = this.#shown.filter((other) => other !== sheet);
    this.#emit(sheet.tag, 'topDidBlur');
    this.#emit(sheet.tag, 'topDidDismiss');
    const below = this.#shown.at(-1);
    if (below) this.#emit(below.tag, 'topDidFocus');
    sheet.dismissed.forEach((done) => done());
  }

  /** A tap beside the sheet closes it. One that may not be dismissed isn't even asked. */
  tapShade({ tag, props }: ViewNode): void {
    if (this.#find(tag) && props.dismissible !== false) void this.dismiss(tag);
  }

  drag({ tag, props }: ViewNode, way: number): void {
    const sheet = this.#find(tag);
    if (sheet && props.dismissible !== false) sheet.pulled = Math.max(0, sheet.pulled + way);
  }
  pulledOf = ({ tag }: ViewNode) => this.#find(tag)?.pulled ?? 0;
  release({ tag }: ViewNode, speed: number): void {
    const sheet = this.#find(tag);
    if (!sheet?.pulled) return;
    const closes = Math.abs(speed) > FLING_SPEED ? speed > 0 : sheet.pulled > DISMISS_DISTANCE;
    if (closes) {
      sheet.phase = 'closing';
      // A sheet that a finger has thrown down tells nothing until it is out of sight.
      this.tree.after(CLOSE_MS, () => {
        this.#emit(tag, 'topWillBlur');
        this.#emit(tag, 'topWillDismiss');
        this.#gone(sheet);
      });
    } else sheet.pulled = 0;
  }

  #place = (tag: number, index: number) => ({ index, position: this.topOf(this.tree.get(tag)!), detent: 1 });
  #emit(tag: number, type: string, payload: object = {}): void {
    this.tree.after(0, () => {
      const view = this.tree.get(tag);
      if (view) this.tree.emit(view, type, payload, 'default');
    });
  }
}

const partOf = (name: string) => (sheet: ViewNode) => sheet.children[0]?.children.find((part) => part.name === name);
export const footerOf = partOf('TrueSheetFooterView');
export const contentOf = partOf('TrueSheetContentView');
