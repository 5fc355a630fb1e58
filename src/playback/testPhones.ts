import { openService } from '../../service/test/openService';
import { createAuthenticatedFetch } from '@/core/client/authenticatedFetch';
import { createApiClient } from '@/core/client/createApiClient';
import type { ServiceClient } from '@/core/client/typedClient';
import { createFakeClock } from '@/core/fakeClock';
import { createScope } from '@/core/scope';
import { changeAccount } from './player/changeAccount';
import { createPlayerParts } from './player/playerParts';
import { createTestNetwork, createTestPlayer, type TestOptions } from './player/testPlayer';

type Options = TestOptions & {
  /** For a phone that starts again: the clock of its first run. */
  clock?: FakeClock;
  email?: string;
  isOnline?: boolean;
  /** Called with each reply of the service. The phone gets the reply when this resolves. */
  holdReply?: () => Promise<void>;
};
type FakeClock = ReturnType<typeof createFakeClock>;

/**
 * Phones for tests. Each is a whole player, signed in at the local service. Phones with the same `world` share a
 * library.
 */
export function openPhones() {
  const enter = openService();
  const stops: (() => void)[] = [];
  afterEach(() => stops.splice(0).forEach((stop) => stop()));

  return async (world: string, options: Options = {}) => {
    const {
      clock = createFakeClock(Date.now()),
      email = 'mira@example.com',
      holdReply,
      isOnline = true,
      ...own
    } = options;
    const app = await enter(world, email);
    let access = { token: app.token, userId: email };
    let account = createScope();
    let openRequests = 0;
    const getAccount = () => account;
    const network = createTestNetwork(isOnline);
    const authenticatedFetch = createAuthenticatedFetch({
      clientWord: 'test-phone',
      getAccessToken: async () => access,
      getAccount,
      fetch: async (request) => {
        if (!network.isOnline) throw new TypeError('Network request failed');
        request.headers.set('sonivex-world', world);
        openRequests += 1;
        const reply = await fetch(request).finally(() => (openRequests -= 1));
        await holdReply?.();
        return reply;
      },
    });
    const isReachable = async () => true;
    const apiClient = createApiClient({
      ...{ baseUrl: app.origin, authenticatedFetch, getAccount, isReachable },
    }) as ServiceClient;
    const device = await createTestPlayer({ apiClient, getAccount, clock, network, ...own });
    const parts = createPlayerParts(device.host);
    const stop = parts.start();
    stops.push(stop, device.audio.release);
    changeAccount(parts.player, email);
    return {
      ...{ ...device, ...parts, stop, ...parts.queue, ...parts.clipReview, ...parts.transport, app, clock, network },
      /** How many connections to the service are in use. */
      countOpenRequests: () => openRequests,
      /** Another listener signs in on this phone, after `prepare`. Gives the service as that listener sees it. */
      async signIn(userId: string, prepare?: (theirs: typeof app) => Promise<unknown>) {
        const other = await enter(world, userId);
        await prepare?.(other);
        const left = account;
        access = { token: other.token, userId };
        account = createScope();
        left.end();
        changeAccount(parts.player, userId);
        return other;
      },
    };
  };
}
