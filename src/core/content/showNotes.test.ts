import { episodeDescriptionToText } from './showNotes';

test.each([
  ['<p>Hello &amp; bye</p><p>Next</p>', 'Hello & bye\nNext'],
  ['<ul><li>One</li><LI class="x">Two</li></ul>', '• One\n• Two'],
  ['One<br>two<BR />three', 'One\ntwo\nthree'],
  ['A <link href=x>B', 'A B'],
  ['<p>A</p> <p></p>\n\n<p>B</p>', 'A\n\nB'],
  ['&#128512;&#x1F600;&#X41;', '😀😀A'],
  ['&#1114112; &unknown; &constructor; &amp;lt;', '&#1114112; &unknown; &constructor; &lt;'],
  ['&lt;b&gt;', '<b>'],
  ['  ', ''],
  [null, ''],
])('%j reads %j', (html, text) => {
  expect(episodeDescriptionToText(html)).toBe(text);
});

test.each([' ', '<', '<li '])('a text of 300,000 characters like %j is read at once', (unit) => {
  const text = `A${unit.repeat(300_000 / unit.length)}B`;
  expect(episodeDescriptionToText(text).endsWith('B')).toBe(true);
});
