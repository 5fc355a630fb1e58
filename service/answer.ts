import type { IncomingMessage, ServerResponse } from 'node:http';
import { findPage, type PageReply } from './http/pages';
import { parseJson, readBody, readQuery } from './http/readRequest';
import { Failure, type FileReply, type StreamReply } from './http/replies';
import { createRouteTable, type MatchedCall } from './http/routeTable';
import { answerPreflight, crossOriginHeaders, sendFile, sendJson, sendStream, sendText } from './http/send';
import { serveWebBuild } from './http/webBuild';
import { pages, routes } from './routes';
import { logRequest } from './world/requestLog';
import { takeRule } from './world/rules';
import type { World } from './world/world';
import type { Worlds } from './worlds';

/** These calls ignore an invalid token. */
const ignoresBadToken = ['/api/no-auth/version', '/api/ai/answer', '/api/audio/samples-v2', '/api/logs/v2'];
/** Must match the type `OpenPath`. */
const isOpen = (template: string) =>
  template !== '/api/no-auth/connect/notion' &&
  (/^\/api\/(no-auth|trending|search)(\/|$)/.test(template) ||
    template === '/api/audio/stream-url' ||
    ignoresBadToken.includes(template));

const isFile = (reply: unknown): reply is FileReply => typeof reply === 'object' && reply !== null && 'read' in reply;
const isStream = (reply: unknown): reply is StreamReply =>
  typeof reply === 'object' && reply !== null && 'pieces' in reply;

interface Received {
  request: IncomingMessage;
  response: ServerResponse;
  world: World;
  url: URL;
  method: string;
  bearer: string | null;
  body: Buffer;
}

/** Answers all requests: typed calls, pages, media, and the app itself. */
export function createAnswerer(worlds: Worlds, webRoot: string | undefined) {
  const findCall = createRouteTable(routes);

  async function answer(request: IncomingMessage, response: ServerResponse) {
    if (request.method === 'OPTIONS') {
      answerPreflight(response);
      return;
    }
    const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
    const method = request.method === 'HEAD' ? 'get' : (request.method ?? 'GET').toLowerCase();
    const worldName = String(request.headers['sonivex-world'] ?? url.searchParams.get('world') ?? '');
    if (url.pathname === '/local/reset' && method === 'post') {
      worlds.reset(worldName);
      sendJson(response, 200, { success: true });
      return;
    }
    const call = findCall(method, url.pathname);
    const found = call ?? findPage(pages, method, url.pathname);
    if (!found) {
      await answerElse(request, response, url);
      return;
    }
    const world = worlds.get(worldName);
    world.clock.settle();
    const bearer = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? null;
    const body = method === 'get' ? Buffer.alloc(0) : await readBody(request);
    const received = { request, response, world, url, method, bearer, body };

    if (!url.pathname.startsWith('/local/') && (await bendReply(received, found.template))) return;
    if (call) await answerCall(received, call);
    else if ('page' in found) {
      const { origin } = url;
      const contentType = request.headers['content-type'] ?? '';
      await sendPage(received, await found.page({ world, url, body, bearer, origin, contentType }));
    }
  }

  async function answerElse(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (url.pathname.startsWith('/api/') || url.pathname.startsWith('/local/')) {
      sendJson(response, 501, { message: `The local service doesn’t know ${request.method} ${url.pathname}.` });
    } else if (webRoot) await serveWebBuild(webRoot, url, request, response);
    else sendText(response, 404, 'Only the service runs here. Set WEB_ROOT to a web build to serve the app, too.');
  }

  return (request: IncomingMessage, response: ServerResponse) =>
    answer(request, response).catch((failure: unknown) => sendFailure(response, failure));
}

/** Logs the request and applies its rule. True if the rule has already answered it. */
async function bendReply({ response, world, url, method, bearer, body }: Received, template: string): Promise<boolean> {
  const user = world.findByToken(bearer)?.email;
  logRequest(world.requests, {
    method: method.toUpperCase(),
    path: url.pathname,
    template,
    query: readQuery(url.searchParams),
    body: url.pathname.startsWith('/uploads/') ? `${body.length} bytes` : parseJson(body.toString()),
    user: user ?? null,
  });
  const rule = takeRule(world.rules, method, template, user);
  if (!rule) return false;
  if (rule.hang) return true;
  if (rule.delayMs) await new Promise((resolve) => setTimeout(resolve, rule.delayMs));
  // The handler can't reply any more after this. `sendFailure` then ends the connection.
  if (rule.breakOff) response.writeHead(200, { ...crossOriginHeaders, 'Content-Length': 1000 }).flushHeaders();
  if (rule.status === undefined && rule.body === undefined) return false;
  const [status, type] = [rule.status ?? 200, rule.type];
  if (typeof rule.body === 'string') sendText(response, status, rule.body, type);
  else
    sendText(response, status, JSON.stringify(rule.body ?? { message: 'A rule says so.' }), type ?? 'application/json');
  return true;
}

async function answerCall(received: Received, { template, values, handle }: MatchedCall) {
  const { request, response, world, url, bearer, body } = received;
  const listener = world.findByToken(bearer);
  if (!listener && (!isOpen(template) || (bearer && !ignoresBadToken.includes(template)))) {
    throw new Failure(401, { message: 'Sign in first.' });
  }
  const reply = await handle({
    world,
    listener,
    path: values,
    query: readQuery(url.searchParams),
    body: parseJson(body.toString()),
    origin: url.origin,
  } as never);
  if (isFile(reply)) await sendFile(request, response, reply);
  else if (isStream(reply)) await sendStream(response, reply);
  else sendJson(response, 200, reply === undefined ? { success: true } : reply);
}

async function sendPage({ request, response }: Received, reply: PageReply) {
  if (reply === null) return;
  if (isFile(reply)) {
    await sendFile(request, response, reply, { 'Cache-Control': 'max-age=3600' });
    return;
  }
  response.writeHead(reply.status ?? 200, {
    ...crossOriginHeaders,
    'Cache-Control': 'no-store',
    'Content-Type': reply.type ?? 'text/plain; charset=utf-8',
    ...reply.headers,
  });
  response.end(reply.text);
}

function sendFailure(response: ServerResponse, failure: unknown) {
  if (response.headersSent) {
    response.destroy();
    return;
  }
  const { status, body } =
    failure instanceof Failure ? failure : { status: 500, body: { message: `The local service stumbled: ${failure}` } };
  if (typeof body === 'string') sendText(response, status, body);
  else sendJson(response, status, body);
}
