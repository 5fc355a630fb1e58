import { extractHighlightedSnippet, formatSearchDate, formatSearchHitCount, parseHighlightedText } from './hitText';

/** Matches in brackets. */
const write = (segments: ReturnType<typeof parseHighlightedText>) =>
  segments.map(({ highlighted, text }) => (highlighted ? `[${text}]` : text)).join('|');

test.each([
  ['a reference in a plain title', null, 'Salt &amp; Tide', 'Salt & Tide'],
  ['an empty match falls back to the plain text', '<em></em>', 'Tide', 'Tide'],
  ['neighbouring matches are one', 'The <em>ti</em><em>de</em> turns', '', 'The |[tide]| turns'],
  ['an upper-case element', '<EM>Tide</EM>', '', '[Tide]'],
  ['an element with attributes is no match', '<em class="x">Tide</em>', '', 'Tide'],
  ['references are decoded once', '&amp;lt;', '', '&lt;'],
  ['references out of range and unknown names', '&#0; &#1114112; &foo;', '', '&#0; &#1114112; &foo;'],
  ['numbers, and a known name in capitals', '&#233;&#xE9;&EACUTE;&Eacute;', '', 'éééÉ'],
  ['only blanks', '&nbsp; &nbsp;', '', ''],
  ['code, also with a match in it', '<script>x <em>y</em></script>Tide', '', 'Tide'],
  ['blocks and line breaks part words', '<p>High</p><p>water<br/>mark</p>', '', 'High water mark'],
  ['signs that stand for matches are no matches', '\uE000Tide\uE001', '', 'Tide'],
])('what is marked in a title: %s', (_, formatted, plain, expected) => {
  expect(write(parseHighlightedText(formatted, plain))).toBe(expected);
});

const x = (count: number) => 'x'.repeat(count);

test.each([
  ['a match at 60', `${x(60)}<em>tide</em>`, `${x(60)}|[tide]`],
  ['a match at 61', `${x(61)}<em>tide</em>`, `…${x(40)}|[tide]`],
  ['a blank soon after the cut', `${x(65)} ${x(34)}<em>tide</em>`, `…${x(34)}|[tide]`],
  ['a blank too far after the cut', `${x(80)} ${x(19)}<em>tide</em>`, `…${x(20)} ${x(19)}|[tide]`],
  ['a long text without a match', `${x(218)} ${x(81)}`, `${x(218)} x…`],
  ['a blank at the end goes', `${x(219)} ${x(80)}`, `${x(219)}…`],
  ['a match across the end', `${x(10)}<em>${x(300)}</em>`, `${x(10)}|[${x(210)}]|…`],
  ['nothing but markup', '<p> </p>', ''],
])('a snippet with %s', (_, formatted, expected) => {
  expect(write(extractHighlightedSnippet(formatted, null))).toBe(expected);
});

test.each([
  [1200, '999+'],
  [999, '999'],
  [12.9, '12'],
  [0.5, undefined],
  [-3, undefined],
  [NaN, undefined],
  [undefined, undefined],
])('%s hits show as %s', (count, badge) => expect(formatSearchHitCount(count)).toBe(badge));

test('a date names its year unless it is this one', () => {
  const now = new Date(2026, 5, 1);
  const secondsOf = (year: number) => new Date(year, 2, 5, 12).getTime() / 1000;
  expect(formatSearchDate(secondsOf(2026), 'en-GB', now)).toBe('5 Mar');
  expect(formatSearchDate(secondsOf(2025), 'en-GB', now)).toBe('5 Mar 2025');
  for (const unusable of [0, -1, Infinity, null]) expect(formatSearchDate(unusable, 'en-GB', now)).toBeNull();
});
