/*
 * Writes replies to Node responses: preflight answers, text, JSON, streams and files with byte
 * ranges. The senders share the cross-origin headers, and JSON goes out through the text sender. A
 * file's range is settled first, because status and headers depend on it. The body is then read
 * and written piece by piece, with a wait when the response's buffer is full.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { FileReply, StreamReply } from './replies';

const PIECE = 256 * 1024;

/** Pages of other origins may read all replies, errors too. An app that is served elsewhere needs that. */
export const crossOriginHeaders = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Expose-Headers': 'Accept-Ranges, Content-Range',
};
const preflightHeaders = {
  ...crossOriginHeaders,
  'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
  'Access-Control-Allow-Headers':
    'authorization, content-type, accept, range, x-sonivex-client, x-sonivex-platform, sonivex-world, ' +
    'apikey, x-client-info, x-supabase-api-version',
};

export const answerPreflight = (response: ServerResponse) => response.writeHead(204, preflightHeaders).end();

export function sendText(response: ServerResponse, status: number, text: string, type = 'text/plain; charset=utf-8') {
  // The length must count bytes, not characters: "é" is one character but two bytes in UTF-8.
  response.writeHead(status, {
    ...crossOriginHeaders,
    'Cache-Control': 'no-store',
    'Content-Type': type,
    'Content-Length': Buffer.byteLength(text),
  });
  response.end(text);
}

export const sendJson = (response: ServerResponse, status: number, value: unknown) =>
  sendText(response, status, JSON.stringify(value), 'application/json');

export async function sendStream(response: ServerResponse, { type, pieces }: StreamReply) {
  response.writeHead(200, { ...crossOriginHeaders, 'Cache-Control': 'no-store', 'Content-Type': type });
  // Without this, Node holds the headers back until the first piece is written, which may take a
  // while.
  response.flushHeaders();
  for await (const piece of pieces) {
    // Leaving the loop also calls the iterator's return(), so a generator behind it can clean up.
    if (response.destroyed) return;
    response.write(piece);
  }
  response.end();
}

/** Sends the requested part in pieces, as fast as the reader accepts them. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: FileReply,
  headers: Record<string, string> = {},
) {
  const range = readRange(request.headers.range, file.size);
  const common = { ...crossOriginHeaders, 'Accept-Ranges': 'bytes', 'Content-Type': file.type, ...headers };
  if (range === 'unsatisfiable') {
    response.writeHead(416, { ...common, 'Content-Range': `bytes */${file.size}` }).end();
    return;
  }
  const { start, end } = range ?? { start: 0, end: file.size };
  response.writeHead(range ? 206 : 200, {
    ...common,
    'Content-Length': end - start,
    ...(range ? { 'Content-Range': `bytes ${start}-${end - 1}/${file.size}` } : {}),
  });
  if (request.method === 'HEAD') {
    response.end();
    return;
  }
  for (let at = start; at < end && !response.destroyed; at += PIECE) {
    const piece = await file.read(at, Math.min(at + PIECE, end));
    if (!response.write(piece)) await drained(response);
  }
  response.end();
}

/** The requested part as [start, end), or null for the whole file. */
function readRange(header: string | undefined, size: number) {
  // With a size of 1000, "bytes=0-99" gives [0, 100), "bytes=900-" gives [900, 1000) and
  // "bytes=-200" gives the last 200 bytes, [800, 1000). An end past the file is cut to its size,
  // while "bytes=1000-" is unsatisfiable. A header with several ranges doesn't match, so the whole
  // file is sent.
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '');
  if (!match || (match[1] === '' && match[2] === '')) return null;
  const [first, last] = [match[1], match[2]].map((text) => (text === '' ? null : Number(text)));
  const start = first ?? Math.max(0, size - (last ?? 0));
  const end = first === null || last === null ? size : Math.min(size, (last ?? size) + 1);
  return start < end ? { start, end } : ('unsatisfiable' as const);
}

/**
 * Waits for "close" too: once the reader is gone, no "drain" follows and the loop in sendFile
 * would hang. Both listeners are removed, so they don't pile up over many pieces.
 */
const drained = (response: ServerResponse) =>
  new Promise<void>((resolve) => {
    const done = () => {
      response.off('drain', done).off('close', done);
      resolve();
    };
    response.on('drain', done).on('close', done);
  });
