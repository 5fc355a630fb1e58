/*
 * Checks that `wait` passes on an answer or its error while the scope lasts, and rejects with
 * `ScopeEndedError` once it is over.
 */
import { createScope, ScopeEndedError } from './scope';

/**
 * Never settles, so only the end of the scope can finish the wait.
 */
const never = new Promise<string>(() => {});

test('an answer arrives while the scope lasts', async () => {
  const scope = createScope();
  await expect(scope.wait(Promise.resolve('now'))).resolves.toBe('now');
  await expect(scope.wait(Promise.reject(new Error('refused')))).rejects.toThrow('refused');
});

test('a scope that ends lets nobody wait, before or after', async () => {
  const scope = createScope();
  const waiting = scope.wait(never);
  scope.end();
  await expect(waiting).rejects.toBeInstanceOf(ScopeEndedError);
  await expect(scope.wait(Promise.resolve('late'))).rejects.toBeInstanceOf(ScopeEndedError);
  expect(scope.signal.aborted).toBe(true);
});
