import { setTimeout } from 'node:timers';
import { EventPriority, noBox, textOf, type Props, type ViewNode, type ViewTree } from './viewTree';

type Ref = object;
type Done = (...sizes: number[]) => void;

/**
 * The native half of React Native's renderer. The script creates and clones views with it, and commits whole trees. It
 * sees each view only as an opaque object; `nodes` maps that to the view.
 */
export function createRenderer(
  tree: ViewTree,
  nodes: WeakMap<object, unknown>,
  isKnown: (name: string) => boolean,
  reportProblem: (text: string) => void,
) {
  /** The latest state of each view by tag, also before it is committed. */
  const latest = new Map<number, { node: ViewNode; ref: Ref }>();

  const refer = (node: ViewNode): Ref => {
    const ref = {};
    nodes.set(ref, node);
    latest.set(node.tag, { node, ref });
    return ref;
  };
  const nodeOf = (ref: Ref) => nodes.get(ref) as ViewNode;
  const clone = (ref: Ref, { props, children }: { props?: Props; children?: Ref[] } = {}) => {
    const node = nodeOf(ref);
    return refer({
      ...node,
      props: props ? withoutNulls({ ...node.props, ...props }) : node.props,
      children: children ? children.map(nodeOf) : [...node.children],
    });
  };

  const boxOf = (ref: Ref) => {
    const node = nodeOf(ref);
    return (node && tree.boxes.get(node.tag)) ?? noBox;
  };
  const boundsOf = (ref: Ref) => tree.boundsOf(nodeOf(ref) ?? { tag: -1 });
  const handleOf = (tag: number | null) => (tag === null ? null : (latest.get(tag)?.node.handle ?? null));

  /** Synchronous measuring functions for the refs of views. */
  const document = {
    measure(ref: Ref, done: Done) {
      const { x, y, width, height } = boxOf(ref);
      const onPage = boundsOf(ref);
      done(x, y, width, height, onPage.x, onPage.y);
    },
    measureInWindow(ref: Ref, done: Done) {
      const { x, y, width, height } = boundsOf(ref);
      done(x, y, width, height);
    },
    measureLayout(ref: Ref, relativeTo: Ref, _failed: () => void, done: Done) {
      // As on a phone, without regard to how far a scroll view is scrolled.
      const placeOf = (of: Ref) => {
        const place = { x: 0, y: 0 };
        for (let box = boxOf(of); ; box = tree.boxes.get(box.parent)!) {
          place.x += box.x;
          place.y += box.y;
          if (box.parent === null) return place;
        }
      };
      const [place, origin] = [placeOf(ref), placeOf(relativeTo)];
      const { width, height } = boxOf(ref);
      done(place.x - origin.x, place.y - origin.y, width, height);
    },
    getBoundingClientRect(ref: Ref) {
      const { x, y, width, height } = boundsOf(ref);
      return [x, y, width, height];
    },
    getOffset: (ref: Ref) => [handleOf(boxOf(ref).parent), boxOf(ref).y, boxOf(ref).x],
    getInnerSize: (ref: Ref) => [boxOf(ref).width, boxOf(ref).height],
    getScrollPosition: (ref: Ref) => [boxOf(ref).scroll.x, boxOf(ref).scroll.y],
    getScrollSize(ref: Ref) {
      const content = nodeOf(ref)?.children[0];
      const { width, height } = content ? tree.boxOf(content) : boxOf(ref);
      return [width, height];
    },
    getBorderWidth: () => [0, 0, 0, 0],
    isConnected: () => true,
    compareDocumentPosition: () => 0,
    getChildNodes: (ref: Ref) => nodeOf(ref)?.children.map((child) => child.handle) ?? [],
    getParentNode: (ref: Ref) => handleOf(boxOf(ref).parent),
    getTagName: (ref: Ref) => `RN:${nodeOf(ref)?.name}`,
    getTextContent: (ref: Ref) => textOf(nodeOf(ref)),
  };
  const soon =
    <Args extends unknown[]>(measure: (...args: Args) => void) =>
    (...args: Args) =>
      void setTimeout(() => measure(...args), 0);

  const manager = {
    createNode(tag: number, name: string, _surface: number, props: Props, handle: unknown) {
      if (!isKnown(name)) reportProblem(`The view "${name}" does not exist on Android.`);
      return refer({ tag, name, props: { ...props }, handle, children: [] });
    },
    cloneNode: (ref: Ref) => clone(ref),
    cloneNodeWithNewChildren: (ref: Ref, children: Ref[] = []) => clone(ref, { children }),
    cloneNodeWithNewProps: (ref: Ref, props: Props) => clone(ref, { props }),
    // The order of the two arguments depends on the version of the renderer.
    cloneNodeWithNewChildrenAndProps: (ref: Ref, first: Ref[] | Props, second: Ref[] | Props) =>
      Array.isArray(first)
        ? clone(ref, { children: first, props: second })
        : clone(ref, { children: (second ?? []) as Ref[], props: first }),
    createChildSet: (): Ref[] => [],
    appendChild(parent: Ref, child: Ref) {
      nodeOf(parent).children.push(nodeOf(child));
      return parent;
    },
    appendChildToSet: (set: Ref[], child: Ref) => void set.push(child),
    completeRoot: (surface: number, set: Ref[]) => tree.commit(surface, set.map(nodeOf)),
    registerEventHandler(handler: NonNullable<ViewTree['sendEvent']>) {
      tree.sendEvent = handler;
    },
    measure: soon(document.measure),
    measureInWindow: soon(document.measureInWindow),
    measureLayout: soon(document.measureLayout),
    getBoundingClientRect: document.getBoundingClientRect,
    getRelativeLayoutMetrics: boxOf,
    findShadowNodeByTag_DEPRECATED: (tag: number) => latest.get(tag)?.ref ?? null,
    findNodeAtPoint: (_ref: Ref, _x: number, _y: number, done: (found: null) => void) => done(null),
    setNativeProps: (ref: Ref, props: Props) => tree.animate(nodeOf(ref).tag, props),
    configureNextLayoutAnimation() {},
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    dispatchCommand: (ref: Ref, name: string, args: any[]) => tree.command(nodeOf(ref), name, args ?? []),
    compareDocumentPosition: () => 0,
    unstable_DefaultEventPriority: EventPriority.default,
    unstable_DiscreteEventPriority: EventPriority.discrete,
    unstable_ContinuousEventPriority: EventPriority.continuous,
    unstable_IdleEventPriority: EventPriority.idle,
    unstable_getCurrentEventPriority: () => tree.eventPriority || EventPriority.default,
  };
  return { manager, document };
}

const withoutNulls = (props: Props): Props =>
  Object.fromEntries(Object.entries(props).filter(([, value]) => value !== null));
