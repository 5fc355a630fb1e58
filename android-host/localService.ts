import { spawn } from 'node:child_process';
import { get } from 'node:http';
import process from 'node:process';
import { requestSession } from '../e2e/session';
import type { ReceivedRequest } from '../service/world/requestLog';
import { projectFolder } from '../tools/projectFolder';

type StoredUpload = { savedAs: string | null };

const { fetch } = globalThis;

/** Starts the local service in its own process, because the app replaces Node's globals in this one. */
export async function startLocalService() {
  const service = spawn(process.execPath, ['--import', 'tsx', 'service/main.ts'], {
    cwd: projectFolder,
    env: { ...process.env, PORT: '0', FULL_ADDRESSES: '1' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const origin = await new Promise<string>((found, fail) => {
    service.stdout.on('data', (text) => {
      const address = /http:\/\/\S+/.exec(String(text))?.[0];
      if (address) found(address);
    });
    service.on('exit', () => fail(new Error('The local service could not start')));
  });
  service.unref();
  process.on('exit', () => service.kill());
  // Node loads the parser of its `fetch` in the background, and needs globals that the app's launch removes.
  await (await fetch(`${origin}/local/requests`)).text();
  return {
    /** Build settings with the addresses of this service. */
    settings: {
      apiUrl: origin,
      authServiceUrl: origin,
      authServicePublishableKey: 'sb_publishable_local0000000000000000000000000',
    },
    /** The values in the phone's secure store while this account is signed in. */
    signIn: async (email = 'mira@example.com') => ({
      'sonivex.session': await requestSession(async (path, body) => {
        const headers = { 'Content-Type': 'application/json' };
        const answer = await fetch(`${origin}${path}`, { method: 'POST', headers, body: JSON.stringify(body) });
        return { status: answer.status, reply: await answer.json() };
      }, email),
    }),
    /** All requests that the service has had. */
    requests: async (): Promise<ReceivedRequest[]> => JSON.parse(await readText(`${origin}/local/requests`)).requests,
    /** The titles of the episodes that uploaded files belong to; null for a file without one. */
    uploads: async (): Promise<(string | null)[]> =>
      JSON.parse(await readText(`${origin}/local/requests`)).uploads.map(({ savedAs }: StoredUpload) => savedAs),
    /** A page that the app has opened in the browser. */
    readPage: readText,
    stop: () => service.kill(),
  };
}

/** Node's own fetch no longer works after the app has replaced the globals. */
const readText = (address: string) =>
  new Promise<string>((resolve, reject) => {
    let text = '';
    get(address, (reply) => {
      reply.setEncoding('utf8').on('data', (part) => (text += part));
      reply.on('end', () => resolve(text));
    }).on('error', reject);
  });
