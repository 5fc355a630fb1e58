/*
 * Checks how an answer is cut into sections and how its unfinished end is tidied while it is
 * written.
 */
import { completeMarkdown, splitAnswer } from './answerSections';

/**
 * 699 characters, more than the 600 after which a section may end, so that the next block begins a
 * new one.
 */
const long = 'A sentence that fills the section. '.repeat(20).trim();

test('a long answer is cut between blocks, and its start stays cut as it was while it grows', () => {
  const blocks = [long, `- one\n\n- two ${long}\n\n- three`, `\`\`\`\ncode\n\n${long}\n\nmore\n\`\`\``, 'The end.'];
  const answer = blocks.join('\n\n');
  const sections = splitAnswer(answer);
  expect(sections.map((section) => section.trim())).toEqual(blocks);
  // The last section is left out of the comparison, since it may still grow; all those before it
  // must already be final.
  for (let end = 0; end < answer.length; end += 50) {
    const started = splitAnswer(answer.slice(0, end));
    expect(started.slice(0, -1)).toEqual(sections.slice(0, started.length - 1));
  }
});

test('each section knows the addresses that stand at the end of the answer', () => {
  const [first] = splitAnswer(`${long} [the map][map]\n\nMore.\n\n[map]: https://example.org/map`);
  expect(first).toContain('[map]: https://example.org/map');
});

// Taken for an address, the line would be added to the end of every section.
test('a line that begins with a time is no address, and stands in one section only', () => {
  const answer = `${long}\n\n${long}\n\n[0:35]: The second bulge`;
  expect(splitAnswer(answer).filter((section) => section.includes('[0:35]'))).toHaveLength(1);
});

// A row after a head and its second line is dropped alone; before that, the whole start of the
// table is held back.
test.each([
  ['the head of a table', 'Before\n\n| Moment | Wh', 'Before\n\n'],
  ['a table without its second line', 'Before\n\n| Moment | What |\n| --- |', 'Before\n\n'],
  ['half a row', '| A | B |\n| --- | --- |\n| 1 | 2 |\n| 3', '| A | B |\n| --- | --- |\n| 1 | 2 |\n'],
  ['the mark of a list', 'Before\n- one\n-', 'Before\n- one\n'],
  ['the mark of a heading', 'Before\n\n##', 'Before\n\n'],
])('while it is written, %s is not shown', (_what, text, shown) => expect(completeMarkdown(text)).toBe(shown));

test('unfinished bold text is bold, and an unfinished link is its text', () => {
  expect(completeMarkdown('This is **bold')).toBe('This is **bold**');
  expect(completeMarkdown('See [the map](https://exa')).toBe('See the map');
});
