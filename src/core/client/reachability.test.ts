/*
 * Tests the reachability probe with a fake clock and a fake request object, so that timeouts and
 * answers come exactly when a test says. The listeners and the unreachable mark belong to the
 * module, not to one check, so a test must call `stop` and leave the service marked reachable.
 */
import { createFakeClock } from '@/core/fakeClock';
import {
  createApiReachabilityCheck,
  getServiceHost,
  reportServiceReachable,
  subscribeServiceReachability,
} from './reachability';

/** Stands in for the platform's request object; `answer` and `fail` are what the network does. */
function createNetwork() {
  const requests: { address: string; answer: () => void; fail: () => void; isAborted: boolean }[] = [];
  const createRequest = () => {
    const request = {
      onload: null as (() => void) | null,
      onerror: null as (() => void) | null,
      onabort: null as (() => void) | null,
      open: (_: string, address: string) =>
        requests.push({ address, answer: () => request.onload?.(), fail: () => request.onerror?.(), isAborted: false }),
      send: () => {},
      // The probe clears `onabort` before it aborts. Otherwise this call would run its `finish`
      // again.
      abort: () => {
        requests.at(-1)!.isAborted = true;
        request.onabort?.();
      },
    };
    return request as unknown as XMLHttpRequest;
  };
  return { requests, createRequest };
}

function setUp() {
  const clock = createFakeClock(1000);
  const network = createNetwork();
  const isReachable = createApiReachabilityCheck('https://service.test', { clock, ...network });
  const heard: boolean[] = [];
  const stop = subscribeServiceReachability((reachable) => heard.push(reachable));
  return { clock, ...network, isReachable, heard, stop };
}

test('waiting requests share one probe, whose result is kept for five seconds', async () => {
  const { clock, requests, isReachable, stop } = setUp();
  const answers = [isReachable(), isReachable()];
  requests[0]!.answer();
  expect(await Promise.all(answers)).toEqual([true, true]);
  // The answer came at 1000, so at 5999 it is 4999 ms old and still used. One more millisecond
  // makes it 5000 and a new probe starts.
  await clock.advance(4_999);
  expect(await isReachable()).toBe(true);
  expect(requests.map(({ address }) => address)).toEqual(['https://service.test/api/no-auth/version?_=1000']);
  await clock.advance(1);
  void isReachable();
  expect(requests).toHaveLength(2);
  stop();
});

test('no answer for five seconds means unreachable; the first reply reports once that the service is back', async () => {
  const { clock, requests, isReachable, heard, stop } = setUp();
  const silent = isReachable();
  await clock.advance(5_000);
  expect(await silent).toBe(false);
  expect(requests[0]!.isAborted).toBe(true);

  // The first failure is kept too, so the clock must pass another 5000 ms before a second request
  // is sent.
  await clock.advance(5_000);
  const refused = isReachable();
  requests[1]!.fail();
  expect(await refused).toBe(false);
  expect(heard).toEqual([false, false]);

  // The first call clears the mark and tells listeners; the second finds no mark and stays silent.
  reportServiceReachable();
  reportServiceReachable();
  expect(heard).toEqual([false, false, true]);
  // A finished probe must also stop its timeout, whether it was answered, refused or timed out.
  expect(clock.countTimers()).toBe(0);
  stop();
});

test.each([
  ['https://api.example.com:8080/base?x', 'api.example.com:8080'],
  ['HTTP://example.com#top', 'example.com'],
  ['example.com/path', 'example.com'],
])('the host of %s is %s', (address, host) => expect(getServiceHost(address)).toBe(host));
