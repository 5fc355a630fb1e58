/**
 * Work that makes sense only for as long as something else lasts: a choice of the listener, an account's session, an
 * open page. Take the scope before the first `await` and hand it down.
 */
export type Scope = {
  /** For requests, so that they end with the scope. */
  signal: AbortSignal;
  isOver: () => boolean;
  /** Gives the answer, or throws `ScopeEndedError` as soon as the scope is over. An answer may take minutes. */
  wait: <Answer>(answer: Promise<Answer>) => Promise<Answer>;
};

/** Nobody waits for this result any more. It is no failure, and no screen shows it. */
export class ScopeEndedError extends Error {
  override name = 'ScopeEndedError';
}

export function createScope(): Scope & { end: () => void } {
  const controller = new AbortController();
  const { signal } = controller;
  return {
    signal,
    isOver: () => signal.aborted,
    end: () => controller.abort(),
    async wait(answer) {
      let stopWatching = () => {};
      const ending = new Promise<never>((_resolve, reject) => {
        const stop = () => reject(new ScopeEndedError());
        if (signal.aborted) return stop();
        signal.addEventListener('abort', stop);
        stopWatching = () => signal.removeEventListener('abort', stop);
      });
      try {
        return await Promise.race([ending, answer]);
      } finally {
        stopWatching();
      }
    },
  };
}

/** For `catch`: ignores that a scope has ended. Other errors are thrown again. */
export function ignoreScopeEnd(error: unknown): void {
  if (!(error instanceof ScopeEndedError)) throw error;
}
