const LONGEST_WAIT_MS = 10_000;

/** Waits until `read` gives something true, and gives that. What doesn't come in time fails the test with its own words. */
export async function until<Value>(read: () => Value | Promise<Value>): Promise<NonNullable<Value>> {
  const failure = new Error(`Still not there after ${LONGEST_WAIT_MS / 1000} s: ${read}`); // with the caller's line
  for (const end = performance.now() + LONGEST_WAIT_MS; performance.now() < end;) {
    const value = await read();
    if (value) return value;
    await new Promise((resolve) => setImmediate(resolve));
  }
  throw failure;
}
