import type { Props } from './viewTree';

type Piece = { text: string; style: Props };

const emphasis = /(\*\*|__)(.+?)\1|`([^`]+)`|\[([^\]]+)\]\([^)]*\)|[*_]([^*_]+)[*_]/g;

/**
 * What react-native-enriched-markdown would show, as one text: enough for its size and look. Tables and pictures are
 * left out.
 */
export function readMarkdown(markdown: string, { markdownStyle = {} }: Props): Piece[] {
  const pieces: Piece[] = [];
  const { paragraph = {}, strong = {}, link = {}, code = {} } = markdownStyle;
  const styles: Record<string, Props> = markdownStyle;
  for (const line of markdown.trim().split('\n')) {
    const [, hashes, heading] = /^(#{1,6})\s+(.*)$/.exec(line) ?? [];
    const base = { ...paragraph, ...(hashes && styles[`h${hashes.length}`]) };
    const text = heading ?? line.replace(/^(\s*)[-*]\s+/, '$1•  ').replace(/^>\s?/, '');
    let end = 0;
    for (const found of text.matchAll(emphasis)) {
      pieces.push({ text: text.slice(end, found.index), style: base });
      const [whole, , bold, verbatim, label, slanted] = found;
      const look = bold ? strong : verbatim ? code : label ? link : {};
      pieces.push({
        text: bold ?? verbatim ?? label?.replace(/`/g, '') ?? slanted!,
        style: { ...base, ...look, fontSize: base.fontSize, lineHeight: base.lineHeight },
      });
      end = found.index + whole.length;
    }
    pieces.push({ text: `${text.slice(end)}\n`, style: base });
  }
  const last = pieces.at(-1)!;
  last.text = last.text.replace(/\n$/, '');
  return pieces.filter(({ text }) => text);
}
