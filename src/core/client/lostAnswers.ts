import { getAccountScope } from '../accountChanges';
import { answerWithin } from '../answerWithin';
import { systemClock } from '../clock';
import { ScopeEndedError, type Scope } from '../scope';
import { ApiError } from './apiError';
import { RefusalError } from './refusal';

/** Nobody waits longer to hear what became of a write whose answer was lost. */
const LOOK_LIMIT_MS = 5000;

/**
 * Whether the service may have done what was asked although the call has failed. A gateway that gives up answers 502 or
 * 504, whatever the service behind it does.
 */
export function isAnswerLost(error: unknown): boolean {
  if (error instanceof ApiError) return [502, 504].includes(error.status);
  return !(error instanceof RefusalError || error instanceof ScopeEndedError);
}

/**
 * A further request of one act, which begins only while its account is signed in: a request belongs to whoever is
 * signed in when it begins.
 */
async function askOn<Answer>(account: Scope, ask: () => Promise<Answer>): Promise<Answer> {
  if (account.isOver()) throw new ScopeEndedError();
  return answerWithin(systemClock, LOOK_LIMIT_MS, () => account.wait(ask()));
}

/** For `catch` after `askOn`: nothing was found, or nobody can tell. */
function findNothing(error: unknown): undefined {
  if (error instanceof ScopeEndedError) throw error;
}

/**
 * Sends a write, once. If its answer is lost, `look` reads how things stand: it gives what `send` would have given, or
 * undefined if the write has not worked. A refusal is thrown at once.
 */
export async function sendOnce<Sent>(send: () => Promise<Sent>, look: () => Promise<Sent | undefined>): Promise<Sent> {
  const account = getAccountScope();
  try {
    return await send();
  } catch (error) {
    const sent = isAnswerLost(error) ? await askOn(account, look).catch(findNothing) : undefined;
    if (sent === undefined) throw error;
    return sent;
  }
}

/** `sendOnce` for a write whose answer nobody reads. After a lost answer, `isDone` tells whether it has worked. */
export async function sendChange(send: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<void> {
  await sendOnce<unknown>(send, async () => (await isDone()) || undefined);
}

/**
 * Sends a write that carries an id by which the service knows it again. If its answer is lost, the same request goes out
 * once more and gets the answer. If that one is lost, too, the first failure is thrown.
 */
export async function repeatIfLost<Sent>(send: () => Promise<Sent>): Promise<Sent> {
  const account = getAccountScope();
  try {
    return await send();
  } catch (error) {
    if (!isAnswerLost(error)) throw error;
    return askOn(account, send).catch((repeated: unknown) => {
      throw isAnswerLost(repeated) ? error : repeated;
    });
  }
}

/** For `isDone`: whether a record that was read again has the values that were sent. */
export const hasValues = <Values extends object>(found: Values, sent: Partial<Values>): boolean =>
  Object.entries(sent).every(([name, value]) => found[name as keyof Values] === value);

/**
 * Deletes a record. The deletion of a record that has already gone is refused, and has still worked. Only `read`, the
 * read of the record itself, tells that.
 */
export async function sendDeletion(
  send: () => Promise<unknown>,
  read: () => Promise<{ data: unknown }>,
): Promise<void> {
  const account = getAccountScope();
  try {
    await send();
  } catch (error) {
    if (error instanceof ScopeEndedError || !(await askOn(account, () => isGone(read())).catch(findNothing)))
      throw error;
  }
}

/** The service says with null or 404 that it no longer has a record. */
async function isGone(read: Promise<{ data: unknown }>): Promise<boolean> {
  try {
    return (await read).data === null;
  } catch (error) {
    if (error instanceof ApiError) return [404, 410].includes(error.status);
    throw error;
  }
}

type MakerOptions<Draft, Row, Made> = {
  send: (draft: Draft) => Promise<Made>;
  /** The records that the app holds before the press. Any other one is new. Undefined if it holds none. */
  getHeld: () => readonly Row[] | undefined;
  /** Reads the records among which the new one will be. */
  read: () => Promise<readonly Row[]>;
  getId: (row: Row) => unknown;
  /** Whether a new record may have been made of this draft. */
  isOf: (row: Row, draft: Draft) => boolean;
  /** What `send` would have given for this record. */
  toMade: (row: Row, draft: Draft) => Made;
  /** Brings a record that was found up to date, if the draft was changed since. Without it, another draft is another record. */
  revise?: (row: Row, draft: Draft) => Promise<Made>;
};

/**
 * Makes records, each once. After a lost answer it looks for a record that the app didn't hold before the first attempt:
 * at once, and again before the next attempt. Keep one maker for as long as the listener may try again.
 */
export function createMaker<Draft, Row, Made>(options: MakerOptions<Draft, Row, Made>) {
  const { getHeld, getId, isOf, read, revise, send, toMade } = options;
  /** The attempt whose answer was lost, and the records before it. */
  let lost: { draft: Draft; known: Set<unknown> } | null = null;

  const findLost = async ({ draft, known }: NonNullable<typeof lost>): Promise<Row | undefined> =>
    (await read()).find((row) => !known.has(getId(row)) && isOf(row, draft));

  return async function make(draft: Draft): Promise<Made> {
    const account = getAccountScope();
    const earlier = lost;
    const isSame = JSON.stringify(earlier?.draft) === JSON.stringify(draft);
    if (earlier && (isSame || revise)) {
      const row = await askOn(account, () => findLost(earlier));
      if (row !== undefined) {
        const made = isSame || !revise ? toMade(row, draft) : await revise(row, draft);
        lost = null;
        return made;
      }
    }
    const held = getHeld();
    const known = isSame && earlier ? earlier.known : held && new Set(held.map(getId));
    const made = await sendOnce(
      () => send(draft),
      async () => {
        if (!known) return undefined; // nothing can tell whether a record is new
        lost = { draft, known };
        const row = await findLost(lost);
        return row === undefined ? undefined : toMade(row, draft);
      },
    );
    lost = null;
    return made;
  };
}
