/** Detection ends with this error when another episode or cache session plays. */
export function throwIfCancelled(signal: AbortSignal | undefined): void {
  if (signal?.aborted) throw new Error('DAI cancelled');
}
