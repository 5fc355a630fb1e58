import { screen } from '../phone/screen';
import { isVisible, readWindows, toScreen, type NativeView } from './nativeViews';
import { textOf, type ViewNode, type ViewTree } from './viewTree';

/**
 * What a screen reader stops at in the window in front, in its order, as "role: name".
 *
 * Android sorts overlapping views by their left edge, then by their top edge, then the taller one comes first
 * (`ViewGroup.ViewLocationHolder`). `zIndex` and the order in the script play no part. Of what stands within a text, only
 * links are stops (`ReactTextViewAccessibilityDelegate`).
 */
export function readStops(tree: ViewTree): string[] {
  const stops: string[] = [];
  const read = (view: NativeView, isInStop: boolean): void => {
    const { accessible, accessibilityLabel, accessibilityRole, importantForAccessibility } = view.props;
    if (importantForAccessibility === 'no-hide-descendants' || !isVisible(view)) return;
    if (accessible || (view.node.name === 'RCTText' && !isInStop))
      stops.push(`${accessibilityRole ?? 'text'}: ${accessibilityLabel ?? textOf(view.node)}`);
    if (view.node.name === 'RCTText') stops.push(...linksIn(view.node).map((link) => `link: ${textOf(link)}`));
    for (const child of [...view.children].sort(inReadingOrder)) read(child, isInStop || accessible === true);
  };
  const front = readWindows(tree)
    .filter(({ node }) => node.name !== 'TrueSheetOverlayView')
    .at(-1)!;
  read(front, false);
  return stops;
}

const linksIn = (text: ViewNode): ViewNode[] =>
  text.children.flatMap((child) => (child.props.accessibilityRole === 'link' ? [child] : linksIn(child)));

function inReadingOrder(first: NativeView, second: NativeView): number {
  const [a, b] = [first, second].map(boundsOf) as [Bounds, Bounds];
  if (a.bottom <= b.top) return -1;
  if (a.top >= b.bottom) return 1;
  return a.left - b.left || a.top - b.top || b.bottom - b.top - (a.bottom - a.top);
}

type Bounds = { left: number; top: number; bottom: number };

function boundsOf(view: NativeView): Bounds {
  const start = toScreen(view, { x: 0, y: 0 });
  const end = toScreen(view, { x: view.width, y: view.height });
  return {
    left: Math.round(start.x * screen.scale),
    top: Math.round(start.y * screen.scale),
    bottom: Math.round(end.y * screen.scale),
  };
}
