import type { AppStateStatus } from 'react-native';
import type { ExportTask } from '@/core/client/records/exports';
import { notifyAccountChanged } from '@/core/accountChanges';
import { createFakeClock } from '@/core/fakeClock';
import { followNotionExports } from './followNotionExports';
import { resetTrackedNotionExportTasks, trackedNotionExports, trackNotionExportTask } from './trackedNotionExports';

type Answer = ExportTask['status'] | Error;

/** A phone whose service gives these answers, the last one for good. */
function startPhone(...answers: Answer[]) {
  const clock = createFakeClock();
  let state: AppStateStatus = 'active';
  const listeners = new Set<(state: AppStateStatus) => void>();
  const seen = { asked: [] as number[], ended: 0, told: [] as string[] };
  const start = clock.now();
  const follow = () =>
    followNotionExports({
      clock,
      getAppState: () => state,
      subscribeAppState: (listener) => {
        listeners.add(listener);
        return () => listeners.delete(listener);
      },
      readTask: async () => {
        seen.asked.push(clock.now() - start);
        const answer = answers.length > 1 ? answers.shift()! : answers[0]!;
        if (answer instanceof Error) throw answer;
        return { status: answer };
      },
      onEnded: () => seen.ended++,
      tell: (status) => seen.told.push(status),
    });
  const show = (next: AppStateStatus) => {
    state = next;
    for (const listener of [...listeners]) listener(next);
  };
  return { clock, follow, listeners, seen, show };
}

const broken = new Error('offline');
afterEach(resetTrackedNotionExportTasks);

test('a task is asked for after a moment, once, and its end is told', async () => {
  const { clock, follow, seen } = startPhone('Exporting', 'Succeeded');
  const stop = follow();
  trackNotionExportTask(7);
  trackNotionExportTask(7);
  await clock.advance(10_000);
  expect(seen).toEqual({ asked: [1500, 3000], ended: 1, told: ['Succeeded'] });
  expect(trackedNotionExports.getState()).toEqual([]);
  stop();
});

test('in the background nothing is asked, and an end is told on return', async () => {
  const { clock, follow, listeners, seen, show } = startPhone('Succeeded');
  const stop = follow();
  trackNotionExportTask(7);
  show('background');
  await clock.advance(60_000);
  expect(seen.asked).toEqual([]);
  show('active');
  await clock.advance(0);
  expect(seen).toEqual({ asked: [60_000], ended: 1, told: ['Succeeded'] });
  expect(listeners.size).toBe(0);
  stop();
});

test('who returns after ten minutes is told nothing', async () => {
  const { clock, follow, seen, show } = startPhone('Succeeded');
  const stop = follow();
  trackNotionExportTask(7);
  show('background');
  await clock.advance(600_001);
  show('active');
  await clock.advance(0);
  expect([seen.asked, trackedNotionExports.getState()]).toEqual([[], []]);
  stop();
});

test.each<[string, Answer[], number, string[]]>([
  ['three failures in a row', [broken], 3, []],
  ['failures with a success between them', [broken, broken, 'Exporting', broken, broken, 'Partial'], 6, ['Partial']],
  ['a task that never ends', ['Exporting'], 60, []],
])('%s: the watch ends', async (_, answers, polls, told) => {
  const { clock, follow, seen } = startPhone(...answers);
  const stop = follow();
  trackNotionExportTask(7);
  await clock.advance(600_000);
  expect([seen.asked.length, seen.told, trackedNotionExports.getState()]).toEqual([polls, told, []]);
  expect(clock.countTimers()).toBe(0);
  stop();
});

test('another account hears nothing of it', async () => {
  const { clock, follow, seen } = startPhone('Succeeded');
  const stop = follow();
  trackNotionExportTask(7);
  notifyAccountChanged('mira', 'theo');
  await clock.advance(10_000);
  expect([seen.asked, clock.countTimers()]).toEqual([[], 0]);
  stop();
});

test('a new watcher goes on with what the old one left', async () => {
  const { clock, follow, seen } = startPhone('Succeeded');
  const stopFirst = follow();
  trackNotionExportTask(7);
  await clock.advance(1000);
  stopFirst();
  const stopSecond = follow();
  await clock.advance(1400);
  expect([seen.asked, trackedNotionExports.getState()]).toEqual([[], [7]]);
  await clock.advance(200);
  expect(seen.told).toEqual(['Succeeded']);
  stopSecond();
});
