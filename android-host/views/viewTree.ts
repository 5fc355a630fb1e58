import { setTimeout } from 'node:timers';
import { getFrame, insets, screen } from '../phone/screen';
import { apply, matrixOf, type Point } from './matrix';
import { Keyboard } from './keyboard';
import { Pagers } from './pagers';
import { isScrollView, Scrollers } from './scrollers';
import { Sheets } from './sheets';
import type { Texts } from './texts';

export type Props = Record<string, any>;
export type ViewNode = {
  tag: number;
  name: string;
  props: Props;
  children: ViewNode[];
  /** The script's object for the view. Events are sent to it. */
  handle: unknown;
};

export type Box = { x: number; y: number; width: number; height: number; parent: number | null; scroll: Point };
export const noBox: Box = { x: 0, y: 0, width: 0, height: 0, parent: null, scroll: { x: 0, y: 0 } };

type Layout = {
  run: (surface: number, views: ViewNode[], tree: ViewTree, restyled?: Iterable<number>) => void;
};

export const EventPriority = { discrete: 2, continuous: 8, default: 32, idle: 268435456 };
type SendEvent = (handle: unknown, type: string, payload: object) => void;

const FRAME_MS = 16;
const PAGE_MS = 250;
/** The root view with the pages. As on a phone, it gets a new tag each time the screens open. */
export const pages = { tag: 1 };

/** The views on the screen, as one tree for each root, and their events. */
export class ViewTree {
  readonly screen = screen;
  readonly surfaces = new Map<number, ViewNode[]>();
  readonly boxes = new Map<number, Box>();
  /** What animations have changed, by the tag of the view. */
  readonly animated = new Map<number, Props>();
  readonly scrollers = new Scrollers(this);
  readonly pagers = new Pagers(this);
  readonly sheets = new Sheets(this);
  readonly keyboard = new Keyboard(this);
  /** Called with every event, as the renderer is. Used by worklets. */
  onEvent?: (view: ViewNode, type: string, payload: object) => void;
  /** Set by the renderer. */
  sendEvent?: SendEvent;
  /** A worklet ends a gesture by itself. */
  onGestureState?: (handlerTag: number, state: number) => void;
  eventPriority = 0;
  /** Grows with each commit and each step of an animation. */
  changes = 0;
  #all: ViewNode[] = [];
  #views = new Map<number, ViewNode>();
  #disabled = new Map<number, unknown>();
  #lastReports = new Map<string, string>();
  #isFrameAsked = false;
  #restyled = new Set<number>();

  constructor(
    private layout: Layout,
    readonly texts: Texts,
  ) {}

