export type FailedReply = {
  status: number;
  rawBody: string;
  headers: Headers;
  method: string;
  url: string;
  schemaPath: string | null;
};

/** A reply outside 2xx. Its body is kept, since it may hold the reason of a refusal. */
export class ApiError extends Error {
  override name = 'ApiError';
  readonly status: number;
  /** The parsed JSON. The plain text if it is no JSON, null if the body is empty. */
  readonly body: unknown;
  readonly rawBody: string;
  readonly headers: Headers;
  readonly method: string;
  readonly url: string;
  /** The path template; null for requests that didn't come through the typed client. */
  readonly schemaPath: string | null;

  constructor({ status, rawBody, headers, method, url, schemaPath }: FailedReply) {
    const body = parseBody(rawBody);
    super(readMessage(body) ?? `Request failed with status ${status}`);
    this.status = status;
    this.body = body;
    this.rawBody = rawBody;
    this.headers = headers;
    this.method = method;
    this.url = url;
    this.schemaPath = schemaPath;
  }
}

function parseBody(text: string): unknown {
  if (text === '') return null;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function readMessage(body: unknown): string | null {
  if (typeof body !== 'object' || body === null || !('message' in body)) return null;
  return typeof body.message === 'string' ? body.message : null;
}
