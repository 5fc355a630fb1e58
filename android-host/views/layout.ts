import type { Node } from 'yoga-layout/load';
import { screen } from '../phone/screen';
import { contentOf, footerOf } from './sheets';
import { isTextView, type Texts } from './texts';
import type { Props, ViewNode, ViewTree } from './viewTree';

type Yoga = Awaited<ReturnType<typeof import('yoga-layout/load').loadYoga>>;
type Setter = (value: never) => void;
/** A view with its place in the layout engine's tree. */
type Entry = { view: ViewNode; props: Props; node: Node; children: Entry[]; parent: Entry | null };

/**
 * Computes size and position of the views with the layout engine of Android. Only what has changed is computed anew: a
 * commit of the script keeps the objects of all other views.
 */
export async function loadLayout(texts: Texts) {
  const { loadYoga } = await import('yoga-layout/load');
  // It would load itself with Node's `fetch`, whose parser comes later and needs globals that the launch removes.
  Reflect.deleteProperty(globalThis, 'fetch');
  const yoga = await loadYoga();
  const config = yoga.Config.create();
  config.setPointScaleFactor(screen.scale);
  // React Native lays out with the old faults of this engine, and so does a phone.
  config.setErrata(yoga.ERRATA_ALL);
  const applyStyle = createStyler(yoga);
  const entries = new Map<number, Entry>();
  const roots = new Map<number, Entry>();
  const naturalHeights = new WeakMap<ViewNode, number>();
  const modeOf = (mode: number) =>
    mode === yoga.MEASURE_MODE_EXACTLY ? 'exactly' : mode === yoga.MEASURE_MODE_UNDEFINED ? 'undefined' : 'at most';

  const create = (view: ViewNode, props: Props, tree: ViewTree): Node => {
    const node = yoga.Node.createWithConfig(config);
    applyStyle(node, view.name, props);
    if (isTextView(view)) node.setMeasureFunc((room, mode) => texts.measure({ ...view, props }, room, modeOf(mode)));
    // The window of a dialog is as large as the screen (`ReactModalHostView.onSizeChanged`).
    if (view.name === 'RCTModalHostView') {
      node.setWidth(screen.width);
      node.setHeight(screen.height);
    }
    if (view.name === 'TrueSheetView') {
      node.setWidth(screen.width);
      node.setHeight(tree.sheets.heightOf(view, naturalHeight(view, tree)));
    }
    return node;
  };

  /** The height that a sheet's content wants, with a footer that floats over its end. */
  const naturalHeight = (sheet: ViewNode, tree: ViewTree): number => {
    const build = (view: ViewNode): Node => {
      const node = create(view, tree.propsOf(view), tree);
      childrenOf(view).forEach((child, index) => node.insertChild(build(child), index));
      return node;
    };
    const heightOf = (part: ViewNode): number => {
      const node = build(part);
      node.setPositionType(yoga.POSITION_TYPE_RELATIVE);
      node.calculateLayout(screen.width, undefined, yoga.DIRECTION_LTR);
      const { height } = node.getComputedLayout();
      node.freeRecursive();
      return height;
    };
    return [contentOf(sheet), footerOf(sheet)].reduce((sum, part) => {
      if (part && !naturalHeights.has(part)) naturalHeights.set(part, heightOf(part));
      return sum + (part ? naturalHeights.get(part)! : 0);
    }, 0);
  };

  const detach = (entry: Entry) => {
    if (!entry.parent) return;
    entry.parent.node.removeChild(entry.node);
    entry.parent.children = entry.parent.children.filter((child) => child !== entry);
    entry.parent = null;
  };
  const setChildren = (entry: Entry, children: Entry[]) => {
    const isSame =
      children.length === entry.children.length && children.every((c, index) => c === entry.children[index]);
    if (isSame) return;
    [...entry.children, ...children].forEach(detach);
    children.forEach((child, index) => {
      entry.node.insertChild(child.node, index);
      child.parent = entry;
    });
    entry.children = children;
  };
  /** The engine can't take a style back, so a view with another style gets a new node. */
  const restyle = (entry: Entry, view: ViewNode, tree: ViewTree) => {
    const { node, parent, children } = entry;
    entry.props = tree.propsOf(view);
    entry.node = create(view, entry.props, tree);
    children.forEach((child, index) => {
      node.removeChild(child.node);
      entry.node.insertChild(child.node, index);
    });
    if (parent) {
      parent.node.removeChild(node);
      parent.node.insertChild(entry.node, parent.children.indexOf(entry));
    }
    node.free();
  };
  const forget = (entry: Entry) => {
    for (const child of [...entry.children]) {
      detach(child);
      forget(child);
    }
    if (entries.get(entry.view.tag) === entry) entries.delete(entry.view.tag);
    entry.node.free();
  };

  const update = (view: ViewNode, tree: ViewTree): Entry => {
    const known = entries.get(view.tag);
    if (known?.view === view) return known;
    const entry = known ?? {
      view,
      props: {},
      node: create(view, tree.propsOf(view), tree),
      children: [],
      parent: null,
    };
    const hasNewText = isTextView(view) && known?.view.children !== view.children;
    if (known && (hasNewText || view.props !== known.view.props || view.name === 'TrueSheetView'))
      restyle(entry, view, tree);
    entry.view = view;
    entries.set(view.tag, entry);
    const before = entry.children;
    setChildren(
      entry,
      childrenOf(view).map((child) => update(child, tree)),
    );
    for (const child of before) if (!child.parent) removed.add(child);
    return entry;
  };
  const removed = new Set<Entry>();

  const place = ({ view, node, children }: Entry, parent: number | null, tree: ViewTree) => {
    const before = tree.boxes.get(view.tag);
    if (before?.parent === parent && !node.hasNewLayout()) return;
    node.markLayoutSeen();
    const { left: x, top: y, width, height } = node.getComputedLayout();
    tree.boxes.set(view.tag, { x, y, width, height, parent, scroll: before?.scroll ?? { x: 0, y: 0 } });
    for (const child of children) place(child, view.tag, tree);
  };

  return {
    /** Lays out one root. `restyled`: views that an animation has changed since. */
    run(surface: number, views: ViewNode[], tree: ViewTree, restyled: Iterable<number> = []) {
      const empty: ViewNode = { tag: -surface, name: 'root', props: {}, children: [], handle: null };
      const root = roots.get(surface) ?? {
        view: empty,
        props: {},
        node: yoga.Node.createWithConfig(config),
        children: [],
        parent: null,
      };
      roots.set(surface, root);
      for (const tag of restyled) {
        const entry = entries.get(tag);
        if (entry) restyle(entry, entry.view, tree);
      }
      const before = root.children;
      setChildren(
        root,
        views.map((view) => update(view, tree)),
      );
      for (const entry of [...before, ...removed])
        if (!entry.parent && entries.get(entry.view.tag) === entry) forget(entry);
      removed.clear();
      root.node.setWidth(screen.width);
      root.node.setHeight(screen.height);
      root.node.calculateLayout(screen.width, screen.height, yoga.DIRECTION_LTR);
      for (const entry of root.children) place(entry, null, tree);
    },
  };
}

