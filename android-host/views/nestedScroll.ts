import type { ViewNode, ViewTree } from './viewTree';

/**
 * Who follows a finger that moves down on a scroll view. With `nestedScrollEnabled`, Android asks what lies around it
 * first: the next scroll view passes the question on, and the sheet takes the whole way if that one stands at its top
 * (`ScrollView.onNestedScrollAccepted`, `BottomSheetBehavior.onNestedPreScroll`).
 */
export function findPulledDown(tree: ViewTree, scroller: ViewNode): 'scroller' | 'sheet' {
  const around = tree.all().filter((view) => view !== scroller && holds(view, scroller));
  const sheet = around.filter(({ name }) => name === 'TrueSheetView').at(-1);
  if (!sheet || sheet.props.draggable === false) return 'scroller';
  const takesPart = ({ props, tag }: ViewNode) => props.nestedScrollEnabled || sheet.props.scrollableHandle === tag;
  if (!takesPart(scroller)) return 'scroller';
  const outer = around.filter((view) => view.name === 'RCTScrollView' && holds(sheet, view)).at(0) ?? scroller;
  return takesPart(outer) && tree.boxOf(outer).scroll.y <= 0 ? 'sheet' : 'scroller';
}

const holds = (view: ViewNode, inner: ViewNode): boolean =>
  view.children.some((child) => child.tag === inner.tag || holds(child, inner));
