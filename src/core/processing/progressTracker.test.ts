/*
 * Drives the progress tracker without React or timers: a test registers items, changes what the
 * fake service answers and calls `poll` itself. The tracker's states, the recorded requests and
 * the count of finished polls then show what each poll did. Several tests leave a poll unawaited
 * on purpose, to release or cancel while its reply is still on the way.
 */
import type { WorkStatus } from '@/core/client/records/common';
import { createProgressTracker, createRegistration, retainTrackedKeys, type ProgressRow } from './progressTracker';

type State = { status: WorkStatus; progress: number };
const at = (progress: number, status: WorkStatus = 'processing'): State => ({ status, progress });

/** A tracker whose service answers with the states that the test puts into `service`. */
function openTracker() {
  const service = new Map<string, State>();
  const requests: string[][] = [];
  const phone = { isForeground: true, finishedPolls: 0 };
  const tracker = createProgressTracker<string, State>({
    async fetchRows(ids) {
      requests.push(ids);
      // An id without a state in `service` gives no row, so a reply can be shorter than its
      // request.
      return ids.flatMap((id): ProgressRow<string, State>[] => {
        const state = service.get(id);
        return state ? [{ id, state, isFinished: ['done', 'failed'].includes(state.status) }] : [];
      });
    },
    // Read from `phone` at each call, so a test can send the app to the background after the
    // tracker is created.
    isForeground: () => phone.isForeground,
    onFinished: async () => void phone.finishedPolls++,
    getStatus: (state) => state.status,
  });
  return { tracker, service, requests, phone, live: (id: string) => tracker.states.getState().get(id) };
}

test('250 episodes are asked for in three requests', async () => {
  const { tracker, requests } = openTracker();
  for (let id = 0; id < 250; id++) tracker.register(`e${id}`, at(0));
  await tracker.poll();
  // One request takes at most 100 ids, so the last one carries the remaining 50.
  expect(requests.map((ids) => ids.length)).toEqual([100, 100, 50]);
});

test('no poll runs in the background, without items, or while another poll runs', async () => {
  const { tracker, requests, phone } = openTracker();
  await tracker.poll();
  tracker.register('e1', at(0));
  phone.isForeground = false;
  await tracker.poll();
  expect(requests).toHaveLength(0);
  phone.isForeground = true;
  // Both calls start before either has a reply; the second must not send a request of its own.
  await Promise.all([tracker.poll(), tracker.poll()]);
  expect(requests).toHaveLength(1);
});

test('finished items are reported once for each poll, and polled again only when a list shows them in progress', async () => {
  const { tracker, service, requests, phone, live } = openTracker();
  const letGo = tracker.register('e1', at(10));
  tracker.register('e2', at(10));
  tracker.register('e3', at(10));
  service.set('e1', at(100, 'done')).set('e2', at(40, 'failed')).set('e3', at(50));
  await tracker.poll();
  // Two items finished in this poll, e1 and e2, yet the lists are told once.
  expect(phone.finishedPolls).toBe(1);
  expect(['e1', 'e2', 'e3'].map(live)).toEqual([at(100, 'done'), at(40, 'failed'), at(50)]);

  // A list shows e1 as waiting again, which makes it pollable although its last polled state was
  // final.
  tracker.register('e1', at(0, 'waiting'));
  // Gives back only the first registration of e1; the new one still holds it.
  letGo();
  await tracker.poll();
  // e2 stays out: it has failed, and no list has shown it in progress since.
  expect(requests.at(-1)).toEqual(['e1', 'e3']);
});

test('an episode is polled until the last screen releases it; then only a final state is kept', async () => {
  const { tracker, service, requests, live } = openTracker();
  // e1 is registered twice, as if two screens showed it, so it takes two releases to drop it.
  const releases = [tracker.register('e1', at(10)), tracker.register('e1', at(10)), tracker.register('e2', at(10))];
  service.set('e1', at(60)).set('e2', at(100, 'done'));
  await tracker.poll();
  releases[0]!();
  releases[2]!();
  // e1 still has a holder. e2 has none, but its state is final and therefore stays.
  expect([live('e1'), live('e2')]).toEqual([at(60), at(100, 'done')]);
  await tracker.poll();
  expect(requests.at(-1)).toEqual(['e1']);

  // The last release happens while the request is running, so the late reply must not put e1 back.
  const late = tracker.poll();
  releases[1]!();
  await late;
  expect(live('e1')).toBeUndefined();
});

test('a reply after a change of account is ignored', async () => {
  const { tracker, service, phone, live } = openTracker();
  tracker.register('e1', at(10));
  service.set('e1', at(100, 'done'));
  const late = tracker.poll();
  tracker.cancel();
  await late;
  // The state from the registration stands: neither the polled result nor the report of a finished
  // item gets through after `cancel`.
  expect(live('e1')).toEqual(at(10));
  expect(phone.finishedPolls).toBe(0);
});

test('a longer list keeps the progress that was polled for the items it had', async () => {
  const { tracker, service, requests, live } = openTracker();
  const screen = createRegistration(tracker);
  screen.update(new Map([['e1', at(10)]]));
  service.set('e1', at(60));
  await tracker.poll();

  // The list repeats the state that it gave for e1 before, so it brings nothing newer than the
  // polled 60.
  screen.update(new Map([['e1', at(10)], ['e2', at(0)]])); // prettier-ignore
  expect([live('e1'), live('e2')]).toEqual([at(60), at(0)]);
  // Here the list's own state for e1 has changed from 10 to 20, so it replaces the polled 60. e2
  // has left the list without a final state and is dropped.
  screen.update(new Map([['e1', at(20)]]));
  expect([live('e1'), live('e2')]).toEqual([at(20), undefined]);
  screen.release();
  await tracker.poll();
  // Still only the poll from before: after the release there is nothing left to ask for.
  expect(requests).toHaveLength(1);
});

test('a key stays until all its holders have released it', () => {
  const counts = new Map<string, number>();
  // A key given twice in one call counts twice, and the release gives both back: "a" goes from 3
  // to 1.
  const releaseTwice = retainTrackedKeys(counts, ['a', 'a', 'b']);
  const releaseOnce = retainTrackedKeys(counts, ['a']);
  expect([...counts]).toEqual([['a', 3], ['b', 1]]); // prettier-ignore
  releaseTwice();
  // "b" is removed at zero instead of staying with a count of 0, so the map holds only keys in
  // use.
  expect([...counts]).toEqual([['a', 1]]);
  releaseOnce();
  expect(counts.size).toBe(0);
});
