import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import loadCanvasKit, { type CanvasKit, type Paragraph, type TypefaceFontProvider } from 'canvaskit-wasm';
import { screen, toTextPoints } from '../phone/screen';
import { projectFolder } from '../../tools/projectFolder';
import { readMarkdown } from './markdown';
import type { Point } from './matrix';
import type { Props, ViewNode } from './viewTree';

/** A piece of text in one style. */
type Run = { text: string; style: Props; node: ViewNode };
type Size = { width: number; height: number };
type Built = { paragraph: Paragraph; lineHeight: number | null; laidOutAt: number };

/**
 * Measures texts and breaks them into lines as Android does, with the app's own fonts. It follows React Native's
 * `TextLayoutManager` and `TextAttributeProps`: sizes are whole pixels, and a text that wraps takes the whole width.
 */
export class Texts {
  #fonts: TypefaceFontProvider;
  #loaded = new Set<string>();
  #built = new Map<string, Built>();

  constructor(readonly kit: CanvasKit) {
    this.#fonts = kit.TypefaceFontProvider.Make();
  }

  measure(view: ViewNode, room: number, mode: 'exactly' | 'at most' | 'undefined'): Size {
    const runs = runsOf(view);
    const built = this.#build(view, runs);
    const desired = Math.ceil(built.paragraph.getMaxIntrinsicWidth());
    const offered = mode === 'undefined' ? Infinity : Math.floor(room * screen.scale + 0.01);
    const width = mode === 'exactly' ? room * screen.scale : Math.min(desired, offered);
    this.#layOut(built, width);
    const lines = Math.max(1, built.paragraph.getNumberOfLines());
    const height = built.lineHeight ? lines * built.lineHeight : Math.ceil(built.paragraph.getHeight());
    return { width: width / screen.scale, height: height / screen.scale };
  }

  /** The text, ready to be drawn in pixels. */
  paragraphOf(view: ViewNode, width: number): Paragraph {
    const built = this.#build(view, runsOf(view));
    this.#layOut(built, Math.max(width * screen.scale, 1));
    return built.paragraph;
  }

  /** The innermost text at this point, such as a link. */
  innerAt(view: ViewNode, { x, y }: Point, width: number): ViewNode {
    const { pos } = this.paragraphOf(view, width).getGlyphPositionAtCoordinate(x * screen.scale, y * screen.scale);
    let end = 0;
    return runsOf(view).find(({ text }) => pos < (end += text.length))?.node ?? view;
  }

  /** The middle of a text within another one. */
  middleOf(view: ViewNode, inner: ViewNode, width: number): Point {
    const runs = runsOf(view);
    const index = runs.findIndex(({ node }) => node.tag === inner.tag);
    const start = runs.slice(0, index).reduce((sum, { text }) => sum + text.length, 0);
    const { RectHeightStyle, RectWidthStyle } = this.kit;
    const [found] = this.paragraphOf(view, width).getRectsForRange(
      start,
      start + runs[index]!.text.length,
      RectHeightStyle.Max,
      RectWidthStyle.Tight,
    );
    const [left, top, right, bottom] = found!.rect as unknown as [number, number, number, number];
    return { x: (left + right) / 2 / screen.scale, y: (top + bottom) / 2 / screen.scale };
  }

  #layOut(built: Built, width: number): void {
    if (built.laidOutAt === width) return;
    // Half a pixel more: the sum of the widths is no whole number.
    built.paragraph.layout(width + 0.5);
    built.laidOutAt = width;
  }

  #build(view: ViewNode, runs: Run[]): Built {
    const { kit } = this;
    const { numberOfLines, textAlign, ellipsizeMode } = view.props;
    const texts = runs.map(({ text, style }) => [text, styleOf(style)] as const);
    const key = JSON.stringify([texts, numberOfLines, textAlign, screen.fontScale]);
    const known = this.#built.get(key);
    if (known) return known;

    const lineHeights = texts.map(([, { lineHeight }]) => lineHeight ?? 0);
    const lineHeight = Math.max(0, ...lineHeights) || null;
    const [, base] = texts[lineHeights.indexOf(lineHeight ?? 0)] ?? texts[0]!;
    const style = new kit.ParagraphStyle({
      textStyle: { fontSize: base.fontSize, fontFamilies: [base.fontFamily] },
      textAlign: aligns[textAlign] ? kit.TextAlign[aligns[textAlign]!] : kit.TextAlign.Left,
      applyRoundingHack: false,
      ...(numberOfLines > 0 && { maxLines: numberOfLines }),
      ...(numberOfLines > 0 && ellipsizeMode !== 'clip' && { ellipsis: '…' }),
      ...(lineHeight && {
        strutStyle: {
          ...{ strutEnabled: true, forceStrutHeight: true, halfLeading: true, fontFamilies: [base.fontFamily] },
          ...{ fontSize: base.fontSize, heightMultiplier: lineHeight / base.fontSize },
        },
      }),
    });
    const builder = kit.ParagraphBuilder.MakeFromFontProvider(style, this.#fonts);
    for (const [text, { color, fontFamily, fontSize, letterSpacing, isUnderlined, isStruck, background }] of texts) {
      const fontFamilies = [
        fontFamily,
        ...fallbacks.filter(({ letters }) => letters.test(text)).map(({ name }) => name),
      ];
      fontFamilies.forEach((family) => this.#load(family));
      const decoration = (isUnderlined ? kit.UnderlineDecoration : 0) | (isStruck ? kit.LineThroughDecoration : 0);
      const look = {
        color: colorOf(kit, color),
        decoration,
        ...(background && { backgroundColor: colorOf(kit, background) }),
      };
      builder.pushStyle(new kit.TextStyle({ ...look, fontFamilies, fontSize, letterSpacing }));
      builder.addText(text);
      builder.pop();
    }
    const built = { paragraph: builder.build(), lineHeight, laidOutAt: -1 };
    builder.delete();
    built.paragraph.layout(1e6);
    this.#built.set(key, built);
    return built;
  }

  #load(family: string): void {
    if (this.#loaded.has(family)) return;
    this.#loaded.add(family);
    const path = fallbacks.find(({ name }) => name === family)?.path ?? pathOfInter(family);
    if (existsSync(path)) this.#fonts.registerFont(readFileSync(path), family);
  }
}

