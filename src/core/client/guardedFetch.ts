export type Fetch = (input: RequestInfo | URL, init?: RequestInit) => Promise<Response>;
export type SendRequest = (request: Request) => Promise<Response>;

export type GuardedRequest = {
  request: Request;
  isSettled: () => boolean;
  /** Fails the request for its caller, and ends it on the network. */
  fail: (error: Error) => void;
};

/** Watches one request from its start. The returned function ends the watch. */
export type Watcher = (guarded: GuardedRequest) => () => void;

/** A fetch whose requests a watcher may end. The first outcome counts; later ones are ignored. */
export function guardFetch(send: SendRequest, watch: Watcher): Fetch {
  return (input, init) =>
    new Promise((resolve, reject) => {
      const request = new Request(input, init);
      if (request.signal.aborted) return reject(createAbortError());

      const network = new AbortController();
      let isSettled = false;
      const settle = (deliver: () => void) => {
        if (isSettled) return;
        isSettled = true;
        endWatch();
        request.signal.removeEventListener('abort', abort);
        deliver();
      };
      const fail = (error: Error) => {
        settle(() => reject(error));
        network.abort();
      };
      const abort = () => fail(createAbortError());

      const endWatch = watch({ request, isSettled: () => isSettled, fail });
      request.signal.addEventListener('abort', abort);
      send(new Request(request, { signal: network.signal }))
        .then(readWhole)
        .then(
          (response) => settle(() => resolve(response)),
          (error: unknown) => settle(() => reject(error)),
        );
    });
}

/**
 * `fetch` resolves with the first byte, so a reply that stalls half-way would never fail. JSON replies are read whole
 * anyway: read them here, under the watch.
 */
async function readWhole(response: Response): Promise<Response> {
  const { status, statusText, headers } = response;
  if (!headers.get('Content-Type')?.includes('json')) return response;
  const text = await response.text();
  return new Response(text === '' ? null : text, { status, statusText, headers });
}

function createAbortError(): Error {
  const error = new Error('Aborted');
  error.name = 'AbortError';
  return error;
}
