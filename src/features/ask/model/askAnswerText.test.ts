/*
 * Tests the three readings of an answer's markup: into blocks by line, into pieces within a line,
 * and into plain text for copying. The inline test takes its text from a parsed block, because the
 * Japanese brackets are rewritten in that earlier step.
 */
import { formatAskAnswerForCopy, parseAskAnswerBlocks, parseAskAnswerInline } from './askAnswerText';

test.each([
  ['## A title', 'heading', 'A title'],
  ['- an item', 'listItem', 'an item'],
  ['2) an item', 'listItem', 'an item'],
  ['12. an item', 'listItem', 'an item'],
  ['-no item', 'paragraph', '-no item'],
  ['#no title', 'paragraph', '#no title'],
  ['####### no title', 'paragraph', '####### no title'],
  ['**bold** begins a text', 'paragraph', '**bold** begins a text'],
])('"%s" is a %s', (line, kind, text) => {
  // One line in gives one block out. A mark counts only with whitespace after it, and a heading
  // has at most six "#".
  expect(parseAskAnswerBlocks(line)).toEqual([{ kind, text }]);
});

test('lines may be divided by a written "\\n", and empty ones are left out', () => {
  // "\\n" is a backslash and an "n" here, while "\n" is a real line feed.
  expect(parseAskAnswerBlocks('One.\\n\\n  Two.\n \nThree. ').map(({ text }) => text)).toEqual([
    'One.',
    'Two.',
    'Three.',
  ]);
});

test('citations are found in any spelling, also inside bold text', () => {
  // "02" becomes the number 2, and the citation splits the bold text in two. The lone "**" near
  // the end has no partner, so it stays as text.
  const [block] = parseAskAnswerBlocks('It **rests [Citation:02] now** 【citation:3】. 2 ** 3');
  expect(parseAskAnswerInline(block!.text)).toEqual([
    { kind: 'text', text: 'It ' },
    { kind: 'bold', text: 'rests ' },
    { kind: 'citation', index: 2 },
    { kind: 'bold', text: ' now' },
    { kind: 'text', text: ' ' },
    { kind: 'citation', index: 3 },
    { kind: 'text', text: '. 2 ** 3' },
  ]);
});

test('a copied answer has neither citations nor marks, but keeps its lists', () => {
  // The space before "[citation:1]" goes with it, giving "pause." and not "pause .". Four line
  // feeds shrink to two.
  const answer = '## What it is\n\nA pause [citation:1].\n\n\n\n1. **Look** first \n- then ask\n[citation:2]';
  expect(formatAskAnswerForCopy(answer)).toBe('What it is\n\nA pause.\n\n1. Look first\n- then ask');
  expect(formatAskAnswerForCopy(' [citation:1][citation:2] ')).toBe('');
});
