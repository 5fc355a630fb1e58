/*
 * Puts time limits on requests by way of `guardFetch`, which hands each guard the request and a
 * `fail` to end it with. A guard sets its timers when the request begins and returns a function
 * that takes them back. One guard has a fixed limit; the other lets a slow request go on as long
 * as probes find the service reachable, up to an overall limit.
 */
import { systemClock, type Clock } from '@/core/clock';
import { ScopeEndedError, type Scope } from '@/core/scope';
import { i18n } from '@/locales/i18n';
import { guardFetch, type Fetch, type SendRequest } from './guardedFetch';

export const STALL_BEFORE_PROBE_MS = 30_000;
/**
 * With a probe every 30 seconds this leaves room for ten, the last at about 300 seconds.
 */
export const MAX_REACHABLE_WAIT_MS = 310_000;

type RequestFacts = { method: string; url: string };

export class RequestTimeoutError extends Error {
  override name = 'RequestTimeoutError';
  readonly method: string;
  readonly url: string;
  readonly timeoutMs: number;

  constructor({ method, url, timeoutMs }: RequestFacts & { timeoutMs: number }) {
    // The message is translated when the error is made, so a later change of language doesn't
    // alter it.
    super(i18n.t('common.requestTimedOut'));
    this.method = method;
    this.url = url;
    this.timeoutMs = timeoutMs;
  }
}

export class ServiceUnreachableError extends Error {
  override name = 'ServiceUnreachableError';
  readonly method: string;
  readonly url: string;

  constructor({ method, url }: RequestFacts) {
    super(i18n.t('common.serviceUnreachable'));
    this.method = method;
    this.url = url;
  }
}

/** Ends each request after a time that `getTimeoutMs` gives. */
export function withRequestTimeout(
  send: SendRequest,
  getTimeoutMs: (request: Request) => number,
  clock: Clock = systemClock,
): Fetch {
  // What `clock.after` returns stops the timer, so it serves as the guard's clean-up.
  return guardFetch(send, ({ request, fail }) => {
    const timeoutMs = getTimeoutMs(request);
    return clock.after(timeoutMs, () => fail(new RequestTimeoutError({ ...factsOf(request), timeoutMs })));
  });
}

export type StallProbeOptions = {
  /** The request ends with the account that is signed in when it begins. */
  getAccount: () => Scope;
  isReachable: () => Promise<boolean>;
  stallMs: number;
  maxWaitMs: number;
  clock?: Clock;
};

/**
 * Lets a request wait while the service can be reached. Asks after each `stallMs`, and ends the request after
 * `maxWaitMs`.
 */
export function withStallProbe(
  send: SendRequest,
  { getAccount, isReachable, stallMs, maxWaitMs, clock = systemClock }: StallProbeOptions,
): Fetch {
  return guardFetch(send, ({ request, isSettled, fail }) => {
    // Holds the stop function of the current stall timer. Each round replaces it, so the clean-up
    // must call it through the variable and not keep an early copy.
    let stopStallTimer = () => {};
    const waitForStall = () => {
      stopStallTimer = clock.after(stallMs, () => void settleStall());
    };
    const settleStall = async () => {
      const canWaitOn = await isReachable();
      // The request may have ended during the probe, after the clean-up ran. Without this check a
      // new timer would start that nobody stops.
      if (isSettled()) return;
      if (canWaitOn) waitForStall();
      else fail(new ServiceUnreachableError(factsOf(request)));
    };
    waitForStall();
    // Runs apart from the probes, so a probe that never answers can't hold a request beyond
    // `maxWaitMs`.
    const stopOverallTimer = clock.after(maxWaitMs, () =>
      fail(new RequestTimeoutError({ ...factsOf(request), timeoutMs: maxWaitMs })),
    );
    // The account is looked up once, at the start: a later sign-in doesn't change which one ends
    // this request.
    const forgetAccount = getAccount().onEnd(() => fail(new ScopeEndedError()));
    return () => {
      forgetAccount();
      stopStallTimer();
      stopOverallTimer();
    };
  });
}

const factsOf = ({ method, url }: Request): RequestFacts => ({ method, url });
