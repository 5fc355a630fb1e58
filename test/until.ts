const LONGEST_WAIT_MS = 10_000;

/**
 * Waits until `read` returns a truthy value, and returns it. After ten seconds it fails and shows the source of `read`.
 */
export async function until<Value>(read: () => Value | Promise<Value>): Promise<NonNullable<Value>> {
  // Created before the first wait, so that its stack has the caller's line.
  const failure = new Error(`Still not there after ${LONGEST_WAIT_MS / 1000} s: ${read}`);
  for (const end = performance.now() + LONGEST_WAIT_MS; performance.now() < end;) {
    const value = await read();
    if (value) return value;
    await new Promise((resolve) => setImmediate(resolve));
  }
  throw failure;
}
