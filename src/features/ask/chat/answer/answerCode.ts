/** A line with more backticks behind the first ones begins with inline code. */
const FENCE = /^\s*(`{3,}(?!.*`)|~{3,})(.*)$/;

/** The mark that ends the code block after this line, or null outside of code. `fence` is the one before the line. */
export function readFence(fence: string | null, line: string): string | null {
  const [, mark, rest] = FENCE.exec(line) ?? [];
  if (!mark) return fence;
  if (fence === null) return mark;
  return mark.startsWith(fence) && rest!.trim() === '' ? null : fence;
}

/** A run of backticks with its end, one without an end, or text. A backtick after "\" is text. */
const PIECE = /(`+)(?!`).*?[^`]\1(?!`)|`+|(?:\\.|[^`\\])+|\\/g;

/** Changes the text of an answer, line by line, and leaves its code as it is written. */
export function changeOutsideCode(markdown: string, change: (text: string) => string): string {
  let fence: string | null = null;
  const changeLine = (line: string) => {
    const before = fence;
    fence = readFence(fence, line);
    if (before !== null || fence !== null) return line;
    return line.replace(PIECE, (piece) => (piece.startsWith('`') ? piece : change(piece)));
  };
  return markdown.split('\n').map(changeLine).join('\n');
}