export const loadTexts = async () =>
  new Texts(
    await loadCanvasKit({ locateFile: (file) => join(projectFolder, 'node_modules/canvaskit-wasm/bin', file) }),
  );

/** Views that measure themselves by their text. */
export const isTextView = ({ name, props }: ViewNode) =>
  name === 'RCTText' || name === 'AndroidTextInput' || typeof props.markdown === 'string';

function runsOf(view: ViewNode): Run[] {
  const { props } = view;
  const runs: Run[] = [];
  const collect = (node: ViewNode, style: Props) => {
    if (node.name === 'RCTRawText') runs.push({ text: inCase(node.props.text, style), style, node });
    for (const child of node.children) {
      const inner = child.name === 'RCTRawText' ? style : { ...style, ...child.props };
      collect(child.name === 'RCTRawText' ? { ...child, tag: node.tag, handle: node.handle } : child, inner);
    }
  };
  if (typeof props.markdown === 'string')
    runs.push(...readMarkdown(props.markdown, props).map((piece) => ({ ...piece, node: view })));
  else if (view.name === 'RCTText') collect(view, props);
  else {
    const value = props.text ?? props.value ?? props.defaultValue;
    const style = value ? props : { ...props, color: props.placeholderTextColor ?? props.color };
    runs.push({ text: value || props.placeholder || ' ', style, node: view });
  }
  return runs.some(({ text }) => text) ? runs : [{ text: ' ', style: props, node: view }];
}

function inCase(text: string, { textTransform }: Props): string {
  if (textTransform === 'uppercase') return text.toUpperCase();
  if (textTransform === 'lowercase') return text.toLowerCase();
  return textTransform === 'capitalize' ? text.replace(/(^|\s)\p{L}/gu, (first) => first.toUpperCase()) : text;
}

/** Sizes in pixels. `maxFontSizeMultiplier` limits the letters, but neither the line height nor the spacing. */
function styleOf(props: Props) {
  const { allowFontScaling, fontSize = 14, maxFontSizeMultiplier: most, lineHeight, letterSpacing = 0 } = props;
  const scaled = (size: number) => (allowFontScaling === false ? size : toTextPoints(size)) * screen.scale;
  const largest = most >= 1 ? fontSize * most * screen.scale : Infinity;
  return {
    fontFamily: (props.fontFamily as string | undefined) ?? 'Inter_400Regular',
    fontSize: Math.ceil(Math.min(scaled(fontSize), largest) - 0.001),
    lineHeight: lineHeight ? Math.ceil(scaled(lineHeight) - 0.001) : null,
    letterSpacing: scaled(letterSpacing),
    color: props.color as number | undefined,
    background: props.backgroundColor as number | undefined,
    isUnderlined: /underline/.test(props.textDecorationLine),
    isStruck: /line-through/.test(props.textDecorationLine),
  };
}

const aligns: Record<string, 'Left' | 'Center' | 'Right' | 'Justify'> = {
  left: 'Left',
  center: 'Center',
  right: 'Right',
  justify: 'Justify',
};

/** Colours of React Native: 0xaarrggbb as a signed number. */
export function colorOf({ Color }: CanvasKit, color: unknown = -0x1000000): Float32Array {
  const value = typeof color === 'number' ? color : -0x1000000;
  return Color((value >> 16) & 255, (value >> 8) & 255, value & 255, (value >>> 24) / 255);
}

const pathOfInter = (family: string) =>
  join(projectFolder, 'node_modules/@expo-google-fonts/inter', family.replace('Inter_', ''), `${family}.ttf`);

/** The phone's own fonts, for letters that the app's font lacks. Without them, such letters are empty boxes. */
const fallbacks = [
  {
    name: 'Asian',
    letters: /[\u2e80-\ud7ff\uf900-\ufaff\uff00-\uffef]/,
    path: '/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc',
  },
  { name: 'Emoji', letters: /\p{Extended_Pictographic}/u, path: '/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf' },
];
