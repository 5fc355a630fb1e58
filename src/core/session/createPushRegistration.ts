/*
 * Brings the push registration of one installation in line with the latest account and token asked
 * for. A call replaces the shared target and queues a run, which loads the stored state, moves a
 * device of another account to the pending list, saves, revokes what is pending and then
 * registers. The stored state carries the revocation keys across restarts, while the queue, the
 * target and the last success live in memory. Nothing here starts a run by itself, so failed work
 * waits for the next call.
 */
import { answerWithin } from '@/core/answerWithin';
import type { ServiceClient } from '@/core/client/typedClient';
import { hasElapsed, type Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import { loadPushState, savePushState, type PushRegistrationState, type RegisteredPushDevice } from './pushState';
import type { TextStore } from './sessionStorage';

const REGISTRATION_LIFETIME_MS = 86_400_000;
const PUSH_REQUEST_TIMEOUT_MS = 10_000;

export type PushRegistrationServices = {
  apiClient: Pick<ServiceClient, 'POST'>;
  store: TextStore;
  environment: 'production' | 'beta';
  clock: Clock;
  createUuid: () => string;
  getRandomBytes: (count: number) => Uint8Array;
};

type Target = { userId: string | null; token: string | null; platform: 'android' };

/** Registers this device for the signed-in account, and repeats what failed before. */
export function createPushRegistration(services: PushRegistrationServices) {
  const { apiClient, store, environment, clock } = services;
  const stateKey = `sonivex.push.${environment}`;
  let requested: Target = { userId: null, token: null, platform: 'android' };
  let lastSuccess: { installationId: string; userId: string; token: string; at: number } | null = null;
  let lastRun: Promise<void> = Promise.resolve();

  /** Runs never overlap. After several quick calls only the latest target is used. */
  function request(target: Target): Promise<void> {
    requested = target;
    // Targets are compared as objects, so a later call with equal values also replaces an earlier
    // one. With A, B and C called in one go, the runs of A and B resolve without doing anything
    // and only C reconciles.
    const run = lastRun.then(() => (target === requested ? reconcile() : undefined));
    // The queue goes on after a failure; the caller still gets the rejection through `run`.
    lastRun = run.catch(() => {});
    return run;
  }

  async function reconcile(): Promise<void> {
    const stored = await loadPushState(store, stateKey);
    const state = stored ?? { installationId: services.createUuid(), active: null, pending: [] };
    const target = requested;
    const userId = target.token === null ? null : target.userId;
    if (isSettled(state, userId, target.token)) return;

    // Otherwise a later sign-in with the same account and token could look settled although its
    // new device was not registered yet.
    if (userId === null) lastSuccess = null;
    if (state.active && state.active.userId !== userId) {
      state.pending.push(state.active);
      state.active = null;
    }
    if (userId !== null) state.active ??= createDevice(state.installationId, userId);
    // The new key must be stored before the service hears of it. If the reply to the registration
    // is lost, the key is still there to revoke it.
    await savePushState(store, stateKey, state);

    await revokePending(state);
    if (target !== requested) return;
    // Revocations that failed don't hold up a registration, since its success clears them. With
    // nobody signed in, they make the run fail instead.
    if (state.active && target.token !== null) await register(state, state.active, target.token, target.platform);
    else if (state.pending.length > 0) throw new Error('Notification revocation is pending');
  }

  function isSettled(state: PushRegistrationState, userId: string | null, token: string | null): boolean {
    return (
      state.active !== null &&
      state.active.userId === userId &&
      state.pending.length === 0 &&
      lastSuccess !== null &&
      lastSuccess.installationId === state.installationId &&
      lastSuccess.userId === userId &&
      lastSuccess.token === token &&
      !hasElapsed(REGISTRATION_LIFETIME_MS, lastSuccess.at, clock.now())
    );
  }

  const createDevice = (installationId: string, userId: string): RegisteredPushDevice => ({
    installationId,
    environment,
    revocationKey: toHex(services.getRandomBytes(32)),
    userId,
  });

  async function revokePending(state: PushRegistrationState): Promise<void> {
    for (const { installationId, environment, revocationKey } of [...state.pending]) {
      const device = { installationId, environment, revocationKey };
      try {
        await answerWithin(clock, PUSH_REQUEST_TIMEOUT_MS, (signal) =>
          apiClient.POST('/api/no-auth/notifications/unregister', { body: { device }, signal }),
        );
      } catch (error) {
        noteFailure('push: revoke a device', error);
        continue; // The next run tries again.
      }
      // Entries can share the installation id, so the key tells them apart.
      state.pending = state.pending.filter((entry) => entry.revocationKey !== revocationKey);
      await savePushState(store, stateKey, state);
    }
  }

  async function register(
    state: PushRegistrationState,
    { environment, revocationKey, userId }: RegisteredPushDevice,
    token: string,
    platform: Target['platform'],
  ): Promise<void> {
    const { installationId } = state;
    const device = { accountId: userId, installationId, environment, revocationKey, token, platform };
    const { data } = await answerWithin(clock, PUSH_REQUEST_TIMEOUT_MS, (signal) =>
      apiClient.POST('/api/user/notifications/device', { body: { device }, signal }),
    );
    if (data?.registered !== true) throw new Error('Could not register notifications');
    lastSuccess = { installationId, userId, token, at: clock.now() };
    // The service keeps one registration for each installation, so this one has replaced the older ones.
    state.pending = [];
    await savePushState(store, stateKey, state);
  }

  return {
    /** Registers this installation for `userId`. Without a token it is registered for nobody. */
    syncPushRegistration: (userId: string | null, token: string | null, platform: Target['platform']) =>
      request({ userId, token, platform }),
    revokePushRegistration: () => request({ userId: null, token: null, platform: requested.platform }),
  };
}

/**
 * Each byte gives two digits: 10 becomes "0a", not "a". Without the padding a key could be shorter
 * than the 64 digits that loading the state demands.
 */
const toHex = (bytes: Uint8Array): string => Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
