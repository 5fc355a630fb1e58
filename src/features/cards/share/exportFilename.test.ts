import { sanitizeExportFilename } from './exportFilename';

const family = '👨‍👩‍👧‍👦';

test.each([
  ['AC/DC: Live?', 'AC-DC- Live-'],
  ['a\tb\nc', 'a-b-c'],
  ['Ｆｕｌｌ　width\u00A0and   spaces', 'Full width and spaces'],
  ['Wait for it. . .', 'Wait for it'],
  ['. . .', 'fallback'],
  ['', 'fallback'],
  ['x'.repeat(120), 'x'.repeat(96)],
  // 96 Japanese letters have 288 bytes, more than a file name may have.
  ['潮'.repeat(120), '潮'.repeat(80)],
  ['x'.repeat(95) + '🎧', 'x'.repeat(95)],
  ['x'.repeat(90) + family, 'x'.repeat(90)],
  ['x'.repeat(93) + '🇯🇵', 'x'.repeat(93)],
])('%j becomes the file name %j', (title, name) => {
  expect(sanitizeExportFilename(title, 'fallback')).toBe(name);
});
