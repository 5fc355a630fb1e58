import { ScopeEndedError } from '../scope';
import { ApiError } from './apiError';
import { RefusalError } from './refusal';

/**
 * Whether the service may have done what was asked although the call has failed. A gateway that gives up answers 502 or
 * 504, whatever the service behind it does.
 */
export function isAnswerLost(error: unknown): boolean {
  if (error instanceof ApiError) return [502, 504].includes(error.status);
  return !(error instanceof RefusalError || error instanceof ScopeEndedError);
}

/**
 * Sends a change that may be found done already, such as a deletion. If the call fails, `isDone` reads how things stand,
 * and nothing is sent again. The second deletion of a record is refused, too: then the first one has worked.
 */
export async function sendChange(send: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<void> {
  try {
    await send();
  } catch (error) {
    if (error instanceof ScopeEndedError || !(await isDone().catch(() => false))) throw error;
  }
}

/**
 * Sends what must not go out twice, such as an export. If the answer is lost, `look` may find what `send` would have
 * given. Nothing is sent again.
 */
export async function sendOnce<Sent>(send: () => Promise<Sent>, look: () => Promise<Sent | undefined>): Promise<Sent> {
  try {
    return await send();
  } catch (error) {
    const sent = isAnswerLost(error) ? await look().catch(() => undefined) : undefined;
    if (sent === undefined) throw error;
    return sent;
  }
}

/** For `sendChange`: whether the service no longer has a record, which it says with null or 404. */
export async function isGone(read: Promise<{ data: unknown }>): Promise<boolean> {
  try {
    return (await read).data === null;
  } catch (error) {
    if (error instanceof ApiError && [404, 410].includes(error.status)) return true;
    throw error;
  }
}

type MakerOptions<Draft, Row, Made> = {
  send: (draft: Draft) => Promise<Made>;
  /** Reads the records among which the new one will be. */
  read: () => Promise<Row[]>;
  getId: (row: Row) => unknown;
  /** Whether a new record may have been made of this draft. */
  isOf: (row: Row, draft: Draft) => boolean;
  /** What `send` would have given for this record. */
  toMade: (row: Row, draft: Draft) => Made;
  /** Brings a record that was found up to date, if the draft was changed since. Without it, another draft is another record. */
  revise?: (row: Row, draft: Draft) => Promise<Made>;
};

/**
 * Makes records, each once. After a lost answer it looks for a record that wasn't there before the first attempt: at
 * once, and again before the next attempt. Keep one maker for as long as the listener may try again.
 */
export function createMaker<Draft, Row, Made>(options: MakerOptions<Draft, Row, Made>) {
  const { getId, isOf, read, revise, send, toMade } = options;
  /** The attempt whose answer was lost, and the records before it. */
  let lost: { draft: Draft; known: Set<unknown> } | null = null;

  const findLost = async ({ draft, known }: NonNullable<typeof lost>): Promise<Row | undefined> =>
    (await read()).find((row) => !known.has(getId(row)) && isOf(row, draft));

  return async function make(draft: Draft): Promise<Made> {
    const isSame = JSON.stringify(lost?.draft) === JSON.stringify(draft);
    if (lost && (isSame || revise)) {
      const row = await findLost(lost);
      if (row !== undefined) {
        const made = isSame || !revise ? toMade(row, draft) : await revise(row, draft);
        lost = null;
        return made;
      }
    }
    const known = (isSame && lost?.known) || (await readIds());
    try {
      const made = await send(draft);
      lost = null;
      return made;
    } catch (error) {
      if (!known || !isAnswerLost(error)) throw error;
      lost = { draft, known };
      const row = await findLost(lost).catch(() => undefined);
      if (row === undefined) throw error;
      lost = null;
      return toMade(row, draft);
    }
  };

  /** Null if they can't be read. Then nothing can tell later whether a record is new. */
  async function readIds(): Promise<Set<unknown> | null> {
    return read().then(
      (rows) => new Set(rows.map(getId)),
      () => null,
    );
  }
}
