import { createServer } from 'node:net';
import { startService } from '../service/startService';
import { builds, ensureBuild } from './builds';

const DEFAULT_PORT = 4200;

/** `npm start`: builds the app if a source has changed, and serves it together with the local service. */
export async function startApp(): Promise<void> {
  await serveUntilStopped(async (port) => {
    await ensureBuild(builds.web, () => console.log('Building the app (about a minute) …'));
    return startService({ port, webRoot: builds.web.folder });
  });
}

type Server = { origin: string; close: () => Promise<unknown> };

/** Starts a server at the port in PORT, prints its address, and closes it on Ctrl+C. */
export async function serveUntilStopped(start: (port: number) => Promise<Server>): Promise<void> {
  try {
    const port = readPort();
    await expectFreePort(port); // fails before the build, not after it
    const server = await start(port);
    console.log(`\nSonivex runs at ${server.origin}`);
    console.log('Sign in as mira@example.com with the password Listen123. Ctrl+C stops it.');
    const stop = () => void server.close().finally(() => process.exit(0));
    process.once('SIGINT', stop).once('SIGTERM', stop);
  } catch (error) {
    console.error((error as Error).message);
    process.exit(1);
  }
}

function readPort(): number {
  const port = Number(process.env.PORT || DEFAULT_PORT);
  if (Number.isInteger(port) && port > 0 && port < 65536) return port;
  throw new Error(`PORT must be a number from 1 to 65535, not "${process.env.PORT}".`);
}

function expectFreePort(port: number): Promise<void> {
  const probe = createServer();
  return new Promise((done, fail) => {
    probe.once('error', ({ code }: NodeJS.ErrnoException) => {
      const reason = code === 'EADDRINUSE' ? 'is taken by another program' : `cannot be opened (${code})`;
      fail(new Error(`Port ${port} ${reason}. Choose another one, for example: PORT=${port + 1} npm start`));
    });
    probe.listen(port, '127.0.0.1', () => probe.close(() => done()));
  });
}
