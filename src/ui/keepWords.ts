import { onFirstUse } from '@/core/onFirstUse';
// Only these two. The package's main file would bring a parser of HTML and the models of three more languages.
import { model } from '../../node_modules/budoux/dist/data/models/ja';
import { Parser } from '../../node_modules/budoux/dist/parser';

/** Splits Japanese into phrases that stay whole, such as "音声と", "テキストを" and "保存". */
const japanese = onFirstUse(() => new Parser(model));

/** Invisible. No line ends beside it. */
const JOINER = '\u2060';
/** Between two letters, of which one is Chinese, Japanese or Korean. Elsewhere, a phone keeps words by itself. */
const INSIDE_WORD = /(?<=[\u3041-\u30fa\u30fc-\ud7af])(?=[\w\u3041-\u30fa\u30fc-\ud7af])|(?<=\w)(?=[\u3041-\ud7af])/g;
/** Chinese lines end anywhere, but no character stands alone beside a punctuation mark or at the end of the text. */
const CHINESE_PAIR =
  /(?<=[，、。；：！？“「][\u3400-\u9fff])(?=[\u3400-\u9fff])|(?<=[\u3400-\u9fff])(?=[\u3400-\u9fff](?:[，、。；：！？…”」]|$))/gm;

/** A Japanese phrase of more letters may not fit on a line. Then one may also end between its words. */
const LONGEST_PHRASE = 8;
const WORD_IN_PHRASE =
  /(?<=[^\u30a0-\u30ff「（])(?=[\u30a1-\u30fc]{2})|(?<=[a-z\u30a1-\u30fc])(?=[\u3400-\u9fff]{2})|(?=ください|でき|でした|いま[すせ])/i;

/** A mail address that may not fit on a line breaks after its "@", not between any two letters. */
const LONG_ADDRESS = /(?<![\w.+-])(?=[\w.+@-]{16})([\w.+-]+@)(?=[\w-]+\.\w)/g;
const MAY_BREAK = '\u200b';

/** A line may end with "·", but doesn't begin with it. "500 MB" stays together. */
const INSIDE_LINE = / (?=· )|(?<=\d) (?=MB)/g;
const NO_BREAK_SPACE = '\u00a0';

const BREAKS = /[^\S\u00a0]+|\u200b|(?<=[、。])(?=\S)|(?<=[\u3041-\ud7af])(?=[\u3041-\ud7af])/g;

type Words = { joined: string; count: number };
const known = new Map<string, Words>();

function readWords(text: string): Words {
  let words = known.get(text);
  if (!words) {
    const joined = joinWords(text).replace(LONG_ADDRESS, `$1${MAY_BREAK}`).replace(INSIDE_LINE, NO_BREAK_SPACE);
    words = { joined, count: (joined.match(BREAKS)?.length ?? 0) + 1 };
    if (known.size > 500) known.clear();
    known.set(text, words);
  }
  return words;
}

function joinWords(text: string): string {
  if (/[\uac00-\ud7af]/.test(text)) return text.replace(INSIDE_WORD, JOINER);
  if (!/[\u3041-\u30ff]/.test(text)) return text.replace(CHINESE_PAIR, JOINER);
  return japanese
    .parse(text)
    .flatMap((phrase) => (phrase.length > LONGEST_PHRASE ? phrase.split(WORD_IN_PHRASE) : phrase))
    .join(MAY_BREAK)
    .replaceAll(`その${MAY_BREAK}他`, 'その他') // one word, but two for the model
    .replace(INSIDE_WORD, JOINER)
    .replaceAll(MAY_BREAK, '');
}

/**
 * The text with joiners inside its words. Phones and browsers break Japanese and Korean between any two letters, and so
 * tear words apart.
 */
export function keepWords(text: string): string {
  if (!/[@·\u3041-\u30ff\u3400-\u9fff\uac00-\ud7af]/.test(text)) return text;
  const { joined, count } = readWords(text);
  return count === 1 ? text : joined;
}

/** The number of parts between which a line may end. */
export const countWords = (text: string): number => readWords(text).count;
