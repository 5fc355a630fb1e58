import type { Node } from 'yoga-layout/load';
import { screen } from '../phone/phone';
import { contentOf, footerOf } from './sheets';
import type { Layout, Props, ViewNode, ViewTree } from './viewTree';

type Yoga = Awaited<ReturnType<typeof import('yoga-layout/load').loadYoga>>;
type Setter = (value: never) => void;

/**
 * Computes size and position of the views with the layout engine of Android. Text is only estimated, so positions are
 * not exact.
 */
export async function loadLayout(): Promise<Layout> {
  const { loadYoga } = await import('yoga-layout/load');
  const yoga = await loadYoga();
  const config = yoga.Config.create();
  config.setPointScaleFactor(screen.scale);
  // React Native lays out with the old faults of this engine, and so does a phone.
  config.setErrata(yoga.ERRATA_ALL);
  const applyStyle = createStyler(yoga);

  const build = (view: ViewNode, tree: ViewTree, built: Map<ViewNode, Node>): Node => {
    const node = yoga.Node.createWithConfig(config);
    built.set(view, node);
    applyStyle(node, view.name, tree.propsOf(view));
    if (view.name === 'TrueSheetView') {
      node.setWidth(screen.width);
      node.setHeight(tree.sheets.heightOf(view, naturalHeight(view, tree)));
    }
    if (view.name === 'RCTModalHostView') {
      node.setPositionType(yoga.POSITION_TYPE_ABSOLUTE);
      node.setWidth(screen.width);
      node.setHeight(screen.height);
    }
    if (view.name === 'RCTText' || view.name === 'AndroidTextInput' || typeof view.props.markdown === 'string') {
      const measure = textMeasure(view);
      node.setMeasureFunc((room, mode) => {
        const size = measure(mode === yoga.MEASURE_MODE_UNDEFINED ? Infinity : room);
        return mode === yoga.MEASURE_MODE_EXACTLY ? { ...size, width: room } : size;
      });
    } else view.children.forEach((child, index) => node.insertChild(build(child, tree, built), index));
    return node;
  };

  /** The height that a sheet's content wants, with a footer that floats over its end. */
  const naturalHeight = (sheet: ViewNode, tree: ViewTree): number =>
    [contentOf(sheet), footerOf(sheet)].reduce((sum, part) => {
      if (!part) return sum;
      const node = build(part, tree, new Map());
      node.setPositionType(yoga.POSITION_TYPE_RELATIVE);
      node.calculateLayout(screen.width, undefined, yoga.DIRECTION_LTR);
      const { height } = node.getComputedLayout();
      node.freeRecursive();
      return sum + height;
    }, 0);

  return (views, tree) => {
    const { boxes } = tree;
    const built = new Map<ViewNode, Node>();
    const root = yoga.Node.createWithConfig(config);
    root.setWidth(screen.width);
    root.setHeight(screen.height);
    views.forEach((view, index) => root.insertChild(build(view, tree, built), index));
    root.calculateLayout(screen.width, screen.height, yoga.DIRECTION_LTR);

    const place = (view: ViewNode, parent: number | null) => {
      const { left: x, top: y, width, height } = built.get(view)!.getComputedLayout();
      boxes.set(view.tag, { x, y, width, height, parent, scroll: boxes.get(view.tag)?.scroll ?? { x: 0, y: 0 } });
      if (view.name !== 'RCTText') for (const child of view.children) place(child, view.tag);
    };
    for (const view of views) place(view, null);
    root.freeRecursive();
  };
}

/** Estimates the width of a letter: half the font size, or the whole for East Asian letters. */
function textMeasure(view: ViewNode): (room: number) => { width: number; height: number } {
  const fontSize = fontSizeOf(view) ?? 14;
  const lineHeight = view.props.lineHeight ?? Math.round(fontSize * 1.3);
  const text: string = lettersOf(view) || view.props.text || view.props.markdown || ' ';
  return (room) => {
    const widths = text
      .split('\n')
      .map((line) => [...line].reduce((sum, c) => sum + fontSize * (c > '\u2e7f' ? 1 : 0.52), 0));
    const lines = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / room)), 0);
    const shown = view.props.numberOfLines > 0 ? Math.min(lines, view.props.numberOfLines) : lines;
    return { width: Math.min(room, Math.max(...widths)), height: shown * lineHeight };
  };
}
const lettersOf = (view: ViewNode): string =>
  view.name === 'RCTRawText' ? view.props.text : view.children.map(lettersOf).join('');
const fontSizeOf = (view: ViewNode): number | undefined =>
  view.props.fontSize ?? view.children.map(fontSizeOf).find(Boolean);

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
