import type { ReplyEnvelope } from './records/common';
import type { Shape } from './shapes';

type OnWire<Call> = Call extends { responses: { 200: { content: { 'application/json': infer Reply } } } }
  ? Reply
  : unknown;

/** What the client gives of a reply: the whole reply, or the result in its envelope. */
export type Given<Reply> = [Reply] extends [ReplyEnvelope<infer Result> | null] ? Result : Reply;

/** `result` reads what an envelope holds. `mayBeEmpty`: an empty reply counts as done. */
export type Enveloped<Result> = { result: Shape<Result>; mayBeEmpty?: true };
export type Reader<Reply> = [Reply] extends [ReplyEnvelope<infer Result> | null] ? Enveloped<Result> : Shape<Reply>;

/** A reply that only says "done". */
export const accepted: Enveloped<unknown> = { result: (value) => value };

type ReadMethods<Calls> = { [M in keyof Calls]: unknown extends OnWire<Calls[M]> ? never : M }[keyof Calls];

/** A description for each reply that somebody reads. A new call doesn't compile without its own. */
export type Replies<Paths> = {
  [Path in keyof Paths as [ReadMethods<Paths[Path]>] extends [never] ? never : Path]: {
    [M in ReadMethods<Paths[Path]>]: Reader<OnWire<Paths[Path][M]>>;
  };
};
