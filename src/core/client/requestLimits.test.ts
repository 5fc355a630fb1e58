/*
 * Checks both guards around a request, the fixed time limit and the stall probe, on a fake clock
 * and a service that answers when told to. `stall` begins a request and hands out all that a test
 * needs to move time, end the account or answer. Most tests also count the timers afterwards,
 * because one left behind would fire for a request that is over.
 */
import { createFakeClock } from '@/core/fakeClock';
import { createScope, ScopeEndedError } from '@/core/scope';
import { RequestTimeoutError, ServiceUnreachableError, withRequestTimeout, withStallProbe } from './requestLimits';

const ADDRESS = 'https://service.test/api/trending';

/** A service that answers when told to, and the signal of the request that it holds. */
function createSlowService() {
  const service = {
    signal: undefined as AbortSignal | undefined,
    // Does nothing until `fetch` puts the resolver of the pending request here, so a test has to
    // start its request before it answers.
    answer: (_: Response) => {},
    fetch: (request: Request) => {
      service.signal = request.signal;
      return new Promise<Response>((resolve) => (service.answer = resolve));
    },
  };
  return service;
}

/**
 * Starts one request under `withStallProbe`. `reachable` lists what the probes find, one after
 * another, and its last entry repeats: [true, false] lets the request pass the first probe and
 * fail at the second, and [true] never fails a probe.
 */
function stall(reachable: boolean[]) {
  const clock = createFakeClock();
  const service = createSlowService();
  const probes: number[] = [];
  const start = clock.now();
  const account = createScope();
  const isReachable = async () => {
    // Seconds since the start, so that tests can compare with plain numbers such as 30 and 60.
    probes.push((clock.now() - start) / 1000);
    return reachable.length > 1 ? reachable.shift()! : reachable[0]!;
  };
  const guarded = withStallProbe(service.fetch, {
    ...{ getAccount: () => account, isReachable, clock },
    ...{ stallMs: 30_000, maxWaitMs: 310_000 },
  });
  // The error becomes the value of `outcome`. Otherwise a request that fails while the clock
  // advances would be an unhandled rejection, as nobody awaits it yet.
  const outcome = guarded(ADDRESS).catch((error: unknown) => error);
  return { account, clock, service, probes, outcome };
}

test('a stalled request fails as soon as the service can’t be reached, and leaves nothing behind', async () => {
  const { clock, service, probes, outcome } = stall([true, false]);
  await clock.advance(61_000);
  expect(await outcome).toBeInstanceOf(ServiceUnreachableError);
  expect(await outcome).toMatchObject({
    message: "Can't connect to Sonivex. Check your connection and try again.",
    method: 'GET',
    url: ADDRESS,
  });
  expect(probes).toEqual([30, 60]);
  // The guard's own error isn't enough: the request on the network has to end too.
  expect(service.signal!.aborted).toBe(true);
  expect(clock.countTimers()).toBe(0);
});

test('a request ends with the account that made it, and leaves nothing behind', async () => {
  const { account, clock, service, outcome } = stall([true]);
  account.end();
  expect(await outcome).toBeInstanceOf(ScopeEndedError);
  expect(service.signal!.aborted).toBe(true);
  expect(clock.countTimers()).toBe(0);
});

test('while the service can be reached a request may take 310 seconds', async () => {
  const { clock, probes, outcome } = stall([true]);
  await clock.advance(310_000);
  expect(await outcome).toBeInstanceOf(RequestTimeoutError);
  expect(await outcome).toMatchObject({ timeoutMs: 310_000 });
  // Probes come at 30, 60 and so on up to 300 seconds. The eleventh would be due at 330, after the
  // limit.
  expect(probes).toHaveLength(10);
  expect(clock.countTimers()).toBe(0);
});

test('a late reply counts until the time limit, and is ignored after it', async () => {
  const inTime = stall([true]);
  // By now six probes, at 30 to 180 seconds, have let the request go on.
  await inTime.clock.advance(200_000);
  inTime.service.answer(Response.json({ page: 1 }));
  expect(await ((await inTime.outcome) as Response).json()).toEqual({ page: 1 });
  expect(inTime.clock.countTimers()).toBe(0);

  const tooLate = stall([true]);
  await tooLate.clock.advance(310_000);
  // The promise of the service still resolves, but the guarded one has already failed and keeps
  // its error.
  tooLate.service.answer(Response.json({ page: 1 }));
  expect(await tooLate.outcome).toBeInstanceOf(RequestTimeoutError);
});

test('a reply that stops half-way counts as stalled', async () => {
  const { clock, service, outcome } = stall([false]);
  // The stream sends the start of a JSON text and never closes. So headers alone don't settle a
  // request: its body must have come as well, or the probe at 30 seconds ends it.
  const endless = new ReadableStream({ start: (body) => body.enqueue(new TextEncoder().encode('{"page":')) });
  service.answer(new Response(endless, { headers: { 'Content-Type': 'application/json' } }));
  await clock.advance(31_000);
  expect(await outcome).toBeInstanceOf(ServiceUnreachableError);
});

test('the caller’s abort ends the request on the network', async () => {
  const service = createSlowService();
  const clock = createFakeClock();
  const guarded = withRequestTimeout(service.fetch, () => 20_000, clock);
  const caller = new AbortController();
  const outcome = guarded(ADDRESS, { signal: caller.signal });
  caller.abort();
  await expect(outcome).rejects.toMatchObject({ name: 'AbortError', message: 'Aborted' });
  expect(service.signal!.aborted).toBe(true);
  expect(clock.countTimers()).toBe(0);

  // Cleared to show that a signal aborted beforehand keeps the request from being sent at all:
  // `fetch` would set it again.
  service.signal = undefined;
  await expect(guarded(ADDRESS, { signal: caller.signal })).rejects.toMatchObject({ name: 'AbortError' });
  expect(service.signal).toBeUndefined();
});

test('a fixed time limit throws its own error', async () => {
  const clock = createFakeClock();
  const outcome = withRequestTimeout(createSlowService().fetch, () => 20_000, clock)(ADDRESS, { method: 'POST' });
  // The expectation is attached before the clock moves, so the rejection finds a handler.
  const ended = expect(outcome).rejects.toMatchObject({
    name: 'RequestTimeoutError',
    method: 'POST',
    timeoutMs: 20_000,
  });
  await clock.advance(20_000);
  await ended;
});
