import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createAnswerer } from './answer';
import { createTokenSigner } from './world/tokens';
import { createWorlds } from './worlds';

interface ServiceOptions {
  /** 0 takes any free port. */
  port?: number;
  /** A built web app to serve at the same address. */
  webRoot?: string;
  speed?: number;
  /** The address of covers and recordings, if it isn't this one. */
  mediaBase?: string;
  /** Covers and recordings have full addresses. Phones can't use "/media/…", browsers can. */
  hasFullAddresses?: boolean;
  returnOrigin?: string;
  signingKey?: string;
}

export interface Service {
  origin: string;
  port: number;
  close(): Promise<void>;
}

export const DEFAULT_PORT = 4900;
/** The sample library holds no real data, so the key of its sessions needs no secret. */
const SAMPLE_SIGNING_KEY = 'sonivex-sample-library';

/** Starts the Sonivex service with its sample library, for this machine only. */
export async function startService(options: ServiceOptions = {}): Promise<Service> {
  const settings = {
    tokens: createTokenSigner(options.signingKey ?? SAMPLE_SIGNING_KEY),
    mediaBase: options.mediaBase ?? '',
    speed: options.speed ?? 1,
    returnOrigin: options.returnOrigin ?? null,
    servesApp: options.webRoot !== undefined,
  };
  const answer = createAnswerer(createWorlds(settings), options.webRoot);
  const server = createServer((request, response) => void answer(request, response));
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(options.port ?? DEFAULT_PORT, '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  const origin = `http://127.0.0.1:${port}`;
  if (options.hasFullAddresses) settings.mediaBase = origin; // in time: the library opens with the first request
  return {
    origin,
    port,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        server.closeAllConnections(); // some requests are meant to hang
      }),
  };
}
