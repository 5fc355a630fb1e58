import type { Paths } from '@/core/client/paths';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';
import type { FileReply, StreamReply } from './replies';

export type Method = 'get' | 'post' | 'put' | 'delete';
export type Path = keyof Paths;

type PathValues<Call> = Call extends { parameters: { path: infer Values } } ? Values : object;
type QueryValues<Call> = Call extends { parameters: { query?: infer Values } } ? NonNullable<Values> : object;
type Body<Call> = Call extends { requestBody: { content: { 'application/json': infer Sent } } } ? Sent : undefined;
type Reply<Call> = Call extends { responses: { 200: { content: { 'application/json': infer Answer } } } }
  ? Answer
  : Call extends { responses: { 200: { content: { 'text/plain': string } } } }
    ? StreamReply
    : FileReply;

/** Calls that answer signed out too; the others reply 401 without a valid token. */
export type OpenPath = Exclude<
  Extract<
    Path,
    | `/api/no-auth/${string}`
    | `/api/trending${string}`
    | `/api/search/${string}`
    | '/api/audio/stream-url'
    | '/api/audio/samples-v2'
    | '/api/logs/v2'
    | '/api/ai/answer'
  >,
  '/api/no-auth/connect/notion'
>;

export interface Request<P extends Path, Call> {
  world: World;
  listener: P extends OpenPath ? Listener | null : Listener;
  path: PathValues<Call>;
  query: QueryValues<Call>;
  body: Body<Call>;
  /** "http://127.0.0.1:4900", as the caller reached this service. */
  origin: string;
}

export type Handler<P extends Path, Call> = (request: Request<P, Call>) => Reply<Call> | Promise<Reply<Call>>;

/** An answer to every call that the app can make: the service doesn't compile when one is missing. */
export type AllRoutes = { [P in Path]: { [M in keyof Paths[P]]: Handler<P, Paths[P][M]> } };
/** The answers of one area. */
export type Routes = Partial<AllRoutes>;
