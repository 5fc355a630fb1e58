import type { Clock } from './clock';

/** Rejects when an answer takes longer than `ms`. The signal then ends the request that it was given to. */
export function answerWithin<Answer>(
  clock: Clock,
  ms: number,
  ask: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const ending = new AbortController();
    const cancel = clock.after(ms, () => {
      reject(new Error('No answer in time'));
      ending.abort();
    });
    ask(ending.signal).then(resolve, reject).finally(cancel);
  });
}
