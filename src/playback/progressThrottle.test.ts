import { createFakeClock } from '@/core/fakeClock';
import { createTestEpisode } from './player/testPlayer';
import { createProgressSync, type ProgressSnapshot } from './progressThrottle';

function createSync() {
  const clock = createFakeClock();
  const replies: ((arrived: boolean) => void)[] = [];
  const sent: number[] = [];
  const sync = createProgressSync({
    clock,
    send: ({ time }) => {
      sent.push(time);
      return new Promise((resolve, reject) => replies.push((arrived) => (arrived ? resolve() : reject(new Error()))));
    },
  });
  const at = (time: number, key = 'episode-1'): ProgressSnapshot => ({
    key,
    time,
    item: createTestEpisode(1),
    duration: 600,
  });
  return { at, clock, replies, sent, sync };
}

test('a position that changes while one is on its way is sent once after it, the newest', async () => {
  const { at, clock, replies, sent, sync } = createSync();
  sync.update(at(0), false);
  for (const time of [10, 20.4, 30.7]) {
    sync.update(at(time), false);
    await clock.advance(2000);
  }
  expect(sent).toEqual([10]);
  replies[0]!(true);
  await clock.advance(0);
  expect(sent).toEqual([10, 30.7]);
});

test('what has not arrived is sent again, what has arrived is not', async () => {
  const { at, clock, replies, sent, sync } = createSync();
  sync.update(at(0), false);
  void sync.flush(at(10));
  replies[0]!(false);
  await clock.advance(0);
  void sync.flush(at(10.9));
  replies[1]!(true);
  await clock.advance(0);
  void sync.flush(at(10.2));
  expect(sent).toEqual([10, 10.9]);
});

test('where an item begins is known, and a cancelled report is forgotten', async () => {
  const { at, clock, sent, sync } = createSync();
  void sync.flush(at(0));
  void sync.flush(at(50, 'episode-2'));
  sync.update(at(60, 'episode-2'), false);
  sync.cancel();
  await clock.advance(60_000);
  expect(sent).toEqual([]);
  expect(clock.countTimers()).toBe(0);
});
