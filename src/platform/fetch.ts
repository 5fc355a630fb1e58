import { fetch as phoneFetch } from 'expo/fetch';

type Input = Parameters<typeof phoneFetch>;

/** The phone's `fetch` with the failures of a browser's. */
async function fetchOrFail(...input: Input): ReturnType<typeof phoneFetch> {
  const response = await phoneFetch(...input).catch((cause: unknown) => {
    // The phone's own error holds Java's words, and is no TypeError: screens would show it.
    throw new TypeError('Network request failed', { cause });
  });
  const readBody = response.arrayBuffer.bind(response);
  // If the connection breaks off, the phone gives the part that has come, and reports no error.
  response.arrayBuffer = async () => {
    const body = await readBody();
    const length = Number(response.headers.get('content-length'));
    if (body.byteLength < length) throw new TypeError('The connection broke off within the reply');
    return body;
  };
  return response;
}

globalThis.fetch = fetchOrFail as typeof globalThis.fetch;
