import remend from 'remend';
import { readFence } from './answerCode';

/** Sections are at least this long, so that text can be selected over several paragraphs. */
const SECTION_LENGTH = 600;

const LIST_ITEM = /^([-*+]|\d{1,9}[.)])\s/;
const DEFINITION = /^\s{0,3}\[[^\]]+\]:\s*<?https?:/i;

/**
 * Cuts an answer between blocks into texts that can be drawn one by one. While the answer grows, only the last section
 * changes, so that a long answer is written as fast as a short one.
 */
export function splitAnswer(markdown: string): string[] {
  const lines = markdown.split('\n');
  const sections: string[][] = [[]];
  let length = 0;
  let fence: string | null = null;
  let isInList = false;

  lines.forEach((line, index) => {
    const isBlockStart = line.trim() !== '' && fence === null && (index === 0 || lines[index - 1]!.trim() === '');
    const isContinued = /^\s/.test(line) || (isInList && LIST_ITEM.test(line));
    if (isBlockStart && !isContinued) {
      if (length >= SECTION_LENGTH) {
        sections.push([]);
        length = 0;
      }
      isInList = LIST_ITEM.test(line);
    }
    fence = readFence(fence, line);
    sections.at(-1)!.push(line);
    length += line.length;
  });

  // Links may name an address that stands anywhere in the answer.
  const definitions = lines.filter((line) => DEFINITION.test(line));
  return sections.map((section) => [...section, ...(definitions.length > 0 ? ['', ...definitions] : [])].join('\n'));
}

/** Makes the end of a text that is still being written look as it will look when it is finished. */
export const completeMarkdown = (text: string): string => remend(holdBack(text), UNFINISHED);

/** An unfinished link shows its text. */
const UNFINISHED = { inlineKatex: false, katex: false, linkMode: 'text-only' } as const;

const isRow = (line: string | undefined) => line?.trimStart().startsWith('|') === true;
/** A line that has only the mark of a block: a list, a heading, a quote. */
const BARE_MARK = /^\s*([-*+>#=~`_]+|\d{1,9}[.)]?)\s*$/;

/** Leaves out a last line that would look like something else: the head of a table, for example, like plain text. */
function holdBack(text: string): string {
  const lines = text.split('\n');
  const last = lines.pop()!;
  const isWhole = last !== '' && !isRow(last) && !BARE_MARK.test(last);
  if (isWhole) return text;
  // Markdown recognises a table only from its second line on.
  if (isRow(lines.at(-1)) && !isRow(lines.at(-2))) lines.pop();
  return `${lines.join('\n')}\n`;
}
