// Replaces react-native-web's Text (see metro.config.js), which ignores onTextLayout and the system's text size.
import { forwardRef, useContext, useLayoutEffect, useRef, type Ref } from 'react';
import type { TextLayoutLine, TextProps, TextStyle } from 'react-native';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import HostText from 'react-native-web/dist/exports/Text';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';
import { breakAddresses } from './breakAddresses';
import { useFittingText } from './fitText';
import { scaleFont } from './fontScale';

/** The lines of a text element, as Android's onTextLayout reports them. Joined, their texts give the whole text. */
export function measureLines(element: HTMLElement): TextLayoutLine[] {
  const nodes: { node: Text; start: number }[] = [];
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  let text = '';
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    nodes.push({ node, start: text.length });
    text += node.data;
  }
  const range = document.createRange();
  const at = (index: number) => {
    let n = nodes.length - 1;
    while (nodes[n]!.start > index) n--;
    return nodes[n]!;
  };
  const rectsOf = (start: number, end: number) => {
    const a = at(start),
      b = at(end - 1);
    range.setStart(a.node, start - a.start);
    range.setEnd(b.node, end - b.start);
    return Array.from(range.getClientRects());
  };
  const middleOf = (index: number) => {
    const r = rectsOf(index, index + 1);
    const last = r[r.length - 1];
    return last ? (last.top + last.bottom) / 2 : null;
  };
  if (!text || element.getClientRects().length === 0) return [];
  const style = getComputedStyle(element),
    box = element.getBoundingClientRect();
  const left = box.left + element.clientLeft + parseFloat(style.paddingLeft);
  const top = box.top + element.clientTop + parseFloat(style.paddingTop);
  const bottom = box.bottom - parseFloat(style.borderBottomWidth) - parseFloat(style.paddingBottom);
  const found: { text: string; x: number; width: number; middle: number }[] = [];
  for (let start = 0; start < text.length;) {
    const middle = middleOf(start) ?? found[found.length - 1]?.middle ?? 0;
    const half = (rectsOf(start, start + 1)[0]?.height ?? 10) / 2;
    let low = start + 1,
      high = text.length; // the first index on a later line
    while (low < high) {
      const mid = (low + high) >> 1;
      const m = middleOf(mid);
      if (m != null && m > middle + half) high = mid;
      else low = mid + 1;
    }
    if (low < text.length && /[\uDC00-\uDFFF]/.test(text[low]!)) low--;
    const rects = rectsOf(start, low).filter((r) => Math.abs((r.top + r.bottom) / 2 - middle) <= half);
    const x = Math.min(...rects.map((r) => r.left)),
      right = Math.max(...rects.map((r) => r.right));
    found.push({ text: text.slice(start, low), x: x - left, width: right - x, middle });
    start = low;
  }
  const first = found[0]!.middle;
  const pitch = parseFloat(style.lineHeight) || (bottom - top) / found.length;
  return found.map((line) => ({
    text: line.text,
    x: line.x,
    width: line.width,
    y: line.middle - first,
    height: pitch,
    ascender: 0,
    descender: 0,
    capHeight: 0,
    xHeight: 0,
  }));
}

/** Equal for texts whose lines break alike. Reading it costs far less than finding the lines. */
function describeLayout(element: HTMLElement): string {
  const { width, height } = element.getBoundingClientRect();
  return [width, height, element.className, element.style.cssText, element.textContent].join('\n');
}

/**
 * A face such as "Inter_700Bold" has no Chinese, Japanese or Korean letters. Android takes them from its own font in the
 * weight of the face. A browser does so only if the style names the weight.
 */
function withWeightOfFace(style: TextProps['style']): TextProps['style'] {
  const weight = /_([1-9]00)/.exec(StyleSheet.flatten(style)?.fontFamily ?? '')?.[1];
  return weight ? [style, { fontWeight: weight } as TextStyle] : style;
}

// Each face is loaded as weight 400. The browser would draw "Inter_700Bold" even bolder for the style above.
const acceptAnyWeight = (face: FontFace) => {
  face.weight = '100 900';
};
document.fonts.forEach(acceptAnyWeight);
document.fonts.addEventListener('loadingdone', ({ fontfaces }) => fontfaces.forEach(acceptAnyWeight));

/** Android's name for lines of like length. The style would also break a text that must stay on one line. */
const BALANCED = { textWrap: 'balance' } as TextStyle;

/** A browser keeps a text as wide as its longest word, even beyond its box; a phone breaks the word. */
const SHRINKS = { minWidth: 0, wordWrap: 'anywhere' } as TextStyle;

const Text = forwardRef(function Text({ onTextLayout, ...props }: TextProps, forwarded: Ref<any>) {
  // Inside a text a <button> would be a box of its own and break the lines: there the role alone says what it is.
  const role = useContext(TextAncestorContext) ? (props.role ?? props.accessibilityRole) : undefined;
  const element = useRef<HTMLElement | null>(null);
  const handler = useRef(onTextLayout);
  handler.current = onTextLayout;
  const last = useRef('');
  const report = useRef(() => {
    if (!handler.current || !element.current) return;
    const layout = describeLayout(element.current);
    if (layout === last.current) return;
    last.current = layout;
    const lines = measureLines(element.current);
    if (lines.length > 0) handler.current({ nativeEvent: { lines, target: 0 } } as any);
  }).current;
  const wanted = onTextLayout != null;
  const observer = useRef<ResizeObserver | null>(null);
  useLayoutEffect(() => {
    if (!wanted) return;
    observer.current = new ResizeObserver(report);
    const measureAnew = () => {
      last.current = '';
      report();
    };
    document.fonts.addEventListener('loadingdone', measureAnew);
    return () => {
      observer.current?.disconnect();
      document.fonts.removeEventListener('loadingdone', measureAnew);
    };
  }, [wanted, report]);
  // Observed anew, the text is measured right before the next frame, and not while a whole list is still being drawn.
  useLayoutEffect(() => {
    if (!wanted || !element.current) return;
    observer.current!.unobserve(element.current);
    observer.current!.observe(element.current);
  });
  useFittingText(element, props.adjustsFontSizeToFit === true);
  return (
    <HostText
      {...props}
      {...(role && { accessibilityRole: undefined, role: undefined })}
      style={[
        SHRINKS,
        props.textBreakStrategy === 'balanced' && props.numberOfLines !== 1 && BALANCED,
        withWeightOfFace(scaleFont(props.style, props)),
      ]}
      ref={(node: any) => {
        element.current = node;
        if (role) node?.setAttribute('role', role);
        if (typeof forwarded === 'function') forwarded(node);
        else if (forwarded) forwarded.current = node;
      }}
    >
      {/* Where a line may end, a browser ends it even in a text of one line. */}
      {typeof props.children === 'string' && props.numberOfLines !== 1
        ? breakAddresses(props.children)
        : props.children}
    </HostText>
  );
});
export default Text;
