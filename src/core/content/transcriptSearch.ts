import type { TranscriptItem, TranscriptParagraphItem, TranscriptSentence } from './transcriptItems';

export type TranscriptSearchResult = {
  /** The text to show under the result: the sentences around the match, or the translation that matched. */
  context: string;
  itemIndex: number;
  sentence: TranscriptSentence;
  sentenceIndex: number;
  speaker?: string;
};

/** Finds the query in what is said, in who says it ("alice hello"), and in the translation. */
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
      sentenceIndex,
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

/** The lower-cased texts, made once for a transcript and not at each letter that the listener types. */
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
  // Android asks the system for each text that it lower-cases: one long text costs a fraction of thousands of short ones.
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
