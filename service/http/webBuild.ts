import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, resolve, sep } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { sendText } from './send';

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

const findFile = async (path: string) => {
  const found = await stat(path).catch(() => null);
  return found?.isFile() ? { path, size: found.size } : null;
};

/** Serves the files of the app. All other addresses get the app's page. */
export async function serveWebBuild(webRoot: string, url: URL, request: IncomingMessage, response: ServerResponse) {
  const root = resolve(webRoot);
  const wanted = normalize(join(root, decodeURIComponent(url.pathname)));
  const isInside = wanted.startsWith(root + sep);
  const file = (isInside && (await findFile(wanted))) || null;
  // For a missing script, reply 404. With a page in its place, the browser would report a confusing syntax error.
  const page = !file && extname(url.pathname) === '' ? await findFile(join(root, 'index.html')) : null;
  const answer = file ?? page;
  if (!answer) {
    // Browsers request an icon on their own. A 404 would look like an error of the app.
    sendText(response, url.pathname === '/favicon.ico' ? 204 : 404, '');
    return;
  }
  response.writeHead(200, {
    'Content-Type': types[extname(answer.path)] ?? 'application/octet-stream',
    'Content-Length': answer.size,
    // The names of built files contain a hash of their content, so they can be cached for ever.
    'Cache-Control':
      url.pathname.startsWith('/_expo/') || url.pathname.startsWith('/assets/')
        ? 'max-age=31536000, immutable'
        : 'no-cache',
  });
  if (request.method === 'HEAD') response.end();
  else await pipeline(createReadStream(answer.path), response);
}
