import type { SlicedWork } from '@/core/slices';
import { parseJson } from './readProperty';

/** About 200 transcript lines. A phone parses them in a few milliseconds. */
const PIECE_LENGTH = 32_000;
/** After this many pieces that are no valid JSON, the rest is parsed at once. */
const MAX_FAILED_CUTS = 20;

/**
 * Parses a JSON list of objects in pieces. Anything else gives an empty list.
 *
 * A piece ends at a "},{". If that one stands inside a text or a nested list, the piece is no valid JSON, and a longer
 * piece is tried.
 */
export function* parseJsonList(text: string): SlicedWork<unknown[]> {
  const elements: unknown[] = [];
  const start = text.indexOf('[') + 1;
  if (start === 0 || text.slice(0, start - 1).trim()) return [];

  const boundary = /\}\s*,\s*(?=\{)/g;
  let from = start;
  let failedCuts = 0;
  while (failedCuts < MAX_FAILED_CUTS) {
    boundary.lastIndex = Math.max(boundary.lastIndex, from + PIECE_LENGTH);
    const cut = boundary.exec(text);
    if (!cut) break;
    const piece = parseJson(`[${text.slice(from, cut.index + 1)}]`);
    if (Array.isArray(piece)) {
      elements.push(...piece);
      from = boundary.lastIndex;
    } else {
      failedCuts++;
    }
    yield;
  }
  const rest = parseJson(`[${text.slice(from)}`);
  return Array.isArray(rest) ? elements.concat(rest) : [];
}
