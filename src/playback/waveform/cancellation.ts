/** Detection ends with this error, wherever it stands, when its episode or its cache session is no longer wanted. */
export function throwIfCancelled(signal: AbortSignal | undefined): void {
  if (signal?.aborted) throw new Error('DAI cancelled');
}
