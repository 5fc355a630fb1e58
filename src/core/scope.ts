/**
 * Work that makes sense only for as long as something else lasts: a choice of the listener, an account's session, an
 * open page. Take the scope before the first `await` and hand it down.
 */
export type Scope = {
  /** For requests, so that they end with the scope. */
  signal: AbortSignal;
  isOver: () => boolean;
  /** Calls `listener` when the scope ends. The returned function takes it back. */
  onEnd: (listener: () => void) => () => void;
  /** Gives the answer, or throws `ScopeEndedError` as soon as the scope is over. An answer may take minutes. */
  wait: <Answer>(answer: Promise<Answer>) => Promise<Answer>;
};

/** Nobody waits for this result any more. It is no failure, and no screen shows it. */
export class ScopeEndedError extends Error {
  override name = 'ScopeEndedError';
}

/** `reason` is the error's message when the scope has ended. */
export function createScope(reason?: string): Scope & { end: () => void } {
  const controller = new AbortController();
  const { signal } = controller;
  const listeners = new Set<() => void>();
  const onEnd: Scope['onEnd'] = (listener) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  };
  return {
    signal,
    isOver: () => signal.aborted,
    onEnd,
    end() {
      if (signal.aborted) return;
      controller.abort();
      for (const listener of [...listeners]) listener();
    },
    wait: (answer) =>
      new Promise((resolve, reject) => {
        const stop = () => reject(new ScopeEndedError(reason));
        if (signal.aborted) stop();
        answer.then(resolve, reject).finally(onEnd(stop));
      }),
  };
}

/** For `catch`: ignores that a scope has ended. Other errors are thrown again. */
export function ignoreScopeEnd(error: unknown): undefined {
  if (!(error instanceof ScopeEndedError)) throw error;
}
