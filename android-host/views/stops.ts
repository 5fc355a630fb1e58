import { screen } from '../phone/screen';
import { boundsOnScreen, isVisible, readWindows, type NativeView } from './nativeViews';
import { textOf, type Props, type ViewNode, type ViewTree } from './viewTree';

/**
 * Where a screen reader stops in the window in front, in its order: `button: Play`, or `radio: 1.5× (selected)`. A stop
 * without a name is a fault.
 *
 * The order is Android's (`ViewGroup.ChildListForAccessibility`): what lies above comes first. What overlaps in height
 * is read by left edge, by top edge, and then the taller first.
 */
export function readStops(tree: ViewTree): string[] {
  const windows = readWindows(tree);
  // A sheet or dialog hides what lies below it.
  const isInFront = ({ node }: NativeView) => /^(root|TrueSheetView|RCTModalHostView)$/.test(node.name);
  const front = windows.slice(windows.map(isInFront).lastIndexOf(true));
  return front.flatMap((window) => stopsIn(tree, window));
}

function stopsIn(tree: ViewTree, view: NativeView): string[] {
  const { props, node } = view;
  if (isHidden(props)) return [];
  const inner = () => [...view.children].sort(compare).flatMap((child) => stopsIn(tree, child));
  if (!isStop(view) || !isVisible(view)) return inner();
  return [describe(view), ...(node.name === 'RCTText' ? linksIn(node) : []), ...inner()];
}

const isHidden = (props: Props) =>
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.accessibilityElementsHidden === true ||
  String(props['aria-hidden']) === 'true';

/** A view that says it is one, a field, and a text that belongs to no other stop. */
function isStop(view: NativeView): boolean {
  const { props, node } = view;
  if (props.importantForAccessibility === 'no') return false;
  if (props.accessible || node.name === 'AndroidTextInput') return true;
  return (node.name === 'RCTText' || Boolean(props.accessibilityLabel)) && !isWithinStop(view) && nameOf(view) !== '';
}
const isWithinStop = ({ parent }: NativeView): boolean =>
  parent !== null && (Boolean(parent.props.accessible) || isWithinStop(parent));

function describe(view: NativeView): string {
  const { props } = view;
  const { disabled, selected, checked, expanded, busy } = props.accessibilityState ?? {};
  const { text: value } = props.accessibilityValue ?? {};
  const notes = [
    disabled && 'disabled',
    selected && 'selected',
    checked !== undefined && (checked === 'mixed' ? 'partly checked' : checked ? 'checked' : 'not checked'),
    expanded !== undefined && (expanded ? 'expanded' : 'collapsed'),
    busy && 'busy',
    value,
  ].filter(Boolean);
  const role = props.accessibilityRole ?? props.role ?? (view.node.name === 'AndroidTextInput' ? 'field' : 'text');
  return `${role}: ${nameOf(view)}${notes.length ? ` (${notes.join(', ')})` : ''}`;
}

/** Without a label, a stop is named after the texts within it that are no stops themselves. */
function nameOf({ node, props, children }: NativeView): string {
  if (props.accessibilityLabel) return props.accessibilityLabel;
  if (node.name === 'RCTText') return textOf(node).trim();
  if (node.name === 'AndroidTextInput') return props.text || props.placeholder || '';
  const spoken = children.filter((child) => !isHidden(child.props) && !child.props.accessible);
  return spoken.map(nameOf).filter(Boolean).join(', ');
}

/** Texts within a text are stops only with the role "link". */
const linksIn = (text: ViewNode): string[] =>
  text.children.flatMap((child) =>
    child.props.accessibilityRole === 'link' ? [`link: ${textOf(child).trim()}`] : linksIn(child),
  );

function compare(a: NativeView, b: NativeView): number {
  const [p, q] = [inPixels(a), inPixels(b)];
  if (p.bottom <= q.top) return -1;
  if (p.top >= q.bottom) return 1;
  return p.left - q.left || p.top - q.top || q.bottom - q.top - (p.bottom - p.top);
}
function inPixels(view: NativeView) {
  const { left, top, bottom } = boundsOnScreen(view);
  const [x, y, end] = [left, top, bottom].map((place) => Math.round(place * screen.scale)) as [number, number, number];
  return { left: x, top: y, bottom: end };
}
