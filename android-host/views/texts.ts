import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import loadCanvasKit, { type CanvasKit, type Paragraph, type TypefaceFontProvider } from 'canvaskit-wasm';
import { screen, toTextPoints } from '../phone/screen';
import { projectFolder } from '../../tools/projectFolder';
import { chooseLineStarts } from './lineBreaks';
import { readMarkdown } from './markdown';
import type { Point } from './matrix';
import type { Props, ViewNode } from './viewTree';

/** `adjustsFontSizeToFit` goes no further. In points. */
const SMALLEST_LETTERS = 4;

/** A width in which no text wraps. */
const ONE_LINE = 1e6;
/** A line may end after each of these. */
const WORDS = /[^\s–—-]+[–—-]*|[–—-]+/g;

/** A piece of text in one style. */
type Run = { text: string; style: Props; node: ViewNode };
type Size = { width: number; height: number };
type Built = {
  paragraph: Paragraph;
  lineHeight: number | null;
  laidOutAt: number;
  /** The same text with Android's line breaks, for one width. */
  broken?: { width: number; built: Built };
};
/** Letters that were made smaller, by this factor, to fit. While they are measured, no line is left out. */
type Shrunk = { factor: number; isTrial?: boolean };

/**
 * Measures texts and breaks them into lines as Android does, with the app's own fonts. It follows React Native's
 * `TextLayoutManager` and `TextAttributeProps`: sizes are whole pixels, and a text that wraps takes the whole width.
 */
export class Texts {
  #fonts: TypefaceFontProvider;
  #loaded = new Set<string>();
  #built = new Map<string, Built>();
  #factors = new Map<string, number>();

  constructor(readonly kit: CanvasKit) {
    this.#fonts = kit.TypefaceFontProvider.Make();
  }

  measure(view: ViewNode, room: number, mode: 'exactly' | 'at most' | 'undefined'): Size {
    const runs = runsOf(view);
    const offered = mode === 'undefined' ? Infinity : Math.floor(room * screen.scale + 0.01);
    const built = this.#build(view, runs, { factor: this.#fit(view, runs, offered) });
    const desired = Math.ceil(built.paragraph.getMaxIntrinsicWidth());
    const width = mode === 'exactly' ? room * screen.scale : Math.min(desired, offered);
    this.#layOut(built, isOneLineField(view) ? Math.max(width, desired) : width);
    const lines = Math.max(1, built.paragraph.getNumberOfLines());
    const height = built.lineHeight ? lines * built.lineHeight : Math.ceil(built.paragraph.getHeight());
    return { width: width / screen.scale, height: height / screen.scale };
  }

  /** The text, ready to be drawn in pixels. */
  paragraphOf(view: ViewNode, width: number): Paragraph {
    return this.#builtFor(view, width).paragraph;
  }