  commit(surface: number, views: ViewNode[]): void {
    this.changes++;
    this.surfaces.set(surface, views);
    const all = listAll([...this.surfaces.values()].flat());
    this.#all = all;
    this.#views = new Map(all.map((view) => [view.tag, view]));
    for (const tag of this.animated.keys()) if (!this.#views.has(tag)) this.animated.delete(tag);
    all.forEach((view) => this.#readState(view));
    this.sheets.commit(all);
    this.layout.run(surface, views, this);
    this.scrollers.commit();
    this.keyboard.commit(all);
    this.after(0, () => this.#reportSizes(surface));
    this.#reportPages(all);
  }

  /** The page in front of each stack. A new one tells when it begins to appear, and when it stands. */
  #fronts = new Map<number, number>();
  #reportPages(all: ViewNode[]): void {
    for (const stack of all.filter(({ name }) => name === 'RNSScreenStack')) {
      const front = stack.children.filter(({ name }) => name === 'RNSScreen').at(-1);
      const before = this.#fronts.get(stack.tag);
      if (!front || front.tag === before) continue;
      this.#fronts.set(stack.tag, front.tag);
      const tell = (tag: number | undefined, type: string) => {
        const page = this.get(tag ?? -1);
        if (page) this.emit(page, type, {}, 'default');
      };
      this.after(0, () => {
        tell(before, 'topWillDisappear');
        tell(front.tag, 'topWillAppear');
      });
      this.after(PAGE_MS, () => {
        tell(before, 'topDisappear');
        tell(front.tag, 'topAppear');
      });
    }
  }

  /** A disabled view is enabled again only by a state that names the flag (`BaseViewManager.setViewState`). */
  #readState({ tag, name, props }: ViewNode): void {
    if (name === 'AndroidTextInput') return void this.#disabled.set(tag, props.editable === false);
    const disabled = props.accessibilityState?.disabled;
    if (disabled != null) this.#disabled.set(tag, disabled);
  }
  isDisabled = ({ tag }: ViewNode) => this.#disabled.get(tag) === true;

  animate(tag: number, props: Props): void {
    this.changes++;
    this.animated.set(tag, { ...this.animated.get(tag), ...props });
    if (Object.keys(props).some((name) => !/^(transform|opacity|.*[cC]olor)$/.test(name))) this.relayout(tag);
  }
  propsOf(view: ViewNode): Props {
    const animated = this.animated.get(view.tag);
    const lift = view.name === 'TrueSheetFooterView' ? this.sheets.liftOf(view) : 0;
    if (!animated && !lift) return view.props;
    return { ...view.props, ...animated, ...(lift && { transform: [{ translateY: -lift }] }) };
  }
  relayout(tag: number): void {
    this.#restyled.add(tag);
    this.needFrame();
  }

  needFrame(): void {
    if (this.#isFrameAsked) return;
    this.#isFrameAsked = true;
    this.after(FRAME_MS, () => {
      this.#isFrameAsked = false;
      if (this.#restyled.size) {
        const restyled = [...this.#restyled];
        this.#restyled.clear();
        for (const [surface, views] of this.surfaces) {
          this.layout.run(surface, views, this, restyled);
          this.#reportSizes(surface);
        }
        this.scrollers.commit();
      }
      this.scrollers.frame();
    });
  }
  after = (ms: number, run: () => void) => void setTimeout(run, ms).unref();

  all(surface?: number): ViewNode[] {
    return surface === undefined ? this.#all : listAll(this.surfaces.get(surface) ?? []);
  }
  get = (tag: number): ViewNode | undefined => this.#views.get(tag);
  parentOf = (view: ViewNode): ViewNode | undefined => this.#views.get(this.boxOf(view).parent ?? -1);
  find(testID: string): ViewNode | undefined {
    return this.all().find((view) => view.props.testID === testID);
  }
  boxOf = (view: Pick<ViewNode, 'tag'>): Box => this.boxes.get(view.tag) ?? noBox;

  /** Where a view is in its window, with scrolling and transforms. */
  boundsOf(view: Pick<ViewNode, 'tag'>): { x: number; y: number; width: number; height: number } {
    const { width, height } = this.boxOf(view);
    let corners = [
      { x: 0, y: 0 },
      { x: width, y: height },
    ];
    for (let tag: number | null = view.tag; tag !== null;) {
      const box: Box = this.boxOf({ tag });
      const node = this.#views.get(tag);
      if (node && ownWindows.has(node.name)) break;
      const matrix = matrixOf(node ? this.propsOf(node) : {}, box);
      const scroll = box.parent === null ? noBox.scroll : this.boxOf({ tag: box.parent }).scroll;
      corners = corners.map((corner) => {
        const { x, y } = apply(matrix, corner);
        return { x: x + box.x - scroll.x, y: y + box.y - scroll.y };
      });
      tag = box.parent;
    }
    const [a, b] = corners as [Point, Point];
    return { x: Math.min(a.x, b.x), y: Math.min(a.y, b.y), width: Math.abs(b.x - a.x), height: Math.abs(b.y - a.y) };
  }

  /** Where a sheet or a dialog stands, and how high it lies over the others. */
  windowOf(view: ViewNode): (Point & { rank: number; pointerEvents?: string }) | null {
    if (view.name === 'TrueSheetView')
      return this.sheets.has(view) ? { x: 0, y: this.sheets.topOf(view), rank: this.sheets.rankOf(view) } : null;
    if (view.name === 'TrueSheetOverlayView') return { x: 0, y: 0, rank: 100, pointerEvents: 'box-none' };
    return view.name === 'RCTModalHostView' && view.children.length ? { x: 0, y: 0, rank: 200 } : null;
  }

  /** What moves the view's content under a finger. */
  moverOf(view: ViewNode): Scrollers | Pagers | undefined {
    if (isScrollView(view)) return this.scrollers;
    return view.name === 'RNCViewPager' ? this.pagers : undefined;
  }
  command(view: ViewNode, name: string, args: any[]): void {
    if (view.name === 'AndroidTextInput') this.keyboard.command(view, name);
    this.moverOf(view)?.command(view, name, args);
  }

  emit(view: ViewNode, type: string, payload: object = {}, priority: keyof typeof EventPriority = 'discrete'): void {
    const { handle } = this.#views.get(view.tag) ?? view;
    this.onEvent?.(view, type, payload);
    const before = this.eventPriority;
    this.eventPriority = EventPriority[priority];
    try {
      this.sendEvent?.(handle, type, { target: view.tag, ...payload });
    } finally {
      this.eventPriority = before;
    }
  }

  /** Sends the events that native views send by themselves when they appear or change their size. */
  #reportSizes(surface: number): void {
    for (const view of this.all(surface)) {
      const { x, y, width, height } = this.boxOf(view);
      if (view.props.onLayout) this.#reportOnce(view, 'topLayout', { layout: { x, y, width, height } });
      if (view.props.onTextLayout) this.#reportOnce(view, 'topTextLayout', { lines: this.texts.linesOf(view, width) });
      if (view.name === 'RNCViewPager' && !this.#lastReports.has(`${view.tag} topPageSelected`))
        this.#reportOnce(view, 'topPageSelected', { position: this.pagers.pageOf(view) });
      if (view.name === 'RNCWebView' && !this.#lastReports.has(`${view.tag} topLoadingFinish`))
        this.#reportOnce(view, 'topLoadingFinish', { ...blankPage, url: view.props.newSource?.uri ?? 'about:blank' });
      if (width * height > 0) this.#reportPicture(view);
      if (view.name === 'RNCSafeAreaProvider')
        this.#reportOnce(view, 'topInsetsChange', {
          insets,
          frame: getFrame(),
        });
    }
  }
  /** Each picture loads at once, whatever state the network is in. */
  #reportPicture(view: ViewNode): void {
    const url = sourceOf(view.props);
    if (!url) return;
    const size = { width: 1, height: 1 };
    if (view.name.includes('ExpoImage')) {
      this.#reportOnce(view, 'topLoad', { cacheType: 'none', source: { url, ...size } });
      this.#reportOnce(view, 'topDisplay', { url });
    } else if (view.props.shouldNotifyLoadEvents) this.#reportOnce(view, 'topLoad', { source: { uri: url, ...size } });
  }
  #reportOnce(view: ViewNode, type: string, payload: object): void {
    const report = JSON.stringify(payload);
    if (this.#lastReports.get(`${view.tag} ${type}`) === report) return;
    this.#lastReports.set(`${view.tag} ${type}`, report);
    this.emit(view, type, payload, 'default');
  }
}

/** Web pages stay empty here. */
const blankPage = { title: '', loading: false, canGoBack: false, canGoForward: false, lockIdentifier: 0 };

/** Sheets, what lies over them, and dialogs. Their content is measured from their own corner. */
export const ownWindows = new Set(['TrueSheetView', 'TrueSheetOverlayView', 'RCTModalHostView']);

/** All views with those within them. It runs at each commit, so it makes one list only. */
function listAll(views: ViewNode[], list: ViewNode[] = []): ViewNode[] {
  for (const view of views) {
    list.push(view);
    listAll(view.children, list);
  }
  return list;
}

export const textOf = (view: ViewNode): string =>
  view.name === 'RCTRawText' ? view.props.text : view.children.map(textOf).join('');

/** The address of a picture, if the view shows one. */
export const sourceOf = ({ source, src }: Props): string | undefined => (source ?? src)?.[0]?.uri;
