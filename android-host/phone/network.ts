import { Buffer } from 'node:buffer';
import { readFileSync } from 'node:fs';
import http from 'node:http';
import https from 'node:https';
import { join } from 'node:path';
import { setTimeout } from 'node:timers';
import { URL } from 'node:url';
import { projectFolder } from '../../tools/projectFolder';
import type { Stub } from '../script/nativeModules';

export type Head = { status: number; statusText: string; url: string; headers: [name: string, value: string][] };
type Request = { url: string; method: string; headers: http.OutgoingHttpHeaders; body?: string | Uint8Array | null };
type Listener = {
  head: (head: Head) => void;
  data: (chunk: Buffer) => void;
  end: () => void;
  fail: (error: HttpError) => void;
};

/** What the phone's HTTP client throws. Some modules pass on only the message, others the name of the class as well. */
export class HttpError extends Error {
  constructor(
    private javaClass: string,
    message: string,
  ) {
    super(message);
  }
  override toString() {
    return `${this.javaClass}: ${this.message}`;
  }
}

/** The limits of the app's own client (Kotlin); 0 if it has none. */
const clientSource = readFileSync(join(projectFolder, 'plugins/android/HttpClientFactory.kt'), 'utf8');
const pingSeconds = Number(/pingInterval\((\d+)/.exec(clientSource)?.[1] ?? 0);

/**
 * The connection that a client uses for all its requests to a host. `goSilent`: nothing comes through it any more,
 * though the network works. Only a client that sends pings notices: it fails what waits, and connects anew.
 */
class Connection {
  #isSilent = false;
  #waiting = new Set<Listener>();

  goSilent() {
    this.#isSilent = true;
    // Ten times as fast as on a phone.
    if (pingSeconds > 0) setTimeout(() => this.#close(), pingSeconds * 100).unref();
  }
  /** Whether `listener` waits for a reply that never comes. */
  swallows(listener: Listener): boolean {
    if (this.#isSilent) this.#waiting.add(listener);
    return this.#isSilent;
  }
  #close() {
    this.#isSilent = false;
    for (const { fail } of this.#waiting)
      fail(new HttpError('okhttp3.internal.http2.StreamResetException', 'stream was reset: PROTOCOL_ERROR'));
    this.#waiting.clear();
  }
}

/** The phone's network. A test changes it while the app runs. */
export const network = {
  isOffline: false,
  /** Replies from addresses with this text break off in the middle. */
  breaksOff: null as string | null,
  /** Requests to addresses with this text get no answer. */
  noAnswer: null as string | null,
  /** The connection of `fetch`. `XMLHttpRequest` has one of its own. */
  fetchConnection: new Connection(),
};

/** What Expo's network module says of it. */
export const readNetworkState = () =>
  network.isOffline
    ? { type: 'NONE', isConnected: false, isInternetReachable: false }
    : { type: 'WIFI', isConnected: true, isInternetReachable: true };

/** Sends a request and follows redirects. Returns the function that cancels it. */
export function send(request: Request, listener: Listener, connection?: Connection): () => void {
  const { url, method, headers, body } = request;
  const { host } = new URL(url);
  const cancelled = new HttpError('java.io.IOException', 'Canceled');
  if (connection?.swallows(listener)) return () => listener.fail(cancelled);
  if (network.isOffline) {
    const message = `Unable to resolve host "${host}": No address associated with hostname`;
    listener.fail(new HttpError('java.net.UnknownHostException', message));
    return () => {};
  }

  if (network.noAnswer && url.includes(network.noAnswer)) return () => listener.fail(cancelled);

  let isCancelled = false;
  let cancel = () => {
    isCancelled = true;
    outgoing.destroy();
  };
  const failWith = (javaClass: string, message: string) =>
    listener.fail(isCancelled ? cancelled : new HttpError(javaClass, message));
  const outgoing = (url.startsWith('https:') ? https : http).request(url, { method, headers }, (response) => {
    const status = response.statusCode ?? 0;
    const { location } = response.headers;
    if (location && status >= 300 && status < 400 && ['GET', 'HEAD'].includes(method)) {
      response.resume();
      cancel = send({ url: new URL(location, url).href, method, headers }, listener, connection);
      return;
    }
    listener.head({
      status,
      statusText: response.statusMessage ?? '',
      url,
      headers: Object.entries(response.headers).map(([name, value]) => [name, [value].flat().join(', ')]),
    });
    const breakOff = () => failWith('java.net.ProtocolException', 'unexpected end of stream');
    const length = Number(response.headers['content-length']);
    const end = network.breaksOff && url.includes(network.breaksOff) ? length / 2 : Infinity;
    let received = 0;
    response.on('data', (chunk: Buffer) => {
      if (received >= end) return;
      listener.data(chunk.subarray(0, Math.ceil(end - received)));
      received += chunk.length;
      if (received >= end) breakOff();
    });
    response.on('end', () => received < end && listener.end());
    response.on('aborted', breakOff);
  });
  outgoing.on('error', () => failWith('java.net.ConnectException', `Failed to connect to ${host}`));
  // OkHttp always names the length. Node leaves it out with DELETE, and the service would see no body.
  if (body != null) outgoing.setHeader('content-length', Buffer.byteLength(body));
  outgoing.end(body ?? undefined);
  return () => cancel();
}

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
