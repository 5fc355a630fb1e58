import type { FetchResponse, MaybeOptionalInit } from 'openapi-fetch';
import type { HttpMethod, MediaType, PathsWithMethod, RequiredKeysOf } from 'openapi-typescript-helpers';
import type { Paths } from './paths';

/** The calls with the errors that they may throw, which query hooks give as `error`. */
export type FalliblePaths = {
  [Path in keyof Paths]: {
    [Method in keyof Paths[Path]]: Paths[Path][Method] & {
      responses: { default: { content: { 'application/json': Error } } };
    };
  };
};

type InitParam<Init> = RequiredKeysOf<Init> extends never ? [Init?] : [Init];
type Reply<Call extends Record<string, unknown>, Init> = Extract<
  FetchResponse<Call, Init, MediaType>,
  { error?: never }
>;

type ServiceCall<Method extends HttpMethod> = <
  Path extends PathsWithMethod<FalliblePaths, Method>,
  Calls extends FalliblePaths[Path],
  Init extends MaybeOptionalInit<Calls, Method & keyof Calls>,
>(
  path: Path,
  ...init: InitParam<Init>
) => Promise<Reply<Calls[Method & keyof Calls], Init>>;

/** Every failure is thrown. A call that resolves has its data. */
export type ServiceClient = {
  GET: ServiceCall<'get'>;
  POST: ServiceCall<'post'>;
  PUT: ServiceCall<'put'>;
  DELETE: ServiceCall<'delete'>;
};
