/** A word with the hyphen or dash behind it: a line may end after each. Edges in pixels, as in one long line. */
export type Word = { start: number; left: number; right: number };

type Rule = {
  width: number;
  fontSize: number;
  /** The last line should be as long as the others. */
  isBalanced: boolean;
};

/**
 * The words with which the lines after the first begin. Android doesn't fill one line after the other: it looks at the
 * whole text, and keeps the squares of what stays empty small (`OptimalLineBreaker` of minikin). Null if a word is too
 * long for a line.
 */
export function chooseLineStarts(words: Word[], { width, fontSize, isBalanced }: Rule): number[] | null {
  const pricePerLine = fontSize * width;
  /** For each number of words: the lowest price of setting them, and where their last line begins. */
  const best = [{ price: 0, start: 0 }];
  for (let end = 1; end <= words.length; end++) {
    const isLastLine = end === words.length && !isBalanced;
    let choice = { price: Infinity, start: 0 };
    for (let start = end - 1; start >= 0; start--) {
      const rest = width - (words[end - 1]!.right - words[start]!.left);
      if (rest < 0) break;
      const price = best[start]!.price + pricePerLine + (isLastLine ? 0 : rest ** 2);
      if (price < choice.price) choice = { price, start };
    }
    if (choice.price === Infinity) return null;
    best.push(choice);
  }
  const starts: number[] = [];
  for (let end = words.length; best[end]!.start > 0; end = best[end]!.start) starts.unshift(best[end]!.start);
  return starts;
}
