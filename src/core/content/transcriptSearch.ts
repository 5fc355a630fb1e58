import type { TranscriptItem, TranscriptParagraphItem, TranscriptSentence } from './transcriptItems';

export type TranscriptSearchResult = {
  /** The text shown below the result: the sentences around the match, or the matching translation. */
  context: string;
  itemIndex: number;
  sentence: TranscriptSentence;
  speaker?: string;
};

/** Searches the sentences, the speaker names ("alice hello") and the translations. */
export function findTranscriptSearchResults(
  items: TranscriptItem[],
  query: string,
  limit = 50,
): TranscriptSearchResult[] {
  const needle = query.trim().toLocaleLowerCase();
  const results: TranscriptSearchResult[] = [];
  if (!needle) return results;
  for (const { item, itemIndex, sentenceIndex, spoken, translated } of getSearchableSentences(items)) {
    if (results.length >= limit) break;
    const isSpoken = spoken.includes(needle);
    if (!isSpoken && !translated.includes(needle)) continue;
    results.push({
      context: isSpoken ? getSurroundings(item, sentenceIndex) : findTranslation(item, sentenceIndex),
      itemIndex,
      sentence: item.sentences[sentenceIndex]!,
      ...(item.speaker !== undefined && { speaker: item.speaker }),
    });
  }
  return results;
}

function getSurroundings({ sentences }: TranscriptParagraphItem, index: number): string {
  return sentences
    .slice(Math.max(0, index - 1), index + 2)
    .map((sentence) => sentence.content)
    .join(' ');
}

/** The translation that begins at the sentence. */
function findTranslation({ sentences, translations }: TranscriptParagraphItem, index: number): string {
  const { originalIndex } = sentences[index]!;
  return translations?.find(({ originalIndexes }) => originalIndexes[0] === originalIndex)?.content ?? '';
}

type SearchableSentence = {
  item: TranscriptParagraphItem;
  itemIndex: number;
  sentenceIndex: number;
  spoken: string;
  translated: string;
};

const searchable = new WeakMap<TranscriptItem[], SearchableSentence[]>();

/** The texts in lower case, made once for each transcript instead of at each typed letter. */
function getSearchableSentences(items: TranscriptItem[]): SearchableSentence[] {
  const known = searchable.get(items);
  if (known) return known;

  const sentences = items.flatMap((item, itemIndex) =>
    item.kind === 'transcript'
      ? item.sentences.map(({ content }, sentenceIndex) => ({
          item,
          itemIndex,
          sentenceIndex,
          spoken: `${item.speaker ?? ''} ${content}`,
          translated: findTranslation(item, sentenceIndex),
        }))
      : [],
  );
  // On Android each call of `toLocaleLowerCase` is slow. One call with all texts is much faster than thousands of
  // calls.
  const texts = lowerCaseAll(sentences.flatMap(({ spoken, translated }) => [spoken, translated]));
  sentences.forEach((sentence, index) => {
    sentence.spoken = texts[2 * index]!;
    sentence.translated = texts[2 * index + 1]!;
  });
  searchable.set(items, sentences);
  return sentences;
}

const SEPARATOR = '\u0000';

function lowerCaseAll(texts: string[]): string[] {
  const lower = texts.join(SEPARATOR).toLocaleLowerCase().split(SEPARATOR);
  return lower.length === texts.length ? lower : texts.map((text) => text.toLocaleLowerCase());
}
