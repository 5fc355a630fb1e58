/*
 * Checks how a range of text becomes marker rectangles over laid-out lines, and the helpers for
 * line starts, sentence offsets and colours. Every letter has the same width here, so each
 * expected number can be worked out by hand.
 */
import {
  getLineStarts,
  getMarkerRects,
  getMarkerSegments,
  getSentenceOffsets,
  highlightColor,
  type MarkerLine,
} from './markerGeometry';

/** A face whose letters are all 10 wide. */
const widthOf = (text: string) => text.length * 10;
/**
 * The text keeps the blanks at its end, but the width leaves them out.
 */
const layOut = (...texts: string[]): MarkerLine[] =>
  texts.map((text, index) => ({ text, x: 0, y: index * 29, width: widthOf(text.trimEnd()), height: 29 }));

/**
 * Runs the whole path: find the sentence in the joined lines, cut it into segments, measure their
 * texts and build the rectangles. The sentence has to occur in the lines, and its first occurrence
 * counts.
 */
function markSentence(lines: MarkerLine[], sentence: string) {
  const start = lines
    .map(({ text }) => text)
    .join('')
    .indexOf(sentence);
  const segments = getMarkerSegments(lines, [{ key: 's', color: '', start, end: start + sentence.length }]);
  const texts = segments.flatMap(({ leftText, rightText }) => [leftText ?? '', rightText]);
  const widths = new Map(texts.map((text) => [text, widthOf(text)]));
  return getMarkerRects(segments, lines, widths, 17)?.map(({ left, top, width, height }) => [left, top, width, height]);
}

test('a marker hugs each line of its sentence, without the blanks at its end', () => {
  const lines = layOut('One two. Three ', 'four five six ', 'seven. Eight. \n');
  // "One two. " is 90 wide and the marker starts 3 earlier, at 87. "Three" is 50 wide and gets 3
  // on each side, so 56. A height of 24 centred in 29 leaves 2.5 above.
  expect(markSentence(lines, 'Three four five six seven. ')).toEqual([
    [87, 2.5, 56, 24],
    [-3, 31.5, 136, 24],
    [-3, 60.5, 66, 24],
  ]);
  expect(markSentence(lines, 'Eight. \n')).toEqual([[67, 60.5, 66, 24]]);
});

test('a line that has only blanks of the sentence gets no marker', () => {
  // The range begins with the last blank of the first line, yet only "Two." is marked: 40 plus 6
  // is 46.
  expect(markSentence(layOut('One.  ', 'Two.'), ' Two.')).toEqual([[-3, 31.5, 46, 24]]);
});

test('nothing is drawn until every width is known', () => {
  const lines = layOut('One. Two.');
  // The width of "Two." is missing from the map, so the result is null and not a partial list.
  const segments = getMarkerSegments(lines, [{ key: 's', color: '', start: 5, end: 9 }]);
  expect(getMarkerRects(segments, lines, new Map([['One. ', 50]]), 17)).toBeNull();
});

test('lines of another text than the paragraph are refused', () => {
  // The lengths 8 and 5 add up to the expected 13. The shortened line has only 8 characters, so it
  // is refused.
  expect(getLineStarts(layOut('One two ', 'three'), 13)).toEqual([0, 8]);
  expect(getLineStarts(layOut('One two…'), 13)).toBeNull();
  expect(getSentenceOffsets(['One. ', 'Two. ', ''])).toEqual([0, 5, 10]);
});

// Alpha is held between 0 and 255 and written as two hex digits, so 31 gives 1F and 300 gives FF.
// Alpha digits already in the colour are replaced, not extended.
test.each([
  ['#7257E8', 31, '#7257E81F'],
  ['#7257E866', 255, '#7257E8FF'],
  ['#7257E8', 300, '#7257E8FF'],
  ['#7257E8', -5, '#7257E800'],
])('%s at %d is %s', (color, alpha, expected) => {
  expect(highlightColor({ color, alpha })).toBe(expected);
});
