import { noBox, type Layout, type Props, type ViewNode, type ViewTree } from './viewTree';

/**
 * Finds the view that a finger touches, by the rules of Android: React Native's `TouchTargetHelper`, on the views that
 * remain after flattening (`ViewShadowNode`, `sliceChildShadowNodeViewPairs`).
 *
 * - Views without a look of their own do not exist. Their children belong to the next view above.
 * - `zIndex` decides the order, `elevation` doesn't, although it changes what is drawn on top.
 * - A child outside its parent is found only if the last layout has counted it (`overflowInset`). A later animation of
 *   its transform doesn't count.
 */
export class TouchSearch {
  #boxes: ViewTree['boxes'] = new Map();
  #views = new Map<number, ViewNode>();
  #parents = new Map<number, ViewNode>();
  /** The props of the last layout, without animations. */
  #committed = new Map<number, Props>();
  #overflows = new Map<number, Edges>();
  /** Where the search begins, and where that is on the screen. */
  #top: ViewNode[];
  #corner: Point = { x: 0, y: 0 };

  constructor(
    private tree: ViewTree,
    layout: Layout,
    private animatedProps: ReadonlyMap<number, Props>,
    /** A sheet lies over all other views, wherever the script has put it. */
    sheet?: ViewNode,
  ) {
    this.#top = (tree.surfaces.get(1) ?? []).map((view) => this.#withAnimations(view));
    for (const [tag, { scroll }] of tree.boxes) this.#boxes.set(tag, { ...noBox, scroll });
    layout(this.#top, this.#boxes);
    if (!sheet) return;
    this.#top = [this.#views.get(sheet.tag)!];
    const { x, y } = this.boxOf(sheet);
    const corner = this.toScreen(sheet, 0, 0);
    this.#corner = { x: corner.x - x, y: corner.y - y };
  }

  boxOf = (view: ViewNode) => this.#boxes.get(view.tag) ?? noBox;

  /** The views from the touched one up to the root. Empty if nothing is there. */
  at(x: number, y: number): ViewNode[] {
    const root: NativeView = {
      view: { tag: 0, name: 'root', props: {}, children: [], handle: null },
      left: 0,
      top: 0,
      children: this.#slice(this.#top, 0, 0),
    };
    return this.#find(root, { x: x - this.#corner.x, y: y - this.#corner.y }) ?? [];
  }

  /**
   * The views whose gestures take part, by the rules of react-native-gesture-handler, the innermost first. They differ:
   * a view without a background, and without a text or picture under the finger, lets gestures through to what lies
   * behind it, even if it is a button.
   */
  gestureViewsAt(x: number, y: number, hasGesture: (tag: number) => boolean): ViewNode[] {
    const found: ViewNode[] = [];
    const record = (view: ViewNode, point: Point) => {
      const isHit = hasGesture(view.tag) && contains(point, this.boxOf(view), NO_EDGES);
      if (isHit) found.push(view);
      return isHit;
    };
    const search = (children: NativeView[], point: Point, scroll: Point): boolean =>
      [...children].reverse().some((child) => {
        const { view, left, top } = child;
        const box = this.boxOf(view);
        if (Number(view.props.opacity ?? 1) < 0.1) return false;
        const local = invert(matrixOf(view.props, box), { x: point.x + scroll.x - left, y: point.y + scroll.y - top });
        const isInside = local !== null && contains(local, box, NO_EDGES);
        if (!local || (!isInside && (clips(view) || !isGroup(view)))) return false;
        const pointerEvents = hasPointerEvents(view) ? (view.props.pointerEvents ?? 'auto') : 'auto';
        if (pointerEvents === 'none') return false;
        const isTarget = isInside && (!isGroup(view) || hasBackground(view));
        if (pointerEvents === 'box-only') return record(view, local) || isTarget;
        const isChildFound = search(child.children, local, box.scroll);
        if (pointerEvents === 'box-none') {
          if (isChildFound) record(view, local);
          return isChildFound;
        }
        return record(view, local) || isChildFound || isTarget;
      });
    const point = { x: x - this.#corner.x, y: y - this.#corner.y };
    search(this.#slice(this.#top, 0, 0), point, { x: 0, y: 0 });
    return found;
  }

  /** Pairs of views that lie over each other, where the one drawn on top (`elevation`) is not the one that is touched. */
  misplacedLayers(): [drawnOnTop: ViewNode, touched: ViewNode][] {
    const pairs: [ViewNode, ViewNode][] = [];
    const boxOf = ({ view, left, top }: NativeView) => ({ ...this.boxOf(view), left, top });
    const overlap = (a: NativeView, b: NativeView) => {
      const [p, q] = [boxOf(a), boxOf(b)];
      return (
        p.left < q.left + q.width && q.left < p.left + p.width && p.top < q.top + q.height && q.top < p.top + p.height
      );
    };
    const check = (children: NativeView[]) => {
      children.forEach((lower, index) => {
        for (const upper of children.slice(index + 1))
          if (
            Number(lower.view.props.elevation ?? 0) > Number(upper.view.props.elevation ?? 0) &&
            overlap(lower, upper)
          )
            pairs.push([lower.view, upper.view]);
        check(lower.children);
      });
    };
    check(this.#slice(this.#top, 0, 0));
    return pairs;
  }

  /** Where a point of a view is on the screen, with all transforms and scrolling. */
  toScreen({ tag }: Pick<ViewNode, 'tag'>, x: number, y: number): Point {
    let point = { x, y };
    for (let current = this.#views.get(tag); current; current = this.#parents.get(current.tag)) {
      const box = this.boxOf(current);
      const parent = this.#parents.get(current.tag);
      const scroll = parent ? this.boxOf(parent).scroll : noBox.scroll;
      point = apply(matrixOf(current.props, box), point);
      point = { x: point.x + box.x - scroll.x, y: point.y + box.y - scroll.y };
    }
    return point;
  }

  #withAnimations(view: ViewNode): ViewNode {
    const animated = this.animatedProps.get(view.tag);
    const copy: ViewNode = { ...view, props: animated ? { ...view.props, ...animated } : view.props, children: [] };
    copy.children = view.children.map((child) => this.#withAnimations(child));
    copy.children.forEach((child) => this.#parents.set(child.tag, copy));
    this.#committed.set(view.tag, view.props);
    this.#views.set(view.tag, copy);
    return copy;
  }

  #slice(views: ViewNode[], left: number, top: number): NativeView[] {
    const list: NativeView[] = [];
    const collect = (children: ViewNode[], x: number, y: number) => {
      for (const view of children) {
        if (view.props.display === 'none') continue;
        const box = this.boxOf(view);
        const place = { left: x + box.x, top: y + box.y };
        const isParent = formsStackingContext(view);
        if (isParent || formsView(view))
          list.push({ view, ...place, children: isParent ? this.#slice(shownChildren(view), 0, 0) : [] });
        if (!isParent) collect(view.children, place.left, place.top);
      }
    };
    collect(views, left, top);
    return list
      .map((item, index) => ({ item, index }))
      .sort((a, b) => order(a.item) - order(b.item) || a.index - b.index)
      .map(({ item }) => item);
  }

  #find(native: NativeView, point: Point): ViewNode[] | null {
    const { view } = native;
    const pointerEvents = hasPointerEvents(view) ? (view.props.pointerEvents ?? 'auto') : 'auto';
    if (pointerEvents === 'none') return null;
    const box = view.tag === 0 ? { ...noBox, width: 1e5, height: 1e5 } : this.boxOf(view);
    const isInside = contains(point, box, slopOf(view));
    if (pointerEvents !== 'box-only' && isGroup(view)) {
      if (!isInside && (clips(view) || !contains(point, box, this.#overflowOf(view)))) return null;
      const { scroll } = box;
      for (const child of [...native.children].reverse()) {
        const local = invert(matrixOf(child.view.props, this.boxOf(child.view)), {
          x: point.x + scroll.x - child.left,
          y: point.y + scroll.y - child.top,
        });
        const found = local && this.#find(child, local);
        if (found) return [...found, view];
      }
    }
    return pointerEvents !== 'box-none' && isInside && view.tag !== 0 ? [view] : null;
  }

  #overflowOf(view: ViewNode): Edges {
    const known = this.#overflows.get(view.tag);
    if (known) return known;
    const edges = { left: 0, top: 0, right: 0, bottom: 0 };
    this.#overflows.set(view.tag, edges);
    if (clips(view)) return edges;
    const { width, height } = this.boxOf(view);
    const add = (corners: Point[]) => {
      for (const { x, y } of corners) {
        edges.left = Math.max(edges.left, -x);
        edges.top = Math.max(edges.top, -y);
        edges.right = Math.max(edges.right, x - width);
        edges.bottom = Math.max(edges.bottom, y - height);
      }
    };
    for (const child of view.children) {
      const box = this.boxOf(child);
      const matrix = matrixOf(this.#committed.get(child.tag) ?? child.props, box);
      for (const around of [this.#overflowOf(child), slopOf(child)]) {
        const corners = [
          { x: -around.left, y: -around.top },
          { x: box.width + around.right, y: -around.top },
          { x: -around.left, y: box.height + around.bottom },
          { x: box.width + around.right, y: box.height + around.bottom },
        ];
        const place = ({ x, y }: Point) => ({ x: x + box.x, y: y + box.y });
        add(corners.map(place));
        add(corners.map((corner) => place(apply(matrix, corner))));
      }
    }
    return edges;
  }
}

type Point = { x: number; y: number };
const NO_EDGES = { left: 0, top: 0, right: 0, bottom: 0 };
type Edges = { left: number; top: number; right: number; bottom: number };
type NativeView = { view: ViewNode; left: number; top: number; children: NativeView[] };

/** A pager shows one page at a time. The host doesn't swipe, so it is the first one. */
const shownChildren = ({ name, props, children }: ViewNode) =>
  /ViewPager/.test(name) ? children.slice(props.initialPage ?? 0, (props.initialPage ?? 0) + 1) : children;

const isView = (view: ViewNode) => view.name === 'RCTView';
const isGroup = (view: ViewNode) =>
  view.name !== 'RCTText' && view.name !== 'AndroidTextInput' && !/Image/.test(view.name);
const isScroller = (view: ViewNode) => /ScrollView$/.test(view.name);
/** Scroll views and views of other libraries are always targets. */
const hasPointerEvents = (view: ViewNode) =>
  !isScroller(view) && !/^RCT(Text|ImageView)|^ViewManagerAdapter|TextInput/.test(view.name);
const clips = (view: ViewNode) => isScroller(view) || ['hidden', 'scroll'].includes(view.props.overflow);
const order = ({ view }: NativeView) => (view.props.position === 'static' ? 0 : Number(view.props.zIndex ?? 0));

const slopOf = ({ props }: ViewNode): Edges => {
  const slop = props.hitSlop ?? 0;
  if (typeof slop === 'number') return { left: slop, top: slop, right: slop, bottom: slop };
  return { left: slop.left ?? 0, top: slop.top ?? 0, right: slop.right ?? 0, bottom: slop.bottom ?? 0 };
};

/** Android gives a view a background also for its border, its corners and its shadow. */
const hasBackground = ({ props }: ViewNode) =>
  Boolean(props.backgroundColor) ||
  Boolean(props.boxShadow?.length) ||
  Object.keys(props).some((name) => /^border.*(Radius|Width)$/.test(name) && props[name] !== undefined);

function formsStackingContext(view: ViewNode): boolean {
  if (!isView(view)) return true;
  const { props } = view;
  return Boolean(
    props.collapsable === false ||
    props.pointerEvents === 'none' ||
    props.pointerEvents === 'box-only' ||
    props.nativeID ||
    props.accessible ||
    (props.opacity ?? 1) !== 1 ||
    props.transform?.length ||
    props.zIndex !== undefined ||
    clips(view) ||
    props.elevation ||
    props.shadowColor ||
    props.accessibilityViewIsModal ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    props.removeClippedSubviews ||
    props.accessibilityElementsHidden ||
    Object.keys(props).some((name) => /^on(Touch|Responder|Start|Move|Pointer|Click)/.test(name) && props[name]),
  );
}

function formsView(view: ViewNode): boolean {
  const { props } = view;
  const hasBorder = Object.keys(props).some((name) => /^border.*Width$/.test(name) && props[name] !== undefined);
  return Boolean(
    !isView(view) ||
    (props.backgroundColor !== undefined && props.backgroundColor !== 0) ||
    hasBorder ||
    props.testID ||
    props.boxShadow?.length ||
    props.focusable ||
    props.renderToHardwareTextureAndroid,
  );
}

const contains = ({ x, y }: Point, { width, height }: { width: number; height: number }, around: Edges) =>
  x >= -around.left && x < width + around.right && y >= -around.top && y < height + around.bottom;

/** a, b, c, d, e, f of a flat transform. */
type Matrix = [number, number, number, number, number, number];
const multiply = ([a, b, c, d, e, f]: Matrix, [g, h, i, j, k, l]: Matrix): Matrix => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
];
const apply = ([a, b, c, d, e, f]: Matrix, { x, y }: Point): Point => ({ x: a * x + c * y + e, y: b * x + d * y + f });
function invert([a, b, c, d, e, f]: Matrix, { x, y }: Point): Point | null {
  const area = a * d - b * c;
  if (Math.abs(area) < 1e-9) return null;
  return { x: (d * (x - e) - c * (y - f)) / area, y: (a * (y - f) - b * (x - e)) / area };
}

const lengthOf = (value: unknown, whole: number): number =>
  typeof value === 'string' && value.endsWith('%') ? (parseFloat(value) / 100) * whole : Number(value);
const angleOf = (value: unknown): number => {
  const number = parseFloat(String(value));
  return String(value).endsWith('rad') ? number : (number * Math.PI) / 180;
};

function matrixOf({ transform, transformOrigin }: Props, { width, height }: { width: number; height: number }): Matrix {
  if (!Array.isArray(transform) || transform.length === 0) return [1, 0, 0, 1, 0, 0];
  const [originX, originY] = Array.isArray(transformOrigin)
    ? [lengthOf(transformOrigin[0], width), lengthOf(transformOrigin[1], height)]
    : /top left|left top/.test(transformOrigin)
      ? [0, 0]
      : [width / 2, height / 2];
  let matrix: Matrix = [1, 0, 0, 1, originX, originY];
  for (const step of transform)
    for (const [kind, value] of Object.entries(step as Props)) {
      const steps: Record<string, () => Matrix> = {
        translateX: () => [1, 0, 0, 1, lengthOf(value, width), 0],
        translateY: () => [1, 0, 0, 1, 0, lengthOf(value, height)],
        translate: () => [1, 0, 0, 1, lengthOf(value[0], width), lengthOf(value[1] ?? 0, height)],
        scale: () => [value, 0, 0, value, 0, 0],
        scaleX: () => [value, 0, 0, 1, 0, 0],
        scaleY: () => [1, 0, 0, value, 0, 0],
        rotate: () => [
          Math.cos(angleOf(value)),
          Math.sin(angleOf(value)),
          -Math.sin(angleOf(value)),
          Math.cos(angleOf(value)),
          0,
          0,
        ],
      };
      const next = steps[kind]?.();
      if (next) matrix = multiply(matrix, next);
    }
  return multiply(matrix, [1, 0, 0, 1, -originX, -originY]);
}
