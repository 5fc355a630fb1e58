import { noteFailure } from '@/core/noteFailure';
import type { PlayerHost } from './player/PlayerHost';

const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 300_000;
const GROWTH = 1.5;

/**
 * Repeats a task until it resolves. The waits in between grow. When the network or the app comes back, it is tried at
 * once: timers stop in the background. `name` tells in the log what has failed.
 */
export function keepTrying(
  { appState, clock, network }: Pick<PlayerHost, 'appState' | 'clock' | 'network'>,
  name: string,
  task: () => Promise<unknown>,
) {
  let wait = FIRST_WAIT_MS;
  let isStopped = false;
  let isWaiting = false;
  let cancelWait = () => {};
  let running: Promise<void> | null = null;
  let next: Promise<void> | null = null;

  function tryLater(): void {
    if (isWaiting || isStopped) return;
    isWaiting = true;
    const cancel = clock.after(wait, () => void run());
    cancelWait = () => {
      cancel();
      isWaiting = false;
    };
    wait = Math.min(wait * GROWTH, LONGEST_WAIT_MS);
  }

  async function attempt(): Promise<void> {
    cancelWait();
    try {
      await task();
      wait = FIRST_WAIT_MS;
    } catch (error) {
      noteFailure(name, error);
      tryLater();
    }
  }

  /** Resolves when an attempt that began after the call has ended, whether it succeeded or not. */
  function run(): Promise<void> {
    if (running) {
      next ??= running.then(() => {
        next = null;
        return run();
      });
      return next;
    }
    running = attempt().finally(() => {
      running = null;
    });
    return running;
  }

  const runAnew = () => {
    wait = FIRST_WAIT_MS;
    void run();
  };

  return {
    run,
    /** Plans another attempt after the task has failed elsewhere. */
    tryLater: () => {
      if (!running) tryLater();
    },
    start() {
      isStopped = false;
      const stops = [
        appState.subscribe((state) => state === 'active' && runAnew()),
        network.subscribe((isConnected) => isConnected && runAnew()),
      ];
      return () => {
        isStopped = true;
        cancelWait();
        stops.forEach((stop) => stop());
      };
    },
  };
}
