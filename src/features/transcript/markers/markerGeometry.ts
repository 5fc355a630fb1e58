/** A range of a paragraph to mark. Offsets count characters of the paragraph as strings do. */
export type HighlightRange = {
  /** Unique within the paragraph. */
  key: string;
  start: number;
  end: number;
  /** "#RRGGBBAA", as `highlightColor` makes it. */
  color: string;
  /** Its marker moves from one sentence to the next. One range of a paragraph at most. */
  glide?: boolean;
};

/** A line as the text layout reports it. `text` includes the blanks at its end. */
export type MarkerLine = { text: string; x: number; y: number; width: number; height: number };

/** The piece of a range that stands on one line. */
type MarkerSegment = {
  key: string;
  rangeKey: string;
  color: string;
  line: number;
  /** What stands on the line before the piece; null when the piece begins the line. */
  leftText: string | null;
  /** The line up to the end of the piece. */
  rightText: string;
};

export type MarkerRect = {
  key: string;
  rangeKey: string;
  color: string;
  left: number;
  top: number;
  width: number;
  height: number;
};

/** How far a marker reaches past its text on each side. */
const MARGIN = 3;

/** The colour with another transparency: `alpha` from 0 to 255. */
export function highlightColor({ color, alpha }: { color: string; alpha: number }): string {
  const value = Math.round(Math.min(255, Math.max(0, alpha)));
  return color.slice(0, 7) + value.toString(16).padStart(2, '0').toUpperCase();
}

/** Where each text begins when all are joined. */
export function getSentenceOffsets(texts: string[]): number[] {
  let end = 0;
  return texts.map((text) => (end += text.length) - text.length);
}

/** Null when the lines hold another text than the paragraph, such as one that the system has shortened. */
export function getLineStarts(lines: MarkerLine[], paragraphLength: number): number[] | null {
  const length = lines.reduce((sum, line) => sum + line.text.length, 0);
  return length === paragraphLength ? getSentenceOffsets(lines.map((line) => line.text)) : null;
}

/** Blanks at the end of a range or a line get no marker. */
export function getMarkerSegments(lines: MarkerLine[], ranges: HighlightRange[]): MarkerSegment[] {
  const paragraph = lines.map((line) => line.text).join('');
  const starts = getSentenceOffsets(lines.map((line) => line.text));
  return ranges.flatMap(({ key, color, start, end }) => {
    const trimmedEnd = start + paragraph.slice(start, end).trimEnd().length;
    return lines.flatMap(({ text }, line) => {
      const from = Math.max(start, starts[line]!) - starts[line]!;
      const to = Math.min(trimmedEnd, starts[line]! + text.length) - starts[line]!;
      const rightText = text.slice(0, Math.max(0, to)).trimEnd();
      if (rightText.length <= from) return [];
      const leftText = from > 0 ? text.slice(0, from) : null;
      return { key: `${key}-${line}`, rangeKey: key, color, line, leftText, rightText };
    });
  });
}

/** Null while the width of one of the texts is missing. */
export function getMarkerRects(
  segments: MarkerSegment[],
  lines: MarkerLine[],
  widths: ReadonlyMap<string, number>,
  fontSize: number,
): MarkerRect[] | null {
  const rects: MarkerRect[] = [];
  for (const { key, rangeKey, color, line: index, leftText, rightText } of segments) {
    const line = lines[index];
    const left = leftText === null ? 0 : widths.get(leftText);
    const right = widths.get(rightText);
    if (!line || left === undefined || right === undefined) return null;
    const height = Math.min(line.height, Math.round(1.4 * fontSize));
    rects.push({
      key,
      rangeKey,
      color,
      left: line.x + left - MARGIN,
      top: line.y + (line.height - height) / 2,
      width: right - left + 2 * MARGIN,
      height,
    });
  }
  return rects;
}
