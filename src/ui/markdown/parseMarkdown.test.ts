/*
 * Pins down which Markdown the parser knows, in three tables: lines to blocks, text to runs, and
 * which URLs may open. Several rows hold near misses, which must stay as plain text and lose
 * nothing.
 */
import { isSafeMarkdownUrl, parseMarkdownBlocks, parseMarkdownInline } from './parseMarkdown';

const paragraph = (text: string) => ({ kind: 'paragraph', text });
const item = (marker: string, text: string) => ({ kind: 'listItem', marker, text });

// A bullet ends a paragraph even without a blank line. "#Title" lacks the space and "#######
// Title" has seven marks, so both stay text and join into one paragraph. Of ">> deeper" only the
// first mark is taken off, since blocks do not nest.
test.each([
  ['two lines\nof one paragraph', [paragraph('two lines of one paragraph')]],
  ['one\r\n\r\nother', [paragraph('one'), paragraph('other')]],
  ['# Title', [{ kind: 'heading', level: 1, text: 'Title' }]],
  ['## Title ##', [{ kind: 'heading', level: 2, text: 'Title ##' }]],
  ['#Title\n####### Title', [paragraph('#Title ####### Title')]],
  ['text\n- item\n* item', [paragraph('text'), item('•', 'item'), item('•', 'item')]],
  ['3) third\n2024. A year', [item('3.', 'third'), item('2024.', 'A year')]],
  ['---\n*', [paragraph('--- *')]],
  ['> quote\n>> deeper\n>', [{ kind: 'quote', text: 'quote' }, { kind: 'quote', text: '> deeper' }, paragraph('>')]],
  ['', []],
])('the lines of %j', (markdown, blocks) => {
  expect(parseMarkdownBlocks(markdown)).toEqual(blocks);
});

const text = (value: string) => ({ kind: 'text', text: value });

// The mail link keeps its label but loses its URL. A title puts a space inside the round brackets,
// so that whole link stays as written.
test.each<[string, object[]]>([
  [
    '**bold** and `code` or [site](https://example.com)',
    [
      { kind: 'bold', text: 'bold' },
      text(' and '),
      { kind: 'code', text: 'code' },
      text(' or '),
      { kind: 'link', text: 'site', url: 'https://example.com' },
    ],
  ],
  ['[mail](mailto:a@example.com)', [text('mail')]],
  ['[site](https://example.com "title")', [text('[site](https://example.com "title")')]],
  ['![alt](https://example.com/a.png)', [text('!'), { kind: 'link', text: 'alt', url: 'https://example.com/a.png' }]],
  ['an unclosed ** and *stars*', [text('an unclosed ** and *stars*')]],
])('the runs of %j', (markdown, spans) => {
  expect(parseMarkdownInline(markdown)).toEqual(spans);
});

// The scheme counts only at the very start, in either case.
test.each([
  ['HTTPS://example.com', true],
  ['http://example.com', true],
  ['javascript:alert(1)//https://', false],
  ['/settings', false],
  [' https://example.com', false],
])('whether %j may be opened: %s', (url, isSafe) => {
  expect(isSafeMarkdownUrl(url)).toBe(isSafe);
});
