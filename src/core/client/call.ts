type Body<Type extends string, T> = { content: { [type in Type]: T } };
type Json<T> = Body<'application/json', T>;

/** For calls without path or query parameters. */
export type None = object;

type Parameters<In> = (In extends { path: infer P } ? { path: P } : { path?: never }) &
  (In extends { query: infer Q } ? (Partial<Q> extends Q ? { query?: Q } : { query: Q }) : { query?: never });

/** A call without a body: its parameters and its reply. */
export interface Call<In, Reply> {
  parameters: Parameters<In>;
  responses: { 200: Json<Reply> };
}

/** One call that sends `Sent`. */
export interface Send<In, Sent, Reply> extends Call<In, Reply> {
  requestBody: Json<Sent>;
}

/** One call that answers with a file. */
export interface Download<In> {
  parameters: Parameters<In>;
  responses: { 200: Body<'application/octet-stream', Blob> };
}

/** One call that sends `Sent` and answers with text, piece by piece. */
export interface Stream<Sent> {
  parameters: Parameters<None>;
  requestBody: Json<Sent>;
  responses: { 200: Body<'text/plain', string> };
}

/** The reply of a call that only succeeds or fails. Nothing reads it. */
export type Ack = unknown;
/** Most lists come in pages, counted from 0. */
export type Page = { page: number; pageSize: number };
/** A page of the rows whose name contains a text. */
export type NamedPage = Page & { name: string | null };
