import { hasElapsed, systemClock, type Clock } from '@/core/clock';

export const REACHABILITY_PROBE_TIMEOUT_MS = 5_000;
const PROBE_PATH = '/api/no-auth/version';

type ReachabilityListener = (isReachable: boolean) => void;

const listeners = new Set<ReachabilityListener>();
let isMarkedUnreachable = false;

/** The listener gets false after every probe without an answer, and true once when the service answers again. */
export function subscribeServiceReachability(listener: ReachabilityListener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

const tellListeners = (isReachable: boolean) => {
  for (const listener of [...listeners]) listener(isReachable);
};

/** Any reply, a refusal too, proves that the service can be reached. */
export function reportServiceReachable(): void {
  if (!isMarkedUnreachable) return;
  isMarkedUnreachable = false;
  tellListeners(true);
}

function reportServiceUnreachable(): void {
  isMarkedUnreachable = true;
  tellListeners(false);
}

type ReachabilityOptions = { clock?: Clock; createRequest?: () => XMLHttpRequest };

/**
 * Asks whether the service at `baseUrl` answers at all. Requests that wait share one probe, and its result is kept for
 * a while.
 */
export function createApiReachabilityCheck(
  baseUrl: string,
  { clock = systemClock, createRequest = () => new XMLHttpRequest() }: ReachabilityOptions = {},
): () => Promise<boolean> {
  const address = `${baseUrl}${PROBE_PATH}`;
  let latest: { isReachable: boolean; knownAt: number } | null = null;
  let probe: Promise<boolean> | null = null;

  // A plain request without the typed client, whose retries and limits must not affect the result.
  const sendProbe = () =>
    new Promise<boolean>((resolve) => {
      const request = createRequest();
      const finish = (isReachable: boolean) => {
        stopTimer();
        resolve(isReachable);
        request.onabort = null;
        request.abort();
      };
      const stopTimer = clock.after(REACHABILITY_PROBE_TIMEOUT_MS, () => finish(false));
      request.onload = () => finish(true);
      request.onerror = () => finish(false);
      request.onabort = () => finish(false);
      request.open('GET', `${address}?_=${clock.now()}`);
      request.send();
    });

  return () => {
    if (latest && !hasElapsed(REACHABILITY_PROBE_TIMEOUT_MS, latest.knownAt, clock.now())) {
      return Promise.resolve(latest.isReachable);
    }
    probe ??= sendProbe().then((isReachable) => {
      latest = { isReachable, knownAt: clock.now() };
      probe = null;
      if (isReachable) reportServiceReachable();
      else reportServiceUnreachable();
      return isReachable;
    });
    return probe;
  };
}

/** The host (with its port) of an address, as shown to listeners. */
export const getServiceHost = (address: string): string =>
  address.replace(/^[a-z][a-z0-9+.-]*:\/\//i, '').replace(/[/?#].*$/s, '');
