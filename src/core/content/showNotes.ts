import { decodeReferences } from './characterReferences';

const NAMED_CHARACTERS = new Map(Object.entries({ amp: '&', apos: "'", gt: '>', lt: '<', nbsp: ' ', quot: '"' }));

/** The HTML show notes of an episode as plain text with lines and bullets. */
export function episodeDescriptionToText(html: string | null | undefined): string {
  if (!html?.trim()) return '';
  // Descriptions come from strangers. Each pattern must be fast on 100,000 blanks or "<", too.
  const end = html.lastIndexOf('>') + 1;
  const withoutTags = html
    .slice(0, end)
    .replace(/<br\s*\/?>/gi, '\n')
    .replace(/<\/(?:p|div|li|h[1-6])\s*>/gi, '\n')
    .replace(/<li(?:\s[^>]*)?>/gi, '• ')
    .replace(/<[^>]+>/g, ' ');
  const text = (withoutTags + html.slice(end))
    .replace(/[ \t]{2,}/g, ' ')
    .replace(/[ \t]?\n[ \t]?/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
  // Replace references last. Otherwise a written "&lt;b&gt;" would be removed as a tag.
  return decodeReferences(text, NAMED_CHARACTERS);
}
