import { setTimeout } from 'node:timers';
import { insets, screen } from '../phone/phone';
import { NativeScroll } from './nativeScroll';

export type Props = Record<string, any>;
export type ViewNode = {
  tag: number;
  name: string;
  props: Props;
  children: ViewNode[];
  /** The script's object for the view. Events are sent to it. */
  handle: unknown;
};

type Box = {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Position on the screen. */
  pageX: number;
  pageY: number;
  parent: number | null;
  scroll: { x: number; y: number };
};
export const noBox: Box = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0, parent: null, scroll: { x: 0, y: 0 } };

export type Layout = (views: ViewNode[], boxes: Map<number, Box>) => void;

export const EventPriority = { discrete: 2, continuous: 8, default: 32, idle: 268435456 };
type SendEvent = (handle: unknown, type: string, payload: object) => void;

/** The views on the screen, as one tree for each root, and their events. */
export class ViewTree {
  readonly surfaces = new Map<number, ViewNode[]>();
  readonly boxes = new Map<number, Box>();
  /** Called with every event, as the renderer is. Used by worklets. */
  onEvent?: (view: ViewNode, type: string, payload: object) => void;
  /** Set by the renderer. */
  sendEvent?: SendEvent;
  eventPriority = 0;
  #lastReports = new Map<string, string>();
  readonly native = new NativeScroll(this);

  constructor(private layout: Layout) {}

  commit(surface: number, views: ViewNode[]): void {
    this.surfaces.set(surface, views);
    this.layout(views, this.boxes);
    this.native.commit();
    setTimeout(() => this.#reportSizes(surface), 0);
  }

  all(surface?: number): ViewNode[] {
    const roots = surface === undefined ? [...this.surfaces.values()].flat() : (this.surfaces.get(surface) ?? []);
    return roots.flatMap(withDescendants);
  }
  find(testID: string): ViewNode | undefined {
    return this.all().find((view) => view.props.testID === testID);
  }
  /** The innermost text view with exactly this `text`. If there are several, the one drawn last. */
  findText(text: string): ViewNode | undefined {
    return this.all()
      .filter((view) => view.name === 'RCTText' && textOf(view) === text)
      .at(-1);
  }
  boxOf = (view: ViewNode): Box => this.boxes.get(view.tag) ?? noBox;

  emit(view: ViewNode, type: string, payload: object = {}, priority = EventPriority.discrete): void {
    this.onEvent?.(view, type, payload);
    this.eventPriority = priority;
    try {
      this.sendEvent?.(view.handle, type, { target: view.tag, ...payload });
    } finally {
      this.eventPriority = 0;
    }
  }

  tap(view: ViewNode): void {
    const { pageX, pageY } = this.boxOf(view);
    const touch = {
      identifier: 1,
      target: view.tag,
      pageX: pageX + 1,
      pageY: pageY + 1,
      locationX: 1,
      locationY: 1,
      timestamp: Date.now(),
      force: 1,
    };
    this.emit(view, 'topTouchStart', { touches: [touch], changedTouches: [touch], targetTouches: [touch] });
    this.emit(view, 'topTouchEnd', { touches: [], changedTouches: [touch], targetTouches: [] });
  }

  scroll(view: ViewNode, y: number, x = 0): void {
    this.boxOf(view).scroll = { x, y };
    this.emit(view, 'topScroll', this.scrollEvent(view, y, x), EventPriority.continuous);
  }

  scrollEvent(view: ViewNode, y: number, x = 0): object {
    const box = this.boxOf(view);
    const content = view.children[0] ? this.boxOf(view.children[0]) : box;
    return {
      contentOffset: { x, y },
      contentSize: {
        width: content.width,
        height: content.height + (this.native.tellsInset ? this.native.insetOf(view) : 0),
      },
      layoutMeasurement: { width: box.width, height: box.height },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      zoomScale: 1,
      velocity: { x: 0, y: 0 },
      responderIgnoreScroll: true,
    };
  }

  /** Sends the events that native views send by themselves when they appear or change their size. */
  #reportSizes(surface: number): void {
    for (const view of this.all(surface)) {
      const { x, y, width, height } = this.boxOf(view);
      if (view.props.onLayout) this.#reportOnce(view, 'topLayout', { layout: { x, y, width, height } });
      if (view.name === 'RNCSafeAreaProvider')
        this.#reportOnce(view, 'topInsetsChange', {
          insets,
          frame: { x: 0, y: 0, width: screen.width, height: screen.height },
        });
    }
  }
  #reportOnce(view: ViewNode, type: string, payload: object): void {
    const report = JSON.stringify(payload);
    if (this.#lastReports.get(`${view.tag} ${type}`) === report) return;
    this.#lastReports.set(`${view.tag} ${type}`, report);
    this.emit(view, type, payload, EventPriority.default);
  }
}

const withDescendants = (view: ViewNode): ViewNode[] => [view, ...view.children.flatMap(withDescendants)];

export const textOf = (view: ViewNode): string =>
  view.name === 'RCTRawText' ? view.props.text : view.children.map(textOf).join('');

/** The tree as indented text, for error messages. */
export const describe = (views: ViewNode[], indent = ''): string =>
  views
    .map(({ name, props, children }) => {
      const id = props.testID ? ` #${props.testID}` : '';
      const text = name === 'RCTRawText' ? ` ${JSON.stringify(props.text)}` : '';
      return `${indent}${name}${id}${text}\n${describe(children, `${indent} `)}`;
    })
    .join('');
