import { getIndicatorSpan, getScrollToMiddle } from './tabSpans';

const spans = [
  { x: 12, width: 60 },
  { x: 96, width: 100 },
  { x: 220, width: 40 },
];

test.each([
  [0, { x: 12, width: 60 }],
  [0.5, { x: 54, width: 80 }],
  [1.25, { x: 127, width: 85 }],
  [-0.3, { x: 12, width: 60 }],
  [2.4, { x: 220, width: 40 }],
])('with the pages at %d the line stands at %j', (position, span) => {
  expect(getIndicatorSpan(spans, position)).toEqual(span);
});

test('no line without measured tabs', () => {
  expect(getIndicatorSpan([], 0)).toBeNull();
});

test('a tab comes to the middle, but the row never scrolls past its ends', () => {
  expect(spans.map((span) => getScrollToMiddle(span, 4, 150, 300))).toEqual([0, 75, 150]);
});
