import { until } from '../../../test/until';
import { toLocalQueueItem } from '../episodeQueue';
import { createTestEpisode } from '../player/testPlayer';
import { openPhones } from '../testPhones';
import { getEffectiveQueue } from './queueView';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

const other = toLocalQueueItem(createTestEpisode(1101, { episodeId: 'ep-1101' }))!;
const getSeqs = ({ player }: Phone) => getEffectiveQueue(player.state)?.list.map(({ seq }) => seq);

/** The edits of a queue that holds 1102, 1117 and 1501, their calls, and the queue after them. */
const EDITS = {
  add: {
    act: (phone: Phone) => phone.addEpisodeToQueue(1101, 0, 'addToEnd', 'reject', other),
    queue: [1102, 1117, 1501, 1101],
  },
  move: {
    act: (phone: Phone) => phone.moveEpisodeQueueItem(1501, 1),
    call: { method: 'PUT', path: '/api/user/playlist/items' },
    queue: [1102, 1501, 1117],
  },
  remove: {
    act: (phone: Phone) => phone.removeEpisodeQueueItem(1117),
    call: { method: 'DELETE', path: '/api/user/playlist/items' },
    queue: [1102, 1501],
  },
  replace: {
    act: (phone: Phone) => phone.replaceEpisodeQueue([other]),
    call: { method: 'PUT', path: '/api/user/playlist' },
    queue: [1101],
  },
  clear: {
    act: (phone: Phone) => phone.clearEpisodeQueue(),
    call: { method: 'DELETE', path: '/api/user/playlist' },
    queue: [],
  },
};
const READ = { method: 'GET', path: '/api/user/playlist', times: 1000 };

async function startReadyPhone(world: string): Promise<Phone> {
  const phone = await startPhone(world);
  await until(() => phone.player.state.current && !phone.player.state.preparing);
  return phone;
}

describe.each(Object.entries(EDITS))('%s', (name, edit) => {
  test.each([
    ['refused', { status: 500 }],
    ['left without an answer', { hang: true }],
  ])('is done and shown once the service has accepted it, though reading the queue is %s', async (how, rule) => {
    const phone = await startReadyPhone(`${name}, reading ${how}`);
    await phone.app.rule({ ...READ, ...rule });
    const done = edit.act(phone);
    await until(() => getSeqs(phone)?.join() === edit.queue.join());
    await phone.clock.advance(3000);
    await done;
    expect(getSeqs(phone)).toEqual(edit.queue);
  });

  if ('call' in edit)
    test('is no failure if only the answer is lost', async () => {
      const phone = await startReadyPhone(`${name}, answer lost`);
      await phone.app.rule({ ...edit.call, breakOff: true });
      await edit.act(phone);
      expect(getSeqs(phone)).toEqual(edit.queue);
    });
});