/** A text is one view, with all that stands in it. */
const childrenOf = (view: ViewNode) => (isTextView(view) ? [] : view.children);

/** Views that Android makes as large as their parent. */
const fillsParent = new Set(['RNSScreen', 'RNSModalScreen']);
const stretches = new Set(['RNSScreenContentWrapper', 'RNCSafeAreaProvider']);

function createStyler(yoga: Yoga) {
  const edges: Record<string, number> = {
    '': yoga.EDGE_ALL,
    Horizontal: yoga.EDGE_HORIZONTAL,
    Vertical: yoga.EDGE_VERTICAL,
    Top: yoga.EDGE_TOP,
    Bottom: yoga.EDGE_BOTTOM,
    Left: yoga.EDGE_LEFT,
    Right: yoga.EDGE_RIGHT,
    Start: yoga.EDGE_START,
    End: yoga.EDGE_END,
  };
  const numbers = ['flex', 'flexGrow', 'flexShrink', 'aspectRatio'];
  const lengths = ['width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight', 'flexBasis'];
  const choices: [property: string, constants: string, setter?: string][] = [
    ['flexDirection', 'FLEX_DIRECTION'],
    ['justifyContent', 'JUSTIFY'],
    ['alignItems', 'ALIGN'],
    ['alignSelf', 'ALIGN'],
    ['alignContent', 'ALIGN'],
    ['overflow', 'OVERFLOW'],
    ['display', 'DISPLAY'],
    ['position', 'POSITION_TYPE', 'setPositionType'],
  ];
  const wraps: Record<string, number> = {
    wrap: yoga.WRAP_WRAP,
    nowrap: yoga.WRAP_NO_WRAP,
    'wrap-reverse': yoga.WRAP_WRAP_REVERSE,
  };
  const setterOf = (property: string) => `set${property[0]!.toUpperCase()}${property.slice(1)}` as keyof Node;
  const set = (node: Node, setter: string, value: unknown) =>
    (node[setter as keyof Node] as unknown as Setter).call(node, value as never);

  const applyEdges = (node: Node, props: Props) => {
    for (const [suffix, edge] of Object.entries(edges)) {
      const margin = props[`margin${suffix}`];
      const padding = props[`padding${suffix}`];
      const border = props[`border${suffix}Width`];
      // "horizontal" is a property of scroll views.
      const position = /^(Horizontal|Vertical)?$/.test(suffix) ? undefined : props[suffix.toLowerCase()];
      if (margin != null) node.setMargin(edge, margin);
      if (padding != null) node.setPadding(edge, padding);
      if (typeof border === 'number') node.setBorder(edge, border);
      if (position != null) node.setPosition(edge, position);
    }
  };

  return (node: Node, name: string, props: Props) => {
    for (const property of lengths)
      if (props[property] != null && props[property] !== '') set(node, setterOf(property), props[property]);
    for (const property of numbers)
      if (typeof props[property] === 'number') set(node, setterOf(property), props[property]);
    for (const [property, constants, setter] of choices) {
      const constant = `${constants}_${String(props[property]).replace(/-/g, '_').toUpperCase()}`;
      if (constant in yoga) set(node, setter ?? setterOf(property), yoga[constant as keyof Yoga]);
    }
    if (props.flexWrap) node.setFlexWrap(wraps[props.flexWrap]!);
    applyEdges(node, props);
    if (props.gap != null) node.setGap(yoga.GUTTER_ALL, props.gap);
    if (props.rowGap != null) node.setGap(yoga.GUTTER_ROW, props.rowGap);
    if (props.columnGap != null) node.setGap(yoga.GUTTER_COLUMN, props.columnGap);

    if (fillsParent.has(name)) {
      node.setPositionType(yoga.POSITION_TYPE_ABSOLUTE);
      node.setPosition(yoga.EDGE_ALL, 0);
      node.setWidth('100%');
      node.setHeight('100%');
    }
    if (stretches.has(name)) node.setFlex(1);
    if (name === 'RNSScreenStackHeaderConfig') node.setPositionType(yoga.POSITION_TYPE_ABSOLUTE);
  };
}
