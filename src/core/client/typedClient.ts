/*
 * Types only: they turn the described paths into a client whose calls give opened replies.
 * `Answers` swaps each JSON reply for what `Given` leaves of it, `GivenPaths` does so for every
 * call, and `ServiceCall` infers the reply from path and options.
 */
import type { FetchResponse, MaybeOptionalInit } from 'openapi-fetch';
import type { HttpMethod, MediaType, PathsWithMethod, RequiredKeysOf } from 'openapi-typescript-helpers';
import type { Paths } from './paths';
import type { OpenedReply } from './readReply';
import type { Given } from './replies';

/**
 * A reply of { result: X } in the service's envelope becomes X. A call without a JSON reply for
 * 200 keeps its responses as they are.
 */
type Answers<Call> = Call extends { responses: { 200: { content: { 'application/json': infer Reply } } } }
  ? { 200: { content: { 'application/json': Given<Reply> } } }
  : Call extends { responses: infer Responses }
    ? Responses
    : never;

/** The calls with what the client gives of their replies, and the errors that they may throw. */
export type GivenPaths = {
  [Path in keyof Paths]: {
    [Method in keyof Paths[Path]]: Omit<Paths[Path][Method], 'responses'> & {
      responses: Answers<Paths[Path][Method]> & { default: { content: { 'application/json': Error } } };
    };
  };
};

/**
 * The options may be left out only if none of their keys is required.
 */
type InitParam<Init> = RequiredKeysOf<Init> extends never ? [Init?] : [Init];
/**
 * Keeps the successful side of the library's result, so callers needn't test `error` before they
 * use `data`.
 */
type Reply<Call extends Record<string, unknown>, Init> = Extract<
  FetchResponse<Call, Init, MediaType>,
  { error?: never }
>;

type ServiceCall<Method extends HttpMethod> = <
  Path extends PathsWithMethod<GivenPaths, Method>,
  Calls extends GivenPaths[Path],
  Init extends MaybeOptionalInit<Calls, Method & keyof Calls>,
>(
  path: Path,
  ...init: InitParam<Init>
) => Promise<Reply<Calls[Method & keyof Calls], Init> & Omit<OpenedReply, 'data'>>;

/** Every failure is thrown, refusals too. A call that resolves has its data. */
export type ServiceClient = {
  GET: ServiceCall<'get'>;
  POST: ServiceCall<'post'>;
  PUT: ServiceCall<'put'>;
  DELETE: ServiceCall<'delete'>;
};
