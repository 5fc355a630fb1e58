export type PromiseChain = <Result>(task: () => Promise<Result>) => Promise<Result>;

/**
 * Runs tasks one after another, in call order. A failed task rejects for its own caller and does not stop the others.
 */
export function createPromiseChain(): PromiseChain {
  let last: Promise<unknown> = Promise.resolve();
  return (task) => {
    const run = last.then(task);
    last = run.catch(() => {});
    return run;
  };
}
