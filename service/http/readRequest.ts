/*
 * Turns the raw parts of a request into values for the handlers: the query into typed fields, the
 * body into one buffer, and text into JSON. Bad input ends in a `Failure` with a fitting status.
 */
import type { IncomingMessage } from 'node:http';
import { Failure } from './replies';

const LONGEST_BODY = 500 * 1024 * 1024; // an uploaded recording
const NUMBERS = new Set(['page', 'pageSize', 'hitsPerPage', 'seq', 'version']);
const FLAGS = new Set(['hidden', 'mixOutlines', 'mixWithOriginLanguage', 'newId', 'translationFirst', 'unzip']);

/** Reverses the encoding of query values. A text stays a text, even if it looks like a number. */
export function readQuery(search: URLSearchParams): Record<string, unknown> {
  const read = (name: string, text: string): unknown => {
    // Comes first, so that numbers and flags can be null too.
    if (text === '_NULL_') return null;
    if (NUMBERS.has(name)) return Number(text);
    if (FLAGS.has(name)) return text === 'true';
    return name === 'options' ? parseJson(text) : text;
  };
  // If a name occurs twice, the last value wins.
  return Object.fromEntries([...search].map(([name, text]) => [name, read(name, text)]));
}

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const pieces: Buffer[] = [];
  let length = 0;
  for await (const piece of request as AsyncIterable<Buffer>) {
    length += piece.length;
    // Checked before the piece is kept, so memory use stays bounded whatever length the sender
    // announced.
    if (length > LONGEST_BODY) throw new Failure(413, { message: 'This is too large.' });
    pieces.push(piece);
  }
  return Buffer.concat(pieces);
}

export function parseJson(text: string): unknown {
  try {
    // `JSON.parse` throws on an empty text, but a call without a body is allowed.
    return text === '' ? undefined : JSON.parse(text);
  } catch {
    throw new Failure(400, { message: 'This is no JSON.' });
  }
}
