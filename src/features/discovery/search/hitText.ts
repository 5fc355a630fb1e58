import { decodeReferences } from '@/core/content/characterReferences';
import { formatPodcastUpdatedDate } from '@/ui/dates';

/** A part of a hit's text. Matches are highlighted. */
export type HighlightSegment = { highlighted: boolean; text: string };

const SNIPPET_LENGTH = 220;
/** If the first match stands after this offset, the snippet starts shortly before the match. */
const LATE_MATCH = 60;
/** The length of the text before such a match. If a word begins within `WORD_SEARCH`, the snippet starts there. */
const LEAD_IN = 40;
const WORD_SEARCH = 17;

/** These characters replace the `<em>` tags of matches while all other tags are removed. No text contains them. */
const START = '\uE000';
const END = '\uE001';

/** The text of a title or a name. `formatted` is the service's markup, `plain` the same text without it. */
export function parseHighlightedText(formatted: string | null | undefined, plain: string): HighlightSegment[] {
  const segments = toSegments(toText(formatted ?? '', { keepsMatches: true }));
  return segments.length > 0 ? segments : toSegments(toText(plain, { keepsMatches: false }));
}

/** A long text, cut around its first match. */
export function extractHighlightedSnippet(
  formatted: string | null | undefined,
  plain: string | null | undefined,
): HighlightSegment[] {
  const segments = parseHighlightedText(formatted, plain ?? '');
  const text = segments.map((segment) => segment.text).join('');
  const start = findSnippetStart(segments, text);
  const end = Math.min(text.length, start + SNIPPET_LENGTH);

  const snippet = sliceSegments(segments, start, end);
  if (start > 0 && snippet.length > 0) {
    const [first] = snippet;
    if (first!.highlighted) snippet.unshift({ highlighted: false, text: '…' });
    else first!.text = `…${first!.text.trimStart()}`;
  }
  if (end < text.length && snippet.length > 0) {
    const last = snippet[snippet.length - 1]!;
    if (last.highlighted) snippet.push({ highlighted: false, text: '…' });
    else last.text = `${last.text.trimEnd()}…`;
  }
  return snippet;
}

function findSnippetStart(segments: HighlightSegment[], text: string): number {
  const [before] = segments;
  // Matches and other text alternate, so the first match is segment 0 or 1.
  const firstMatch = before?.highlighted || segments.length < 2 ? 0 : before!.text.length;
  if (firstMatch <= LATE_MATCH) return 0;
  const start = firstMatch - LEAD_IN;
  const blank = text.indexOf(' ', start);
  return blank > start && blank <= start + WORD_SEARCH ? blank + 1 : start;
}

function sliceSegments(segments: HighlightSegment[], start: number, end: number): HighlightSegment[] {
  let offset = 0;
  return segments.flatMap(({ highlighted, text }) => {
    const part = text.slice(Math.max(0, start - offset), Math.max(0, end - offset));
    offset += text.length;
    return part ? [{ highlighted, text: part }] : [];
  });
}

function toSegments(text: string): HighlightSegment[] {
  const segments: HighlightSegment[] = [];
  const add = (segment: HighlightSegment) => {
    const last = segments[segments.length - 1];
    if (!segment.text) return;
    if (last?.highlighted === segment.highlighted) last.text += segment.text;
    else segments.push(segment);
  };
  let rest = 0;
  for (const match of text.matchAll(/\uE000([^\uE001]*)\uE001/g)) {
    add({ highlighted: false, text: text.slice(rest, match.index) });
    add({ highlighted: true, text: match[1]! });
    rest = match.index + match[0].length;
  }
  add({ highlighted: false, text: text.slice(rest) });
  return segments;
}

function toText(markup: string, { keepsMatches }: { keepsMatches: boolean }): string {
  const withoutCode = markup
    .replace(/[\uE000\uE001]/g, '')
    .replace(/<(script|style)\b[^<>]*>[\s\S]*?(?:<\/\1\s*>|$)/gi, '');
  const marked = keepsMatches
    ? withoutCode.replace(/<em>([^<]*(?:<(?!\/?em>)[^<]*)*)<\/em>/gi, `${START}$1${END}`)
    : withoutCode;
  const text = marked
    .replace(/<br\s*\/?>|<\/(?:p|div|li|h[1-6]|blockquote|tr|section|article)>/gi, ' ')
    .replace(/<[^<>]*>/g, '');
  return decodeReferences(text, CHARACTERS, 1)
    .replace(/[ \t\r\n\f\v]+/g, ' ')
    .trim();
}

const NAMES =
  'Aacute Á Acirc Â Agrave À Aring Å Atilde Ã Auml Ä Ccedil Ç Eacute É Ecirc Ê Egrave È Euml Ë Iacute Í Icirc Î Igrave Ì ' +
  'Iuml Ï Ntilde Ñ Oacute Ó Ocirc Ô Ograve Ò Oslash Ø Otilde Õ Ouml Ö Uacute Ú Ucirc Û Ugrave Ù Uuml Ü aacute á acirc â ' +
  "agrave à amp & apos ' aring å atilde ã auml ä bull • ccedil ç copy © eacute é ecirc ê egrave è euml ë gt > hellip … " +
  'iacute í icirc î igrave ì iuml ï ldquo “ lsquo ‘ lt < mdash — ndash – ntilde ñ oacute ó ocirc ô ograve ò oslash ø ' +
  'otilde õ ouml ö quot " rdquo ” reg ® rsquo ’ szlig ß trade ™ uacute ú ucirc û ugrave ù uuml ü';
const CHARACTERS = new Map([
  ['nbsp', ' '],
  ...[...NAMES.matchAll(/(\w+) (\S)/g)].map(([, name, sign]) => [name!, sign!] as const),
]);

/** Formats a day given in seconds since the epoch. The current year is left out. */
export function formatSearchDate(seconds: number | null | undefined, locale: string, now = new Date()): string | null {
  const date = new Date((seconds ?? 0) * 1000);
  if (!seconds || seconds < 0 || Number.isNaN(date.getTime())) return null;
  return formatPodcastUpdatedDate(date.toISOString(), locale, now);
}

/** The badge of a tab. Undefined if there are no hits. */
export function formatSearchHitCount(count: number | null | undefined): string | undefined {
  const whole = Math.floor(count ?? 0);
  if (!Number.isFinite(whole) || whole <= 0) return undefined;
  return whole > 999 ? '999+' : String(whole);
}
