import { insets } from '../phone/screen';
import { isWithin } from './keyboard';
import type { ViewNode, ViewTree } from './viewTree';

type Sheet = {
  tag: number;
  /** `waiting`: the keyboard of the page has to go first. `thrown`: a finger has thrown it down. */
  phase: 'waiting' | 'opening' | 'open' | 'thrown' | 'closing';
  detent: number;
  /** How far a finger has pulled it below its place. */
  pulled: number;
  /** How far the keyboard has lifted its upper edge. */
  raised: number;
  closingSince: number;
  giveFocusBack: () => void;
  presented: () => void;
  dismissed: (() => void)[];
};

const OPEN_MS = 250;
const KEYBOARD_MS = 250;
const CLOSE_MS = 200;
/** A quick stroke down closes a sheet, or a slow one over this distance (`TrueSheetBottomSheetBehavior`). */
const FLING_SPEED = 125;
const DISMISS_DISTANCE = 56;

/**
 * The native half of react-native-true-sheet, on Android (`TrueSheetView`, `TrueSheetViewController`). A sheet tells each
 * step of its life. Until it stands, it lets touches reach nothing. While it slides out, its buttons still work.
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

  has = ({ tag }: ViewNode) => (this.#find(tag)?.phase ?? 'waiting') !== 'waiting';
  /** A sheet takes all touches of what lies below, and does nothing with them. */
  get blocksTouches(): boolean {
    return this.#shown.some(({ phase }) => ['waiting', 'opening', 'thrown'].includes(phase));
  }
  rankOf = ({ tag }: ViewNode) => this.#shown.findIndex((sheet) => sheet.tag === tag);
  topOf(view: ViewNode): number {
    const { height } = this.tree.boxOf(view);
    const sheet = this.#find(view.tag);
    const gone = sheet?.phase === 'closing' ? Math.min(1, (Date.now() - sheet.closingSince) / CLOSE_MS) ** 2 : 0;
    return this.tree.screen.height - height * (1 - gone) + this.pulledOf(view);
  }

  /** The height that the sheet gives its content. `natural` is the height of the content without a limit. */
  heightOf({ tag, props }: ViewNode, natural: number): number {
    const sheet = this.#find(tag);
    const detent = props.detents?.[sheet?.detent ?? 0] ?? 1;
    const room = this.tree.screen.height - insets.top;
    const wanted = detent === -1 ? natural : detent * this.tree.screen.height;
    const free = Math.min(wanted, props.maxContentHeight || Infinity, room);
    const height = Math.min(free + this.#keyboardIn(tag), room);
    if (sheet) sheet.raised = height - free;
    return height;
  }

  /**
   * The keyboard lies over the end of the sheet that it writes into. That sheet grows by as much, if there is room
   * (`TrueSheetDetentCalculator`).
   */
  #keyboardIn(tag: number): number {
    const { field, height } = this.tree.keyboard;
    const sheet = this.tree.get(tag);
    const isInFront = this.#shown.filter(({ phase }) => phase !== 'closing').at(-1)?.tag === tag;
    return isInFront && sheet && (!field || isWithin(this.tree, field, sheet)) ? height : 0;
  }
  keyboardMoved(): void {
    for (const { tag } of this.#shown) this.tree.relayout(tag);
  }
  /** A footer floats over the sheet's end, and above the keyboard. */
  liftOf = (footer: ViewNode): number => this.#keyboardIn(this.#sheetAround(footer)?.tag ?? -1);
  #sheetAround(view: ViewNode): ViewNode | undefined {
    const around = this.tree.parentOf(view);
    return around?.name === 'TrueSheetView' ? around : around && this.#sheetAround(around);
  }

  /** What lies over the end of a sheet's scroll view extends it: a footer, and the keyboard. */
  scrollInsetOf(scroller: ViewNode): number {
    const sheet = this.#shown
      .map(({ tag }) => this.tree.get(tag))
      .find((view) => view?.props.scrollableHandle === scroller.tag);
    if (!sheet) return 0;
    const footer = footerOf(sheet);
    const covered = this.#keyboardIn(sheet.tag) + (footer ? this.tree.boxOf(footer).height : 0);
    return Math.max(0, covered - this.#gapBelow(scroller, sheet));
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
    sheet?.giveFocusBack();
    sheet?.dismissed.forEach((done) => done());
  }

  present(tag: number, detent: number): Promise<void> {
    if (this.#find(tag) || !this.tree.get(tag)) return Promise.resolve();
    const { keyboard } = this.tree;
    const delay = keyboard.isUp ? KEYBOARD_MS : 0;
    return new Promise((presented) => {
      const giveFocusBack = keyboard.takeFocus();
      const still = { pulled: 0, raised: 0, closingSince: 0 };
      this.#shown.push({ tag, detent, phase: 'waiting', ...still, giveFocusBack, presented, dismissed: [] });
      if (delay) this.tree.after(delay, () => this.#slideIn(tag));
      else this.#slideIn(tag);
    });
  }
  #slideIn(tag: number): void {
    const sheet = this.#find(tag);
    if (sheet?.phase !== 'waiting') return;
    const below = this.#shown[this.#shown.indexOf(sheet) - 1];
    sheet.phase = 'opening';
    this.tree.relayout(tag);
    if (below) this.#emit(below.tag, 'topWillBlur');
    this.#emit(tag, 'topWillPresent', this.#place(tag, sheet.detent));
    this.#emit(tag, 'topWillFocus');
    this.tree.after(OPEN_MS, () => {
      if (sheet.phase !== 'opening' || !this.#find(tag)) return;
      sheet.phase = 'open';
      if (below) this.#emit(below.tag, 'topDidBlur');
      this.#emit(tag, 'topDidPresent', this.#place(tag, sheet.detent));
      this.#emit(tag, 'topDidFocus');
      sheet.presented();
    });
  }

  dismiss(tag: number): Promise<void> {
    const sheet = this.#find(tag);
    if (!sheet || sheet.phase === 'closing') return Promise.resolve();
    if (sheet.phase === 'waiting') {
      // It was never there: nobody hears of it.
      this.#shown = this.#shown.filter((other) => other !== sheet);
      sheet.giveFocusBack();
      sheet.presented();
      return Promise.resolve();
    }
    for (const above of this.#above(tag)) void this.dismiss(above.tag);
    return new Promise((done) => {
      sheet.dismissed.push(done);
      sheet.phase = 'closing';
      sheet.closingSince = Date.now();
      this.tree.keyboard.takeFocus();
      this.#emit(tag, 'topWillBlur');
      this.#emit(tag, 'topWillDismiss');
      sheet.presented();
      this.tree.after(CLOSE_MS, () => this.#gone(sheet));
    });
  }
  #gone(sheet: Sheet): void {
    if (!this.#shown.includes(sheet)) return;
    this.#shown = this.#shown.filter((other) => other !== sheet);
    sheet.giveFocusBack();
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
    const isFling = Math.abs(speed) > FLING_SPEED;
    const { pulled, raised } = sheet;
    const isPulledBy = (distance: number) => (isFling ? speed > 0 : pulled > distance);
    if (pulled >= raised && isPulledBy(raised + DISMISS_DISTANCE)) {
      sheet.phase = 'thrown';
      // It tells nothing until it is out of sight.
      this.tree.after(CLOSE_MS, () => {
        if (sheet.phase !== 'thrown') return;
        this.tree.keyboard.takeFocus();
        this.#emit(tag, 'topWillBlur');
        this.#emit(tag, 'topWillDismiss');
        this.#gone(sheet);
      });
    } else {
      // Back at the height that it had without the keyboard, it puts that away.
      const { keyboard } = this.tree;
      if (keyboard.isUp && (pulled >= raised || isPulledBy(raised / 2))) keyboard.takeFocus();
      sheet.pulled = 0;
    }
  }

  #place = (tag: number, index: number) => ({ index, position: this.topOf(this.tree.get(tag)!), detent: 1 });
  #emit(tag: number, type: string, payload: object = {}): void {
    this.tree.after(0, () => {
      const view = this.tree.get(tag);
      if (view) this.tree.emit(view, type, payload, 'default');
    });
  }
}

const partOf = (sheet: ViewNode, name: string) => sheet.children[0]?.children.find((part) => part.name === name);
export const contentOf = (sheet: ViewNode) => partOf(sheet, 'TrueSheetContentView');
/** The footer, if the sheet leaves room for it. Without a scroll view, it lies over the content. */
export const footerOf = (sheet: ViewNode): ViewNode | undefined => {
  const { scrollableHandle, scrollableOptions } = sheet.props;
  const hasRoom = scrollableHandle > 0 && scrollableOptions?.contentInsetAdjustment !== 'never';
  return hasRoom ? partOf(sheet, 'TrueSheetFooterView') : undefined;
};
