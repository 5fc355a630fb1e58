import { Buffer } from 'node:buffer';
import { SharedObject } from '../script/nativeModules';
import { onModuleThread, whenModuleThreadIsFree } from './moduleThread';
import { HttpError, network, send, type Head } from './network';

type State = 'started' | 'received' | 'streaming' | 'completed';

/**
 * One reply of Expo's fetch, by the rules of `NativeResponse.kt`. If the connection breaks off within the body, `text`
 * and `arrayBuffer` resolve with the part that has come. Only a reader of the stream gets the error.
 */
class NativeResponse extends SharedObject {
  head: Head = { status: -1, statusText: '', url: '', headers: [] };
  bodyUsed = false;
  redirected = false;
  #chunks: Buffer[] = [];
  #state: State = 'started';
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

  begin(head: Head) {
    this.#state = 'received';
    this.head = head;
  }
  receive(chunk: Buffer) {
    if (this.#state === 'streaming') this.emit('didReceiveResponseData', Uint8Array.from(chunk));
    else this.#chunks.push(chunk);
  }
  finish(error: HttpError | null) {
    if (this.#state === 'completed') return;
    if (this.#state === 'streaming') this.emit(error ? 'didFailWithError' : 'didComplete', error?.message);
    this.#state = 'completed';
    this.#reportDone();
    this.emit('readyForJSFinalization');
  }

  async startStreaming() {
    await whenModuleThreadIsFree();
    const received = Uint8Array.from(Buffer.concat(this.#chunks.splice(0)));
    if (this.#state === 'completed') return received;
    this.#state = 'streaming';
    this.emit('didReceiveResponseData', received);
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
    return onModuleThread(() => Buffer.concat(this.#chunks));
  }
}

/**
 * Hosts compress texts, unless the request asks for "identity". The phone unpacks them and removes their length, which
 * was that of the packed text. The local service compresses nothing: here its texts only lose their length.
 */
function unpack(head: Head, acceptEncoding: string | undefined): Head {
  const isText = head.headers.some(([name, value]) => name === 'content-type' && /^text|json/.test(value));
  if (!isText || acceptEncoding === 'identity') return head;
  return { ...head, headers: head.headers.filter(([name]) => name !== 'content-length') };
}

class NativeRequest extends SharedObject {
  #cancel?: () => void;
  constructor(private response: NativeResponse) {
    super();
  }
  async start(url: string, init: { method: string; headers?: [string, string][] }, body: Uint8Array | null) {
    await whenModuleThreadIsFree();
    const { response } = this;
    const headers = Object.fromEntries((init.headers ?? []).map(([name, value]) => [name.toLowerCase(), value]));
    const request = { url, method: init.method, headers, body };
    await new Promise<void>((resolve, reject) => {
      this.#cancel = send(
        request,
        {
          head(head) {
            response.begin(unpack(head, headers['accept-encoding']));
            resolve();
          },
          data: (chunk) => response.receive(chunk),
          end: () => response.finish(null),
          fail(error) {
            reject(toCodedException(error));
            response.finish(error);
          },
        },
        network.fetchConnection,
      );
    });
    await whenModuleThreadIsFree();
  }
  cancel() {
    this.#cancel?.();
  }
}

const toCodedException = (error: HttpError) =>
  error.message === 'Canceled'
    ? Object.assign(new Error('Fetch request has been canceled'), { code: 'ERR_FETCH_REQUEST_CANCELED' })
    : Object.assign(new Error(String(error)), { code: 'ERR_UNEXPECTED' });

/** The native half of Expo's fetch. */
export const fetchStubs = { NativeResponse, NativeRequest };
