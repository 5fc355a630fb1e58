/** One line of a reply: a piece of the answer, or the message of a failure. */
type DataStreamEvent = { type: 'text' | 'error'; value: string };

const TYPES = new Map<string, DataStreamEvent['type']>([
  ['0', 'text'],
  ['3', 'error'],
]);

/**
 * Reads the lines of a reply, such as `0:"piece"`. The text after the last line feed may be half a line. It is given back
 * as `remainder`, unless the reply has ended.
 */
export function parseDataStreamBuffer(buffer: string, isFinal = false) {
  const lines = buffer.split('\n');
  const remainder = isFinal ? '' : lines.pop()!;
  return { events: lines.flatMap(parseDataStreamLine), remainder };
}

/** Lines with other codes carry nothing that is shown. */
function parseDataStreamLine(line: string): DataStreamEvent[] {
  const colon = line.indexOf(':');
  const type = TYPES.get(line.slice(0, Math.max(0, colon)));
  if (!type) return [];
  try {
    const value: unknown = JSON.parse(line.slice(colon + 1));
    return typeof value === 'string' ? [{ type, value }] : [];
  } catch {
    return [];
  }
}
