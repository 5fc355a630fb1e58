/** Invisible. No line breaks beside it. */
const JOINER = '\u2060';

const anyOf = (...places: RegExp[]) => new RegExp(places.map(({ source }) => source).join('|'), 'g');

/**
 * Japanese: a phrase begins where a letter follows hiragana, and always after "を". The small words behind a noun stay
 * with it, and so does a polite "お" or "ご" before it.
 */
const JAPANESE = anyOf(
  /(?<=[\u3041-\u9fffA-Za-z0-9])(?<!を)(?!(?<=[はがのにでとら度])[おご][\u3400-\u9fff]|もう一度)(?=[\u3041-\u309f])/,
  /(?<=[\u30a0-\u9fff])(?<!もう一度|・)(?=[\u30a0-\u9fffA-Za-z0-9])|(?<=もう)(?=一度)/,
  /(?<=[A-Za-z0-9])(?=[\u30a0-\u9fff])/,
  /(?<=(?:^|[^\u3041-\u309f]|[をはがのにでとら度])[おご])(?=[\u3400-\u9fff])/,
  // Two verbs that make one, such as "読み込む", and "中" behind them.
  /(?<=[\u30a0-\u9fff][いえきぎけしちびべみりれ]|やり)(?=[込換続直合替出戻返取付消中])/,
);
/**
 * A longer phrase may not fit into a narrow row. There, a line may also end where katakana and a kanji word meet, and
 * before "について", "できません" and "でした".
 */
const LONG_PHRASE = /(?:[^\s\u2060]\u2060){8,}[^\s\u2060]/g;
const SEAM = anyOf(
  /(?<=[\u30a0-\u30ff])\u2060(?=[\u3400-\u9fff]\u2060[\u3400-\u9fff]|で\u2060き)/,
  /(?<=[\u3400-\u9fff]\u2060[\u3400-\u9fff])\u2060(?=[\u30a0-\u30ff]|で\u2060き)/,
  /(?<=[\u30a0-\u9fff])\u2060(?=に\u2060つ\u2060い\u2060て)/,
  /(?<=ん)\u2060(?=で\u2060し\u2060た)/,
);
/** Even a polite request or denial may be too long for a line. Then its full stop would stand alone on the next one. */
const POLITE_END = anyOf(/\u2060(?=く\u2060だ\u2060さ\u2060い)/, /(?<=く)\u2060(?=あ\u2060り\u2060ま\u2060せ\u2060ん)/);
/** Large letters make more phrases too long. There, a line may also end between a katakana word and what follows it. */
const LARGE_PHRASE = /(?:[^\s\u2060]\u2060){5,}[^\s\u2060]/g;
const LARGE_SEAM = /(?<=[\u30a0-\u30ff]\u2060[\u30a0-\u30ff])\u2060(?=[\u3041-\u309f]\u2060[\u3041-\u309f])/g;
/** Korean: only at blanks. */
const KOREAN = /(?<=[\uac00-\ud7af\w])(?=[\uac00-\ud7af])/g;
/** Chinese breaks anywhere, but the last line has more than one character. */
const CHINESE_END = /(?<=[\u3400-\u9fff])(?=[\u3400-\u9fff][。！？…]?$)/gm;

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
    const inside = /[\uac00-\ud7af]/.test(text) ? KOREAN : /[\u3041-\u30ff]/.test(text) ? JAPANESE : CHINESE_END;
    const joined = text
      .replace(inside, JOINER)
      .replace(LONG_PHRASE, (phrase) => phrase.replace(SEAM, ''))
      .replace(POLITE_END, '')
      .replace(LONG_ADDRESS, `$1${MAY_BREAK}`)
      .replace(INSIDE_LINE, NO_BREAK_SPACE);
    words = { joined, count: (joined.match(BREAKS)?.length ?? 0) + 1 };
    if (known.size > 500) known.clear();
    known.set(text, words);
  }
  return words;
}

/**
 * The text with joiners inside its words. Phones and browsers break Japanese and Korean between any two letters, and so
 * tear words apart.
 */
export function keepWords(text: string, isLarge = false): string {
  if (!/[@·\u3041-\u30ff\u3400-\u9fff\uac00-\ud7af]/.test(text)) return text;
  const { joined, count } = readWords(text);
  if (count === 1) return text;
  return isLarge ? joined.replace(LARGE_PHRASE, (phrase) => phrase.replace(LARGE_SEAM, '')) : joined;
}

/** The number of parts between which a line may end. */
export const countWords = (text: string): number => readWords(text).count;
