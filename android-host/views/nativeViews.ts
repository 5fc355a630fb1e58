import { apply, identity, matrixOf, type Matrix, type Point } from './matrix';
import { isScrollView } from './scrollers';
import { ownWindows, pages, type Props, type ViewNode, type ViewTree } from './viewTree';

/** A view that exists on the phone, with what animations have changed. */
export type NativeView = {
  node: ViewNode;
  props: Props;
  /** Its corner in the view around it. */
  x: number;
  y: number;
  width: number;
  height: number;
  matrix: Matrix;
  scroll: Point;
  parent: NativeView | null;
  /** In the order in which Android draws them. The last one is touched first. */
  children: NativeView[];
};

/**
 * The windows of the app, the lowest first: the pages, then open sheets, then what lies over sheets, then dialogs. In
 * the view tree, sheets and dialogs stand wherever the script has put them.
 *
 * React Native leaves out views without a look or a task of their own (`ViewShadowNode::initialize`). Their children
 * belong to the next view around them (`sliceChildShadowNodeViewPairs`).
 */
export function readWindows(tree: ViewTree): NativeView[] {
  const inner: NativeView[] = [];

  const build = (node: ViewNode, x: number, y: number, parent: NativeView | null): NativeView => {
    const props = tree.propsOf(node);
    const { width, height, scroll } = tree.boxOf(node);
    const view = { node, props, x, y, width, height, matrix: matrixOf(props, { width, height }), scroll, parent };
    const native: NativeView = { ...view, children: [] };
    native.children = isAtomic(node) ? [] : childrenOf(native);
    return native;
  };

  const childrenOf = (parent: NativeView): NativeView[] => {
    const found: NativeView[] = [];
    const collect = (nodes: ViewNode[], left: number, top: number) => {
      for (const node of nodes) {
        const props = tree.propsOf(node);
        if (props.display === 'none') continue;
        const box = tree.boxOf(node);
        if (ownWindows.has(node.name)) {
          const window = tree.windowOf(node);
          if (window)
            inner.push(
              build({ ...node, props: { ...props, pointerEvents: window.pointerEvents } }, window.x, window.y, null),
            );
          continue;
        }
        const [x, y] = [left + box.x, top + box.y];
        if (holdsChildren(node.name, props)) found.push(build(node, x, y, parent));
        else {
          // It has a look, but its children are drawn beside it.
          if (isDrawn(props)) found.push({ ...build({ ...node, children: [] }, x, y, parent), node });
          collect(node.children, x, y);
        }
      }
    };
    collect(shownChildren(tree, parent.node), 0, 0);
    return inDrawingOrder(found);
  };

  const { width, height } = tree.screen;
  const page: ViewNode = {
    tag: 0,
    name: 'root',
    props: {},
    children: tree.surfaces.get(pages.tag) ?? [],
    handle: null,
  };
  const root: NativeView = {
    ...{ node: page, props: {}, x: 0, y: 0, width, height, matrix: identity, scroll: { x: 0, y: 0 }, parent: null },
    children: [],
  };
  root.children = childrenOf(root);
  const rankOf = ({ node }: NativeView) => tree.windowOf(node)!.rank;
  return [root, ...inner.sort((a, b) => rankOf(a) - rankOf(b))];
}

/** Where a point of a view is on the screen, with all transforms and scrolling. */
export function toScreen(view: NativeView, point: Point): Point {
  const placed = apply(view.matrix, point);
  const scroll = view.parent?.scroll ?? { x: 0, y: 0 };
  const around = { x: placed.x + view.x - scroll.x, y: placed.y + view.y - scroll.y };
  return view.parent ? toScreen(view.parent, around) : around;
}

type Bounds = { left: number; top: number; right: number; bottom: number };
export function boundsOnScreen(view: NativeView): Bounds {
  const a = toScreen(view, { x: 0, y: 0 });
  const b = toScreen(view, { x: view.width, y: view.height });
  return { left: Math.min(a.x, b.x), top: Math.min(a.y, b.y), right: Math.max(a.x, b.x), bottom: Math.max(a.y, b.y) };
}

/** Whether a listener can see the view, though perhaps only after scrolling to it. */
export function isVisible(view: NativeView): boolean {
  let own = boundsOnScreen(view);
  return pathOf(view).every((around) => {
    if (Number(around.props.opacity ?? 1) < 0.01) return false;
    if (around === view || !clips(around)) return true;
    const bounds = boundsOnScreen(around);
    const { left, top, right, bottom } = bounds;
    const isInside = own.left < right && own.right > left && own.top < bottom && own.bottom > top;
    if (isScrollView(around.node)) own = bounds;
    return isInside || isScrollView(around.node);
  });
}

export const withInner = (view: NativeView): NativeView[] => [view, ...view.children.flatMap(withInner)];

export const pathOf = (view: NativeView): NativeView[] => [view, ...(view.parent ? pathOf(view.parent) : [])];

export const clips = ({ node, props }: NativeView) =>
  isScrollView(node) || ['hidden', 'scroll'].includes(props.overflow);

/** Texts and drawings are one view on a phone, with all that stands in them. */
const isAtomic = ({ name }: ViewNode) => /^(RCTText|AndroidTextInput|RNSVGSvgViewAndroid)$/.test(name);

/** Only the page in front is in the window, and what it leaves visible (`ScreenStack.onUpdate`). */
function shownChildren(tree: ViewTree, node: ViewNode): ViewNode[] {
  if (node.name === 'RNCViewPager') return node.children.slice(tree.pagers.pageOf(node), tree.pagers.pageOf(node) + 1);
  if (node.name !== 'RNSScreenStack' && node.name !== 'RNSScreenContainer') return node.children;
  const active = node.children.filter(({ props }) => props.activityState !== 0);
  if (node.name === 'RNSScreenContainer') return active;
  const isTransparent = ({ props }: ViewNode) => /^(containedT|t)ransparentModal$/.test(props.stackPresentation);
  return active.slice(Math.max(0, active.map(isTransparent).lastIndexOf(false)));
}

const inDrawingOrder = (views: NativeView[]) =>
  views
    .map((view, index) => ({
      view,
      index,
      order: view.props.position === 'static' ? 0 : Number(view.props.zIndex ?? 0),
    }))
    .sort((a, b) => a.order - b.order || a.index - b.index)
    .map(({ view }) => view);

function holdsChildren(name: string, props: Props): boolean {
  if (name !== 'RCTView') return true;
  return Boolean(
    props.collapsable === false ||
    props.pointerEvents === 'none' ||
    props.pointerEvents === 'box-only' ||
    props.nativeID ||
    props.accessible ||
    (props.opacity ?? 1) !== 1 ||
    props.transform?.length ||
    props.zIndex !== undefined ||
    ['hidden', 'scroll'].includes(props.overflow) ||
    props.elevation ||
    props.shadowColor ||
    props.filter?.length ||
    props.accessibilityViewIsModal ||
    props.accessibilityElementsHidden ||
    props.accessibilityOrder?.length ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    props.removeClippedSubviews ||
    Object.keys(props).some((key) => /^on(Touch|Responder|Start|Move|Pointer|Click)/.test(key) && props[key]),
  );
}

const isDrawn = (props: Props): boolean =>
  Boolean(
    props.backgroundColor ||
    props.testID ||
    props.boxShadow?.length ||
    props.experimental_backgroundImage?.length ||
    props.focusable ||
    props.outlineWidth ||
    props.renderToHardwareTextureAndroid ||
    Object.keys(props).some((key) => /^border.*Width$/.test(key) && props[key] != null),
  );
