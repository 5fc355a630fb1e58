export type Fetch = (input: RequestInfo | URL, init?: RequestInit) => Promise<Response>;
export type SendRequest = (request: Request) => Promise<Response>;

export type GuardedRequest = {
  request: Request;
  isSettled: () => boolean;
  /** Ends the request for its caller and on the network. */
  fail: (error: Error) => void;
};

/** Watches one request from its start; the returned function ends the watch. */
export type Watcher = (guarded: GuardedRequest) => () => void;

/** A fetch whose requests a watcher may end. Whatever happens first is the outcome; everything later is ignored. */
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
 * `fetch` answers with the first byte, so a reply that stalls half-way would wait for ever: what is read as a whole
 * anyway is read here, under the watch.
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
