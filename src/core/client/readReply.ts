import { isRecord } from '../content/readProperty';
import { noteFailure } from '../noteFailure';
import { allReplies } from './paths';
import { RefusalError } from './refusal';
import type { Enveloped } from './replies';
import { OddReplyError, readOrStandIn, type Shape } from './shapes';

export type OpenedReply = {
  data: unknown;
  /** Some replies succeed and still carry a code, such as "no-unsent-clips". */
  code: string | null;
  /** How many rows came, with those that can't be read. A list ends with a page that isn't full. */
  rowCount: number;
};

const readers = allReplies as Record<string, Record<string, Shape<unknown> | Enveloped<unknown>>>;

/** Gives what a reply holds. Throws `RefusalError` if the service refused, or if the reply lacks what it promises. */
export function readReply(method: string, path: string, reply: unknown): OpenedReply {
  if (isRecord(reply) && reply.success === false) throw new RefusalError(reply);
  const reader = readers[path]?.[method];
  try {
    return { data: open(reader, reply), code: readCode(reply), rowCount: countRows(reply) };
  } catch (error) {
    if (!(error instanceof OddReplyError)) throw error;
    noteFailure(`service: odd reply to ${method} ${path}`, error);
    throw new RefusalError(reply, { cause: error });
  }
}

function open(reader: Shape<unknown> | Enveloped<unknown> | undefined, reply: unknown): unknown {
  if (!reader) return reply;
  if (typeof reader === 'function') return readOrStandIn(reader, reply);
  if (reader.mayBeEmpty && reply == null) return null;
  if (!isRecord(reply) || reply.success !== true) throw new OddReplyError('The reply has no envelope');
  return readOrStandIn(reader.result, reply.result);
}

const readCode = (reply: unknown): string | null =>
  isRecord(reply) && typeof reply.errorCode === 'string' ? reply.errorCode : null;

function countRows(reply: unknown): number {
  const rows = isRecord(reply) ? reply.result : reply;
  return Array.isArray(rows) ? rows.length : 0;
}
