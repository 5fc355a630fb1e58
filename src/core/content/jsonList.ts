import type { SlicedWork } from '@/core/slices';
import { parseJson } from './readProperty';

/** Some 200 transcript lines, which a phone reads in a few milliseconds. */
const PIECE_LENGTH = 32_000;
/** Texts in which "},{" keeps turning up elsewhere than between elements are read in one go. */
const MAX_FAILED_CUTS = 20;

/**
 * Reads a JSON list of objects piece by piece; anything else gives an empty list.
 *
 * A piece ends at a "},{" and is read as a list of its own. If that "},{" stood inside a text or a nested list, the
 * piece isn't valid JSON, and the next one is tried: what reads well was cut between two elements.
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
