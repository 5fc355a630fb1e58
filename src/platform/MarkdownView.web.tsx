import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import {
  EnrichedMarkdownText,
  type EnrichedMarkdownTextProps,
  type MarkdownStyle,
} from 'react-native-enriched-markdown';

type Style = { [name: string]: unknown; fontFamily?: unknown };

// The browser's elements have their looks in their style attributes. On a phone, code inside a link looks like the link,
// and a quoted paragraph like the quote.
const style = document.createElement('style');
style.textContent =
  'a code { color: inherit !important; font: inherit !important } blockquote p { color: inherit !important }';
document.head.append(style);

/** The library's browser half ignores the system's text size, and the weight of a face such as "Inter_600SemiBold". */
export function MarkdownView({ markdownStyle, maxFontSizeMultiplier, ...props }: EnrichedMarkdownTextProps) {
  const { fontScale } = useWindowDimensions();
  const scale = Math.min(fontScale, maxFontSizeMultiplier || Infinity);
  const style = useMemo(() => adaptStyle({ ...markdownStyle }, scale) as MarkdownStyle, [markdownStyle, scale]);
  return <EnrichedMarkdownText {...props} markdownStyle={style} />;
}

function adaptStyle(style: Style, scale: number): Style {
  const adapted = Object.entries(style).map(([name, value]) => {
    if (typeof value === 'object' && value !== null) return [name, adaptStyle(value as Style, scale)];
    const isTextSize = name === 'fontSize' || name === 'lineHeight';
    return [name, isTextSize ? (value as number) * scale : value];
  });
  // Chinese, Japanese and Korean letters come from another font, which knows only the weight.
  const weight = /_([1-9]00)/.exec(String(style.fontFamily))?.[1];
  return { ...Object.fromEntries(adapted), ...(weight && { fontWeight: weight }) };
}
