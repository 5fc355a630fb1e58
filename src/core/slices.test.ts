/*
 * Both generators depend on a timer, which can fire only if the slices give way to it.
 */
import { runInSlices } from './slices';

test('other work runs between the slices of long work', async () => {
  let isLetIn = false;
  setTimeout(() => (isLetIn = true), 1);
  const work = function* () {
    while (!isLetIn) yield;
    return 'done';
  };
  await expect(runInSlices(work())).resolves.toBe('done');
});

test('an aborted signal ends work that would never end', async () => {
  const controller = new AbortController();
  setTimeout(() => controller.abort(new Error('Left the page')), 1);
  const work = function* () {
    // This never returns, so only the signal check before each step can end it.
    for (;;) yield;
  };
  await expect(runInSlices(work(), controller.signal)).rejects.toThrow('Left the page');
});
