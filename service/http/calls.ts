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

/** Calls that work signed out. All others reply 401 without a valid token. */
type OpenPath = Exclude<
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

interface Request<P extends Path, Call> {
  world: World;
  listener: P extends OpenPath ? Listener | null : Listener;
  path: PathValues<Call>;
  query: QueryValues<Call>;
  body: Body<Call>;
  /** The address that the caller used, such as "http://127.0.0.1:4900". */
  origin: string;
}

type Handler<P extends Path, Call> = (request: Request<P, Call>) => Reply<Call> | Promise<Reply<Call>>;

/** The handlers of all calls of the app. If one is missing, the service doesn't compile. */
export type AllRoutes = { [P in Path]: { [M in keyof Paths[P]]: Handler<P, Paths[P][M]> } };
/** The handlers of one area. */
export type Routes = Partial<AllRoutes>;
