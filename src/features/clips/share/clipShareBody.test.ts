/*
 * Checks which text the shared picture shows, how it is cut, and which second the QR link points
 * to.
 */
import { buildClipQrLink, getClipShareBody } from './clipShareBody';

test('a summary without anything in it gives way to the words of the clip', () => {
  const summary = { title: ' ', takeaways: ['', '  '] };
  expect(getClipShareBody({ summary, content: ' Two bulges. \n' })).toEqual({
    kind: 'content',
    content: 'Two bulges.',
  });
  expect(getClipShareBody({ summary: { title: null, takeaways: [' One moon. '] }, content: 'Two bulges.' })).toEqual({
    kind: 'summary',
    title: '',
    takeaways: ['One moon.'],
  });
});

// The wave emoji takes two units of a string, so 299 + 2 = 301 is too long, and a cut at 300 would
// split it. The family takes 11 and is dropped whole.
test.each([
  ['x'.repeat(300), 'x'.repeat(300)],
  ['x'.repeat(301), 'x'.repeat(300) + '…'],
  ['x'.repeat(299) + '🌊', 'x'.repeat(299) + '…'],
  ['x'.repeat(295) + '👨‍👩‍👧‍👦', 'x'.repeat(295) + '…'],
])('300 letters at most are shown, and no half character: case %#', (content, shown) => {
  expect(getClipShareBody({ summary: null, content })).toEqual({ kind: 'content', content: shown });
});

// A start of 0 is used and doesn't fall back to `point`. Fractions are cut off, and negative times
// become 0.
test.each([
  [{ clipStart: 12.9, point: 20 }, '?locate=12'],
  [{ clipStart: 0, point: 20 }, '?locate=0'],
  [{ clipStart: null, point: 20 }, '?locate=20'],
  [{ clipStart: -3, point: 20 }, '?locate=0'],
  [{ point: NaN }, ''],
])('the code of a clip at %j', (times, query) => {
  expect(buildClipQrLink('https://sonivex.example', { episodeSeq: 7, ...times })).toBe(
    `https://sonivex.example/dashboard/episodes/7${query}`,
  );
});
