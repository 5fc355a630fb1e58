import { useReducer, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View, type TextLayoutEvent, type TextStyle } from 'react-native';
import { GlidingMarker } from './GlidingMarker';
import {
  getLineStarts,
  getMarkerRects,
  getMarkerSegments,
  type HighlightRange,
  type MarkerLine,
} from './markerGeometry';

/**
 * "pending": nothing can be drawn yet. "marker": the layer draws the highlights. "inline": this layout can't be
 * measured, and the sentences paint a background of their own.
 */
type HighlightMarkerMode = 'pending' | 'inline' | 'marker';

type Paragraph = {
  paragraph: string;
  /** What to mark now. */
  ranges: HighlightRange[];
  /** All sentences. They are measured together, so that the next highlight needs no measuring. */
  sentences: HighlightRange[];
  testIDPrefix: string;
  textStyle: Pick<TextStyle, 'fontFamily' | 'fontSize' | 'lineHeight'>;
  /** The size on the screen, with the phone's text size in it. */
  drawnFontSize: number;
};

/** Rounded bars behind the text, one for each line of a highlighted sentence. */
export function useHighlightMarkers({
  paragraph,
  ranges,
  sentences,
  testIDPrefix,
  textStyle,
  drawnFontSize,
}: Paragraph): { layer: ReactNode; mode: HighlightMarkerMode; onTextLayout: (event: TextLayoutEvent) => void } {
  const [measures] = useState(createMeasures);
  const [, draw] = useReducer((count: number) => count + 1, 0);

  const onTextLayout = ({ nativeEvent }: TextLayoutEvent) => {
    // Without highlights, new lines change nothing on the screen.
    if (measures.setLines(paragraph, nativeEvent.lines) && ranges.length > 0) draw();
  };

  const lines = measures.getLines(paragraph);
  if (lines === 'unusable') return { layer: null, mode: 'inline', onTextLayout };
  if (ranges.length === 0 || !lines) return { layer: null, mode: 'pending', onTextLayout };

  const sizeKey = `${drawnFontSize}\n${paragraph}`;
  const widths = measures.getWidths(sizeKey);
  const rects = getMarkerRects(getMarkerSegments(lines, ranges), lines, widths, drawnFontSize);
  const unmeasured = rects ? [] : getUnmeasuredTexts(lines, sentences, widths);
  const radius = Math.round(0.35 * drawnFontSize);
  const gliding = ranges.find((range) => range.glide)?.key;
  const glidingRects = rects?.filter((rect) => rect.rangeKey === gliding) ?? [];

  const layer = (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.layer}>
      {rects?.map(
        ({ key, rangeKey, color, ...place }) =>
          rangeKey !== gliding && (
            <View
              key={key}
              style={[styles.marker, place, { backgroundColor: color, borderRadius: radius }]}
              testID={`${testIDPrefix}-${rangeKey}`}
            />
          ),
      )}
      {glidingRects.length > 0 && (
        <GlidingMarker key={sizeKey} radius={radius} rects={glidingRects} testID={`${testIDPrefix}-${gliding}`} />
      )}
      {unmeasured.length > 0 && (
        <View style={styles.measuring}>
          {unmeasured.map((text) => (
            <Text
              key={text}
              maxFontSizeMultiplier={3}
              numberOfLines={1}
              onTextLayout={({ nativeEvent }) => {
                const width = nativeEvent.lines[0]?.width;
                if (width === undefined) return;
                measures.setWidth(sizeKey, text, width);
                if (unmeasured.every((other) => measures.getWidths(sizeKey).has(other))) draw();
              }}
              style={[textStyle, styles.measured]}
              testID={`${testIDPrefix}-measure`}
            >
              {text + ZERO_WIDTH_SPACE}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
  return { layer, mode: rects ? 'marker' : 'pending', onTextLayout };
}

/** Without it, the measured width leaves out spaces at the end. */
const ZERO_WIDTH_SPACE = '\u200B';

function getUnmeasuredTexts(lines: MarkerLine[], sentences: HighlightRange[], widths: ReadonlyMap<string, number>) {
  const texts = getMarkerSegments(lines, sentences).flatMap(({ leftText, rightText }) => [leftText, rightText]);
  return [...new Set(texts)].filter((text): text is string => text !== null && !widths.has(text));
}

/** Measured lines and widths of one paragraph. They are dropped when the list reuses the row for another one. */
function createMeasures() {
  let known: { paragraph: string; lines: MarkerLine[] | 'unusable' } | null = null;
  let measured: { sizeKey: string; widths: Map<string, number> } | null = null;
  const getWidths = (sizeKey: string) => {
    if (measured?.sizeKey !== sizeKey) measured = { sizeKey, widths: new Map() };
    return measured.widths;
  };
  return {
    getLines: (paragraph: string) => (known?.paragraph === paragraph ? known.lines : null),
    getWidths: (sizeKey: string): ReadonlyMap<string, number> => getWidths(sizeKey),
    /** Returns true if the lines have changed. The same layout is often reported again. */
    setLines(paragraph: string, reported: MarkerLine[]): boolean {
      const lines = reported.map(({ text, x, y, width, height }) => ({ text, x, y, width, height }));
      const next = getLineStarts(lines, paragraph.length) ? lines : 'unusable';
      if (known?.paragraph === paragraph && JSON.stringify(known.lines) === JSON.stringify(next)) return false;
      known = { paragraph, lines: next };
      return true;
    },
    setWidth: (sizeKey: string, text: string, width: number) => void getWidths(sizeKey).set(text, width),
  };
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  marker: { position: 'absolute' },
  measured: { alignSelf: 'flex-start' },
  measuring: { alignItems: 'flex-start', left: 0, opacity: 0, position: 'absolute', top: 0, width: 10_000 },
});