  #builtFor(view: ViewNode, width: number): Built {
    const runs = runsOf(view);
    const pixels = Math.max(width * screen.scale, 1);
    const factor = this.#fit(view, runs, pixels);
    const built = this.#build(view, runs, { factor });
    this.#layOut(built, isOneLineField(view) ? Math.max(pixels, built.paragraph.getMaxIntrinsicWidth()) : pixels);
    if (view.name !== 'RCTText' || built.paragraph.getNumberOfLines() < 2) return built;
    if (built.broken?.width !== pixels) {
      const broken = this.#build(view, this.#breakLines(view, runs, built, pixels), { factor });
      this.#layOut(broken, pixels);
      built.broken = { width: pixels, built: broken };
    }
    return built.broken.built;
  }

  /** Puts a line break in place of the last space of each line. */
  #breakLines(view: ViewNode, runs: Run[], built: Built, width: number): Run[] {
    const text = runs.map((run) => run.text).join('');
    // Between Asian letters a line may end without a space. A text with breaks of its own has short lines already.
    if (ASIAN.test(text) || text.includes('\n') || view.props.textBreakStrategy === 'simple') return runs;
    this.#layOut(built, ONE_LINE);
    const { RectHeightStyle, RectWidthStyle } = this.kit;
    const words = Array.from(text.matchAll(WORDS), ({ 0: word, index }) => {
      const [start, end] = [index, index + word.length];
      const parts = built.paragraph.getRectsForRange(start, end, RectHeightStyle.Max, RectWidthStyle.Tight);
      const edges = parts.flatMap(({ rect }) => [rect[0]!, rect[2]!]);
      return { start, left: Math.min(...edges), right: Math.max(...edges) };
    });
    const fontSize = Math.max(...runs.map(({ style }) => styleOf(style).fontSize));
    const isBalanced = view.props.textBreakStrategy === 'balanced';
    const starts = chooseLineStarts(words, { width, fontSize, isBalanced })?.map((index) => words[index]!.start);
    const spaces = starts?.map((start) => start - 1).slice(0, (view.props.numberOfLines || Infinity) - 1);
    if (!spaces?.every((index) => text[index] === ' ')) return runs;
    let offset = 0;
    return runs.map((run) => {
      const begin = offset;
      offset += run.text.length;
      return {
        ...run,
        text: run.text.replace(/ /g, (space, at: number) => (spaces.includes(begin + at) ? '\n' : space)),
      };
    });
  }

  /**
   * `adjustsFontSizeToFit`, as `adjustSpannableFontToFit` does it: the largest size in whole pixels with which the lines
   * suffice. The line height stays.
   */
  #fit(view: ViewNode, runs: Run[], width: number): number {
    const { adjustsFontSizeToFit, numberOfLines } = view.props;
    if (!adjustsFontSizeToFit || !(numberOfLines > 0) || width === Infinity) return 1;
    const styles = runs.map(({ text, style }) => [text, styleOf(style)] as const);
    const key = JSON.stringify([styles, numberOfLines, width]);
    const known = this.#factors.get(key);
    if (known) return known;
    const largest = Math.max(...styles.map(([, { fontSize }]) => fontSize));
    let size = largest;
    const needsFewerLines = () => {
      const trial = this.#build(view, runs, { factor: size / largest, isTrial: true });
      this.#layOut(trial, width);
      return trial.paragraph.getNumberOfLines() > numberOfLines;
    };
    while (size > SMALLEST_LETTERS * screen.scale && needsFewerLines()) size--;
    const factor = size / largest;
    this.#factors.set(key, factor);
    return factor;
  }

  /** The lines of a text, as `onTextLayout` reports them. */
  linesOf(view: ViewNode, width: number) {
    const text = runsOf(view)
      .map((run) => run.text)
      .join('');
    const points = (pixels: number) => pixels / screen.scale;
    return this.paragraphOf(view, width)
      .getLineMetrics()
      .map(({ startIndex, endIncludingNewline, left, baseline, ascent, descent, width: length }) => ({
        ...{ text: text.slice(startIndex, endIncludingNewline), x: points(left), y: points(baseline - ascent) },
        ...{ width: points(length), height: points(ascent + descent) },
        ...{ ascender: points(ascent), descender: points(descent) },
      }));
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

  #build(view: ViewNode, runs: Run[], { factor, isTrial = false }: Shrunk): Built {
    const { kit } = this;
    const { textAlign, ellipsizeMode } = view.props;
    const numberOfLines = isTrial ? 0 : view.props.numberOfLines;
    const texts = runs.map(({ text, style }) => [text, styleOf(style, factor)] as const);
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
      const fontFamilies = [fontFamily, ...fallbacksFor(text, fontFamily).map(({ name }) => name)];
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
    built.paragraph.layout(ONE_LINE);
    this.#built.set(key, built);
    return built;
  }

  #load(family: string): void {
    if (this.#loaded.has(family)) return;
    this.#loaded.add(family);
    const path = fallbacks.find(({ name }) => name === family)?.path ?? pathOfFont(family);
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

/** Its text goes on behind its edge. */
const isOneLineField = ({ name, props }: ViewNode) => name === 'AndroidTextInput' && !props.multiline;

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
    const shown = value && props.secureTextEntry ? '•'.repeat(value.length) : value;
    runs.push({ text: shown || props.placeholder || ' ', style, node: view });
  }
  return runs.some(({ text }) => text) ? runs : [{ text: ' ', style: props, node: view }];
}

function inCase(text: string, { textTransform }: Props): string {
  if (textTransform === 'uppercase') return text.toUpperCase();
  if (textTransform === 'lowercase') return text.toLowerCase();
  return textTransform === 'capitalize' ? text.replace(/(^|\s)\p{L}/gu, (first) => first.toUpperCase()) : text;
}

/** Sizes in pixels. `maxFontSizeMultiplier` limits the letters, but neither the line height nor the spacing. */
function styleOf(props: Props, factor = 1) {
  const { allowFontScaling, fontSize = 14, maxFontSizeMultiplier: most, lineHeight, letterSpacing = 0 } = props;
  const scaled = (size: number) => (allowFontScaling === false ? size : toTextPoints(size)) * screen.scale;
  const largest = most >= 1 ? fontSize * most * screen.scale : Infinity;
  return {
    fontFamily: (props.fontFamily as string | undefined) ?? 'Inter_400Regular',
    fontSize: Math.floor(Math.ceil(Math.min(scaled(fontSize), largest) - 0.001) * factor + 0.001),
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

/** The app's own fonts, and the phone's serif. */
const pathOfFont = (family: string) => {
  const [folder, file] = family === 'serif' ? ['noto-serif', 'NotoSerif_400Regular'] : ['inter', family];
  return join(projectFolder, 'node_modules/@expo-google-fonts', folder!, file!.split('_')[1] ?? '', `${file}.ttf`);
};

type Fallback = {
  name: string;
  letters: RegExp;
  path: string;
  /** Only beside faces of this kind. */ isBold?: boolean;
};
const ASIAN = /[\u2e80-\ud7ff\uf900-\ufaff\uff00-\uffef]/;
const NOTO = '/usr/share/fonts/opentype/noto/NotoSansCJK';
const BOLD_FACE = /_[6-9]00/;

/** The phone's own fonts, for letters that the app's font lacks. Without them, such letters are empty boxes. */
const fallbacks: Fallback[] = [
  { name: 'Asian', letters: ASIAN, path: `${NOTO}-Regular.ttc`, isBold: false },
  { name: 'Asian bold', letters: ASIAN, path: `${NOTO}-Bold.ttc`, isBold: true },
  {
    name: 'Devanagari',
    letters: /[\u0900-\u097f]/,
    path: '/usr/share/fonts/truetype/noto/NotoSansDevanagari-Regular.ttf',
  },
  { name: 'Signs', letters: /[\u2200-\u22ff]/, path: '/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf' },
  { name: 'Emoji', letters: /\p{Extended_Pictographic}/u, path: '/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf' },
];

const fallbacksFor = (text: string, face: string) =>
  fallbacks.filter(({ isBold, letters }) => letters.test(text) && isBold !== !BOLD_FACE.test(face));
