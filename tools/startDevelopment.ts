/*
 * Puts one HTTP server on the chosen port and forwards its requests to the local service or to
 * Metro, which listen on ports of their own. Method and path pick the target, while web socket
 * upgrades go straight to Metro. Both targets are up before the front server listens, and closing
 * takes them down in reverse order.
 */
import { spawn } from 'node:child_process';
import { createServer, request as sendRequest, type IncomingMessage } from 'node:http';
import { connect, type AddressInfo, type Socket } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { findPage } from '../service/http/pages';
import { pages } from '../service/routes';
import { startService } from '../service/startService';
import { projectFolder } from './projectFolder';
import { serveUntilStopped } from './startApp';

/** `npm run dev`: Metro with live reload and the local service, at one address like the built app. */
export const startDevelopment = () =>
  serveUntilStopped(async (port) => {
    const service = await startService({ port: 0 });
    const metro = await startMetro();
    const portFor = ({ method = 'GET', url = '/' }: IncomingMessage) => {
      const { pathname } = new URL(url, 'http://local');
      // The prefix settles /api/ paths; another path reaches the service only if findPage matches
      // it for the lowercased method. The rest goes to Metro.
      const isOfService = pathname.startsWith('/api/') || findPage(pages, method.toLowerCase(), pathname);
      return isOfService ? service.port : metro.port;
    };

    const server = createServer((request, reply) => {
      const { method, url, headers } = request;
      const onward = sendRequest({ port: portFor(request), method, path: url, headers }, (answer) => {
        reply.writeHead(answer.statusCode!, answer.headers);
        answer.pipe(reply);
      });
      // The answer may already be partly sent, so a failure cuts the connection instead of sending
      // an error status.
      onward.on('error', () => reply.destroy());
      // A browser that leaves early also ends the forwarded request.
      reply.on('close', () => onward.destroy());
      request.pipe(onward);
    });
    server.on('upgrade', (request, socket: Socket) => passLiveReload(request, socket, metro.port));
    await new Promise<void>((done) => server.listen(port, '127.0.0.1', done));
    return {
      origin: `http://127.0.0.1:${port}`,
      async close() {
        server.closeAllConnections();
        metro.stop();
        await service.close();
      },
    };
  });

/** Metro reports changes to the page through a web socket. */
function passLiveReload({ method, url, rawHeaders }: IncomingMessage, socket: Socket, port: number): void {
  const onward = connect(port, '127.0.0.1');
  // rawHeaders alternates names and values: ['Host', 'a', 'Upgrade', 'websocket'] becomes the
  // lines "Host: a" and "Upgrade: websocket".
  const headers = rawHeaders.map((part, index) => (index % 2 ? `${part}\r\n` : `${part}: `)).join('');
  onward.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
  onward.pipe(socket).pipe(onward);
  onward.on('error', () => socket.destroy());
  socket.on('error', () => onward.destroy());
}

async function startMetro(): Promise<{ port: number; stop: () => void }> {
  const port = await findFreePort();
  const metro = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--port', String(port)], {
    cwd: projectFolder,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  // Polls until Metro answers; a refused connection counts as null and is retried. If the process
  // exits first, the loop ends and the error follows.
  while (metro.exitCode === null) {
    const status = await fetch(`http://127.0.0.1:${port}/status`).catch(() => null);
    if (status?.ok) return { port, stop: () => void metro.kill() };
    await pause(200);
  }
  throw new Error('Metro could not start: see the lines above.');
}

function findFreePort(): Promise<number> {
  // Port 0 lets the system choose; the probe closes before the port is handed on, so Metro can
  // bind it.
  const probe = createServer().listen(0, '127.0.0.1');
  return new Promise((done) => {
    probe.on('listening', () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => done(port));
    });
  });
}
