/**
 * The markup of an answer: lines that are headings ("# "), list items ("- ", "1. ") or paragraphs, and inside them
 * **bold** texts and citations such as [citation:2].
 */

/** One line of an answer, without the marks of its kind. */
type AskAnswerBlock = { kind: 'heading' | 'listItem' | 'paragraph'; text: string };

/** A piece of a line. The `index` of a citation counts from 1. */
export type AskAnswerInline = { kind: 'text' | 'bold'; text: string } | { kind: 'citation'; index: number };

const HEADING = /^#{1,6}\s+/;
const LIST_ITEM = /^(?:[-+*]|\d+[.)])\s+/;
const CITATION = /\[citation:(\d+)\]/gi;
const BOLD = /\*\*(.+?)\*\*/g;

/** Reads the service's other forms: citations in brackets of Japanese and Chinese texts, line breaks written as "\n". */
export const normalizeAnswerText = (text: string): string =>
  text
    .replace(/【citation:(\d+)】/g, '[citation:$1]')
    .replace(/\\n/g, '\n')
    .trim();

export const parseAskAnswerBlocks = (answer: string): AskAnswerBlock[] =>
  normalizeAnswerText(answer)
    .split('\n')
    .map((line) => line.trim())
    .filter((line) => line !== '')
    .map(parseBlock);

function parseBlock(line: string): AskAnswerBlock {
  if (HEADING.test(line)) return { kind: 'heading', text: line.replace(HEADING, '') };
  if (LIST_ITEM.test(line)) return { kind: 'listItem', text: line.replace(LIST_ITEM, '') };
  return { kind: 'paragraph', text: line };
}

export const parseAskAnswerInline = (text: string): AskAnswerInline[] =>
  cutAt(
    text,
    BOLD,
    (inner) => splitCitations(inner, 'bold'),
    (rest) => splitCitations(rest, 'text'),
  );

const splitCitations = (text: string, kind: 'text' | 'bold'): AskAnswerInline[] =>
  cutAt(
    text,
    CITATION,
    (digits) => [{ kind: 'citation', index: Number(digits) }],
    (rest) => [{ kind, text: rest }],
  );

/** Reads the matches by what their group holds, and the non-empty texts between them. */
function cutAt(
  text: string,
  pattern: RegExp,
  readMatch: (group: string) => AskAnswerInline[],
  readRest: (rest: string) => AskAnswerInline[],
): AskAnswerInline[] {
  // A pattern with one group puts what it holds at every odd place.
  return text.split(pattern).flatMap((part, place) => {
    if (part === '') return [];
    return place % 2 === 1 ? readMatch(part) : readRest(part);
  });
}

/** The answer as plain text for the clipboard. Lists keep their marks. */
export const formatAskAnswerForCopy = (answer: string): string =>
  normalizeAnswerText(answer)
    .split(/\[citation:\d+\]/i)
    .map((text, index, texts) => (index < texts.length - 1 ? text.trimEnd() : text))
    .join('')
    .replace(/^#{1,6}\s+/gm, '')
    .replace(BOLD, '$1')
    .split('\n')
    .map((line) => line.trimEnd())
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
