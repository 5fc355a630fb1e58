import { setImmediate } from 'node:timers';
import type { Maker } from './copies';
import { appRealm, type Realm } from './realms';

export type Scheduler = ReturnType<typeof createScheduler>;

/** Runs functions in both runtimes, in their order. Errors are added to `problems`; they don't stop the test. */
export function createScheduler(uiRealm: Realm, reportProblem: (text: string) => void) {
  const waiting: (() => void)[] = [];
  const runMicrotasks = () => uiRealm.globals.__callMicrotasks?.();

  const guard = (where: string, run: () => void) => {
    try {
      run();
    } catch (error) {
      reportProblem(`${where}: ${(error as Error)?.stack ?? error}`);
    }
  };
  const runWorklet = (run: () => void) => guard('worklet', run);

  return {
    runWorklet,
    runMicrotasks,
    postToUi(run: () => void) {
      waiting.push(run);
      if (waiting.length > 1) return;
      setImmediate(() => {
        waiting.splice(0).forEach(runWorklet);
        runWorklet(runMicrotasks);
      });
    },
    postToApp(fun: Maker, args: Maker) {
      setImmediate(() => guard('call from a worklet', () => (fun(appRealm) as Function)(...(args(appRealm) as []))));
    },
  };
}
