/**
 * All asynchronous functions of Expo's modules share one thread ("expo.modules.AsyncFunctionQueue"), unless a module
 * brings its own. A function that keeps this thread busy holds back all others, and so every `fetch`.
 */
let lastWork: Promise<unknown> = Promise.resolve();

/** Runs `work` on the thread when it is free, and keeps the thread busy until `work` ends. */
export function onModuleThread<Result>(work: () => Promise<Result> | Result): Promise<Result> {
  const run = lastWork.then(work);
  lastWork = run.catch(() => {});
  return run;
}

/** Short work, such as an event of the network. */
export const whenModuleThreadIsFree = (): Promise<unknown> => onModuleThread(() => {});
