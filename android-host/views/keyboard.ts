import { insets } from '../phone/screen';
import { isScrollView } from './scrollers';
import type { ViewNode, ViewTree } from './viewTree';

/** With the bar below it, as on most phones. */
const HEIGHT = 310;
const MOVE_MS = 250;
/** Between the edge of a field and its text. */
const FIELD_PADDING = 12;

/**
 * The phone's keyboard. It comes with the focus of a field and lies over the window, which keeps its size. Pages hear
 * of it (`ReactRootView.checkForKeyboardEvents`). A sheet grows by it and keeps the field in sight (`TrueSheetContentView`).
 */
export class Keyboard {
  /** What it covers of the window now. */
  height = 0;
  /** Sends an event to the script. */
  tell?: (event: 'keyboardDidShow' | 'keyboardDidHide', payload: object) => void;
  #field: number | null = null;
  #known = new Set<number>();

  constructor(private tree: ViewTree) {}

  get field(): ViewNode | undefined {
    return this.tree.get(this.#field ?? -1);
  }
  /** Also while it comes. */
  get isUp(): boolean {
    return this.#target > 0;
  }
  /** The upper edge of the keyboard, or of the bar at the window's end. */
  get top(): number {
    return this.tree.screen.height - this.height;
  }

  commit(views: ViewNode[]): void {
    const { field } = this;
    // A field that has gone, or whose page or window is no longer in front, loses the focus.
    if (this.#field !== null && (!field || this.#isBehind(field, views))) this.#leave();
    for (const view of views) {
      if (view.name !== 'AndroidTextInput' || this.#known.has(view.tag)) continue;
      this.#known.add(view.tag);
      if (view.props.autoFocus) this.tree.after(0, () => this.focus(view));
    }
  }
  #isBehind(field: ViewNode, views: ViewNode[]): boolean {
    const isInside = (around: ViewNode) => isWithin(this.tree, field, around);
    if (views.some((view) => view.name === 'RCTModalHostView' && view.children.length && !isInside(view))) return true;
    return views.some(({ name, children }) => {
      const pages = name === 'RNSScreenStack' ? children.filter((child) => child.name === 'RNSScreen') : [];
      return pages.slice(0, -1).some(isInside);
    });
  }
  command(view: ViewNode, name: string): void {
    if (name === 'focus') this.focus(view);
    if (name === 'blur' && view.tag === this.#field) this.#leave();
  }

  focus(view: ViewNode): void {
    if (view.props.editable === false || !this.tree.get(view.tag)) return;
    this.#enter(view);
    if (view.props.showSoftInputOnFocus !== false) this.#move(HEIGHT);
  }
  #enter(view: ViewNode): void {
    const before = this.field;
    if (before?.tag === view.tag) return;
    this.#field = view.tag;
    if (before) this.tree.emit(before, 'topBlur');
    this.tree.emit(view, 'topFocus', { text: view.props.text ?? '' });
  }
  /**
   * A sheet opens or closes: the keyboard goes, and the field loses the focus. The returned function gives both back, if
   * the field is still there (`restoreFocusedView`).
   */
  takeFocus(): () => void {
    const { field, isUp } = this;
    if (field || isUp) this.#leave();
    return () => {
      const view = this.tree.get(field?.tag ?? -1);
      if (!view || this.#isBehind(view, this.tree.all())) return;
      this.#enter(view);
      if (isUp) this.tree.after(100, () => this.#field === view.tag && this.#move(HEIGHT));
    };
  }
  /** The screens are closed. Nobody is left to tell the script that the keyboard goes with them. */
  forget(): void {
    this.#field = null;
    this.#target = this.height = 0;
  }
  /** For a field of a web page. */
  showForPage = (): void => this.#move(HEIGHT);
  /** As the back key does. The field keeps the focus. */
  hide = (): void => this.#move(0);

  #leave(): void {
    const { field } = this;
    this.#field = null;
    if (field) this.tree.emit(field, 'topBlur');
    this.#move(0);
  }

  #target = 0;
  #move(height: number): void {
    this.#target = height;
    this.tree.after(MOVE_MS, () => {
      if (this.#target !== height) return;
      if (this.height !== height) {
        this.height = height;
        this.tree.changes++;
        const { width } = this.tree.screen;
        const endCoordinates = {
          screenX: 0,
          screenY: this.top,
          width,
          height: Math.max(0, height - insets.bottom),
        };
        this.tell?.(height ? 'keyboardDidShow' : 'keyboardDidHide', {
          duration: 0,
          easing: 'keyboard',
          endCoordinates,
        });
        this.tree.sheets.keyboardMoved();
        this.tree.scrollers.commit();
      }
      // The scroll views have their new ends in the next frame.
      if (height) this.tree.after(MOVE_MS, () => this.#showField());
    });
  }

  /** A sheet scrolls to the line that is typed, and by `keyboardScrollOffset` further. */
  #showField(): void {
    const { field, tree } = this;
    if (!field || !this.height) return;
    let sheet: ViewNode | undefined = field;
    while (sheet && sheet.name !== 'TrueSheetView') sheet = tree.parentOf(sheet);
    const scroller = sheet && tree.get(sheet.props.scrollableHandle);
    if (!sheet || !scroller || !isScrollView(scroller) || !isWithin(tree, field, scroller)) return;
    const offset = sheet.props.scrollableOptions?.keyboardScrollOffset ?? 0;
    const [line, frame] = [tree.boundsOf(field), tree.boundsOf(scroller)];
    const end = frame.y + frame.height - tree.sheets.scrollInsetOf(scroller);
    const missing = line.y + line.height - FIELD_PADDING + offset - end;
    const hidden = frame.y - (line.y + FIELD_PADDING - offset);
    if (missing > 0) tree.scrollers.moveTo(scroller, tree.scrollers.offsetOf(scroller) + missing);
    else if (hidden > 0) tree.scrollers.moveTo(scroller, tree.scrollers.offsetOf(scroller) - hidden);
  }
}

export function isWithin(tree: ViewTree, view: ViewNode, around: ViewNode): boolean {
  for (let tag: number | null = view.tag; tag !== null; tag = tree.boxOf({ tag }).parent)
    if (tag === around.tag) return true;
  return false;
}
