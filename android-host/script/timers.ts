import { clearInterval, clearTimeout, setInterval, setTimeout } from 'node:timers';

type Callback = (...args: unknown[]) => void;

/**
 * React Native's JavaTimerManager: while the activity is paused (home, screen off) and no headless task runs, no timer
 * fires. When the activity resumes, all that are due fire at once.
 */
export const host = { isPaused: false, due: [] as (() => void)[] };
export function resumeTimers() {
  host.isPaused = false;
  for (const run of host.due.splice(0)) run();
}
const whenAwake = (run: () => void) => (host.isPaused ? void host.due.push(run) : run());

/**
 * The app's timers. They have numbers as ids, report errors of their callbacks, and don't keep the test process
 * running.
 */
export function createTimers(report: (error: unknown) => void) {
  const running = new Map<number, NodeJS.Timeout>();
  let nextId = 1;

  const guarded = (callback: Callback, args: unknown[]) => {
    try {
      callback(...args);
    } catch (error) {
      report(error);
    }
  };
  const setAppTimeout = (callback: Callback, delay = 0, ...args: unknown[]) => {
    const id = nextId++;
    const timer = setTimeout(
      () =>
        whenAwake(() => {
          if (!running.delete(id)) return;
          guarded(callback, args);
        }),
      delay,
    );
    running.set(id, timer.unref());
    return id;
  };
  const setAppInterval = (callback: Callback, delay = 0, ...args: unknown[]) => {
    const id = nextId++;
    running.set(id, setInterval(() => host.isPaused || guarded(callback, args), delay).unref());
    return id;
  };
  // Node's own `fetch` started timers before the app's took their place, and ends them here.
  const stop = (end: (timer?: NodeJS.Timeout) => void) => (timer: number | NodeJS.Timeout) => {
    if (typeof timer === 'object') return end(timer);
    end(running.get(timer));
    running.delete(timer);
  };
  return {
    setTimeout: setAppTimeout,
    clearTimeout: stop(clearTimeout),
    setInterval: setAppInterval,
    clearInterval: stop(clearInterval),
  };
}
