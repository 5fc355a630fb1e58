/**
 * Keeps a bounded log of requests, oldest first, and leaves out query and body members whose names
 * match a pattern, at any depth.
 */
export interface ReceivedRequest {
  method: string;
  path: string;
  template: string;
  query: Record<string, unknown>;
  body: unknown;
  user: string | null;
}

const LONGEST_LOG = 2000;
/**
 * Matches parts of names in any case, so `accessToken` is dropped. `^code` needs the start of the
 * name and `^ak$` the whole name.
 */
const SECRET = /password|token|otp|^code|^ak$|apikey|revocationKey/i;

/** The log holds no secrets, since anybody on this machine can read it. */
function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name]) => !SECRET.test(name))
      .map(([name, member]) => [name, withoutSecrets(member)]),
  );
}

export function logRequest(log: ReceivedRequest[], request: ReceivedRequest) {
  log.push({
    ...request,
    query: withoutSecrets(request.query) as Record<string, unknown>,
    body: withoutSecrets(request.body),
  });
  // One entry comes in per call, so removing one is enough.
  if (log.length > LONGEST_LOG) log.shift();
}
