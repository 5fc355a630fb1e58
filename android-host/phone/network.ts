import { Buffer } from 'node:buffer';
import http from 'node:http';
import https from 'node:https';
import { URL } from 'node:url';
import { SharedObject, type Stub } from '../script/nativeModules';

type Head = { status: number; statusText: string; url: string; headers: [name: string, value: string][] };
type Request = { url: string; method: string; headers: http.OutgoingHttpHeaders; body?: string | Uint8Array | null };
type Listener = {
  head: (head: Head) => void;
  data: (chunk: Buffer) => void;
  end: () => void;
  fail: (error: Error) => void;
};

/** Sends a request and follows redirects. Returns the function that cancels it. */
export function send({ url, method, headers, body }: Request, listener: Listener): () => void {
  let cancel = (): void => void request.destroy(new Error('Canceled'));
  const request = (url.startsWith('https:') ? https : http).request(url, { method, headers }, (response) => {
    const status = response.statusCode ?? 0;
    const { location } = response.headers;
    if (location && status >= 300 && status < 400 && ['GET', 'HEAD'].includes(method)) {
      response.resume();
      cancel = send({ url: new URL(location, url).href, method, headers }, listener);
      return;
    }
    listener.head({
      status,
      statusText: response.statusMessage ?? '',
      url,
      headers: Object.entries(response.headers).map(([name, value]) => [name, [value].flat().join(', ')]),
    });
    response.on('data', listener.data).on('end', listener.end);
    response.on('aborted', () => listener.fail(new Error('Connection closed')));
  });
  request.on('error', listener.fail);
  request.end(body ?? undefined);
  return () => cancel();
}

class NativeResponse extends SharedObject {
  head: Head = { status: -1, statusText: '', url: '', headers: [] };
  bodyUsed = false;
  redirected = false;
  #chunks: Buffer[] = [];
  #isStreaming = false;
  #isDone = false;
  #error: Error | null = null;
  #reportDone = () => {};
  #whenDone = new Promise<void>((resolve) => (this.#reportDone = resolve));

  get _rawHeaders() {
    return this.head.headers;
  }
  get status() {
    return this.head.status;
  }
  get statusText() {
    return this.head.statusText;
  }
  get url() {
    return this.head.url;
  }

  receive(chunk: Buffer) {
    if (this.#isStreaming) this.emit('didReceiveResponseData', Uint8Array.from(chunk));
    else this.#chunks.push(chunk);
  }
  finish(error: Error | null) {
    if (this.#isDone) return;
    this.#isDone = true;
    this.#error = error;
    this.#reportDone();
    if (this.#isStreaming) this.emit(error ? 'didFailWithError' : 'didComplete', error?.message);
    this.emit('readyForJSFinalization');
  }

  async startStreaming() {
    if (this.#isDone) return Uint8Array.from(Buffer.concat(this.#chunks));
    this.#isStreaming = true;
    for (const chunk of this.#chunks.splice(0)) this.receive(chunk);
    return null;
  }
  cancelStreaming() {}
  async arrayBuffer() {
    return Uint8Array.from(await this.#wholeBody()).buffer;
  }
  async text() {
    return (await this.#wholeBody()).toString('utf8');
  }
  async #wholeBody() {
    await this.#whenDone;
    if (this.#error) throw this.#error;
    return Buffer.concat(this.#chunks);
  }
}

class NativeRequest extends SharedObject {
  #cancel?: () => void;
  constructor(private response: NativeResponse) {
    super();
  }
  start(url: string, init: { method: string; headers?: [string, string][] }, body: Uint8Array | null) {
    const { response } = this;
    return new Promise<void>((resolve, reject) => {
      const request = { url, method: init.method, headers: Object.fromEntries(init.headers ?? []), body };
      this.#cancel = send(request, {
        head(head) {
          response.head = head;
          resolve();
        },
        data: (chunk) => response.receive(chunk),
        end: () => response.finish(null),
        fail(error) {
          reject(error);
          response.finish(error);
        },
      });
    });
  }
  cancel() {
    this.#cancel?.();
  }
}

/** The native half of Expo's fetch, which can stream replies. */
export const fetchStubs = { NativeResponse, NativeRequest };

/** The native module behind React Native's `fetch` and `XMLHttpRequest`. It answers with events. */
export function createRequestStubs(emit: (event: string, body: unknown[]) => void): Record<string, Stub> {
  const cancels = new Map<number, () => void>();
  return {
    sendRequest(method, url, id, headers, data: { string?: string; base64?: string }, responseType) {
      const chunks: Buffer[] = [];
      const body = data.string ?? (data.base64 ? Buffer.from(data.base64, 'base64') : null);
      const cancel = send(
        { url, method, headers: Object.fromEntries(headers), body },
        {
          head: (head) =>
            emit('didReceiveNetworkResponse', [id, head.status, Object.fromEntries(head.headers), head.url]),
          data: (chunk) => chunks.push(chunk),
          end() {
            const text = Buffer.concat(chunks).toString(responseType === 'text' ? 'utf8' : 'base64');
            emit('didReceiveNetworkData', [id, text]);
            emit('didCompleteNetworkResponse', [id, null, false]);
          },
          fail: (error) => emit('didCompleteNetworkResponse', [id, error.message, false]),
        },
      );
      cancels.set(id, cancel);
    },
    abortRequest: (id) => cancels.get(id)?.(),
  };
}
