import { apply, applyInverse, matrixOf, type Point } from '../views/matrix';
import { clips, type NativeView } from '../views/nativeViews';
import type { Props, ViewTree } from '../views/viewTree';

type Edges = { left: number; top: number; right: number; bottom: number };
const NO_EDGES = { left: 0, top: 0, right: 0, bottom: 0 };

/** A touched view, and where the finger is within it. */
export type Hit = { view: NativeView; point: Point };

/**
 * The touched view and those around it, from the inside out, by the rules of React Native's `TouchTargetHelper`. Empty
 * if nothing is there.
 *
 * - `zIndex` decides which view is touched. `elevation` doesn't, although it changes what is drawn on top.
 * - A child outside its parent is found only as far as the last layout has counted it (`overflowInset`). An animation of
 *   its transform isn't counted.
 */
export function findTouched(tree: ViewTree, root: NativeView, onScreen: Point): Hit[] {
  const find = (view: NativeView, point: Point): Hit[] => {
    const pointerEvents = pointerEventsOf(tree, view);
    if (pointerEvents === 'none') return [];
    const isInside = contains(point, view, slopOf(view.props));
    if (pointerEvents !== 'box-only' && isGroup(view)) {
      if (!isInside && (clips(view) || !contains(point, view, overflowOf(view)))) return [];
      for (const child of [...view.children].reverse()) {
        const local = toChild(view, child, point);
        const found = local ? find(child, local) : [];
        if (found.length) return [...found, { view, point }];
      }
    }
    return pointerEvents !== 'box-none' && isInside && view.node.tag !== 0 ? [{ view, point }] : [];
  };
  return find(root, { x: onScreen.x - root.x, y: onScreen.y - root.y });
}

/**
 * The views whose gestures take part, the innermost first, by the rules of react-native-gesture-handler
 * (`GestureHandlerOrchestrator.extractGestureHandlers`). They differ: a view without a background, and without a text or
 * picture under the finger, lets gestures through to what lies behind it, even if it is a button.
 */
export function findGestureViews(
  tree: ViewTree,
  root: NativeView,
  start: Point,
  hasGesture: (view: NativeView, point: Point) => boolean,
): Hit[] {
  const found: Hit[] = [];
  const record = (view: NativeView, point: Point) => {
    const isHit = hasGesture(view, point);
    if (isHit) found.push({ view, point });
    return isHit;
  };
  const searchChildren = (view: NativeView, point: Point): boolean =>
    [...view.children].reverse().some((child) => {
      if (Number(child.props.opacity ?? 1) < SMALLEST_OPACITY) return false;
      const local = toChild(view, child, point);
      if (!local || ((clips(child) || !isGroup(child)) && !contains(local, child, NO_EDGES))) return false;
      return search(child, local);
    });
  const search = (view: NativeView, point: Point): boolean => {
    const isTarget = (!isGroup(view) || hasBackground(view.props)) && contains(point, view, NO_EDGES);
    switch (pointerEventsOf(tree, view)) {
      case 'none':
        return false;
      case 'box-only':
        return record(view, point) || isTarget;
      case 'box-none': {
        const isFound = searchChildren(view, point);
        if (isFound) record(view, point);
        return isFound;
      }
      default: {
        const isFound = searchChildren(view, point);
        return record(view, point) || isFound || isTarget;
      }
    }
  };
  search(root, start);
  return found;
}

const SMALLEST_OPACITY = 0.1;

/** Where a point of the screen is within a view. Null if a transform has made the view invisible. */
export function toLocal(view: NativeView, { x, y }: Point): Point | null {
  if (!view.parent) return { x: x - view.x, y: y - view.y };
  const around = toLocal(view.parent, { x, y });
  return around && toChild(view.parent, view, around);
}

function toChild(view: NativeView, child: NativeView, { x, y }: Point): Point | null {
  return applyInverse(child.matrix, { x: x + view.scroll.x - child.x, y: y + view.scroll.y - child.y });
}

/** A disabled view is never touched, but its children are. */
function pointerEventsOf(tree: ViewTree, { node, props }: NativeView): string {
  const own = hasPointerEvents.test(node.name) ? (props.pointerEvents ?? 'auto') : 'auto';
  if (!tree.isDisabled(node)) return own;
  return own === 'auto' ? 'box-none' : own === 'box-only' ? 'none' : own;
}
/** React Native's own view and those that build on it. All others ignore the property. */
const hasPointerEvents = /^(RCTView|RNGestureHandler.*|RNC?Safe.*|RNSScreenContentWrapper|TrueSheet.*)$/;

const isGroup = ({ node }: NativeView) =>
  node.name !== 'RCTText' &&
  node.name !== 'AndroidTextInput' &&
  !/^(RCTImage|ViewManagerAdapter_ExpoImage)/.test(node.name);

export const contains = ({ x, y }: Point, { width, height }: { width: number; height: number }, around: Edges) =>
  x >= -around.left && x < width + around.right && y >= -around.top && y < height + around.bottom;

function slopOf({ hitSlop }: Props): Edges {
  if (!hitSlop) return NO_EDGES;
  if (typeof hitSlop === 'number') return { left: hitSlop, top: hitSlop, right: hitSlop, bottom: hitSlop };
  return { ...NO_EDGES, ...hitSlop };
}

/** Android gives a view a background also for its border, its corners and its shadow. */
export const hasBackground = (props: Props) =>
  Boolean(props.backgroundColor || props.boxShadow?.length || props.experimental_backgroundImage) ||
  Object.keys(props).some((name) => /^border.*(Radius|Width)$/.test(name) && props[name] != null);

const overflows = new WeakMap<NativeView, Edges>();

/** How far the children reach over the edges of their parent (`YogaLayoutableShadowNode::getContentBounds`). */
function overflowOf(view: NativeView): Edges {
  const known = overflows.get(view);
  if (known) return known;
  const edges = { ...NO_EDGES };
  overflows.set(view, edges);
  if (clips(view)) return edges;
  const add = ({ x, y }: Point) => {
    edges.left = Math.max(edges.left, -x);
    edges.top = Math.max(edges.top, -y);
    edges.right = Math.max(edges.right, x - view.width);
    edges.bottom = Math.max(edges.bottom, y - view.height);
  };
  for (const child of view.children) {
    const laidOut = matrixOf(child.node.props, child);
    for (const around of [overflowOf(child), slopOf(child.props)])
      for (const x of [-around.left, child.width + around.right])
        for (const y of [-around.top, child.height + around.bottom])
          for (const corner of [{ x, y }, apply(laidOut, { x, y })])
            add({ x: corner.x + child.x, y: corner.y + child.y });
  }
  return edges;
}
