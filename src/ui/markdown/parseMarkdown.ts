/** The small part of Markdown that announcements and changelogs use. Blocks do not nest. */
export type MarkdownBlock =
  | { kind: 'paragraph'; text: string }
  | { kind: 'heading'; level: number; text: string }
  | { kind: 'listItem'; marker: string; text: string }
  | { kind: 'quote'; text: string };

export type MarkdownInline =
  { kind: 'text' | 'bold' | 'code'; text: string } | { kind: 'link'; text: string; url: string };

/**
 * Goes through the lines once and gathers plain ones until a blank line, another block or the end
 * closes the paragraph. "a\nb\n- c" gives the paragraph "a b" and then the item "c".
 */
export function parseMarkdownBlocks(markdown: string): MarkdownBlock[] {
  const blocks: MarkdownBlock[] = [];
  let paragraph: string[] = [];
  const endParagraph = () => {
    if (paragraph.length > 0) blocks.push({ kind: 'paragraph', text: paragraph.join(' ') });
    paragraph = [];
  };

  for (const line of markdown.replace(/\r\n/g, '\n').split('\n')) {
    const text = line.trim();
    const block = parseBlockLine(text);
    if (text && !block) {
      paragraph.push(text);
      continue;
    }
    // The open paragraph has to go in before the block, or the two would change places. A blank
    // line comes here too, but without a block.
    endParagraph();
    if (block) blocks.push(block);
  }
  endParagraph();
  return blocks;
}

/** The block that a single line forms. Null for paragraph text. */
function parseBlockLine(line: string): MarkdownBlock | null {
  const heading = /^(#{1,6})\s+(.+)$/.exec(line);
  if (heading) return { kind: 'heading', level: heading[1]!.length, text: heading[2]! };
  const bullet = /^[-+*]\s+(.+)$/.exec(line);
  if (bullet) return { kind: 'listItem', marker: '•', text: bullet[1]! };
  // The number is kept as written, not counted: "3) x" gets the marker "3.".
  const numbered = /^([0-9]+)[.)]\s+(.+)$/.exec(line);
  if (numbered) return { kind: 'listItem', marker: `${numbered[1]}.`, text: numbered[2]! };
  const quote = /^>\s?(.+)$/.exec(line);
  return quote ? { kind: 'quote', text: quote[1]! } : null;
}

/**
 * Fills group 1 for bold, 2 for code, or 3 and 4 for a link. Bold is lazy, so "**a** b **c**"
 * gives two bold runs. `matchAll` works on a copy, so this shared expression keeps no position
 * between calls.
 */
const inlineForms = /\*\*(.+?)\*\*|`([^`]+)`|\[([^\]]+)\]\(([^)\s]+)\)/g;

export function parseMarkdownInline(text: string): MarkdownInline[] {
  const spans: MarkdownInline[] = [];
  const addText = (plain: string) => {
    if (plain) spans.push({ kind: 'text', text: plain });
  };

  // Where the last match stopped. In "a **b** c" the match starts at 2 and is 5 long, so this
  // becomes 7 and " c" is left over.
  let end = 0;
  for (const match of text.matchAll(inlineForms)) {
    const [whole, bold, code, label, url] = match;
    addText(text.slice(end, match.index));
    end = match.index + whole.length;
    if (bold !== undefined) spans.push({ kind: 'bold', text: bold });
    else if (code !== undefined) spans.push({ kind: 'code', text: code });
    else if (isSafeMarkdownUrl(url!)) spans.push({ kind: 'link', text: label!, url: url! });
    else addText(label!);
  }
  addText(text.slice(end));
  return spans;
}

/** A link in these texts may only open a web page. */
export function isSafeMarkdownUrl(url: string): boolean {
  return /^https?:\/\//i.test(url);
}
