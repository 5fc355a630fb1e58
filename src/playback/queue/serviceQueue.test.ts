import { until } from '../../../test/until';
import { toLocalQueueItem } from '../episodeQueue';
import { createTestEpisode } from '../player/testPlayer';
import { openPhones } from '../testPhones';
import { getEffectiveQueue, getQueueFlags } from './queueView';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

const other = toLocalQueueItem(createTestEpisode(1101, { episodeId: 'ep-1101' }))!;
const getSeqs = ({ player }: Phone) => getEffectiveQueue(player.state)?.list.map(({ seq }) => seq);

/** The edits of a queue that holds 1102, 1117 and 1501, their calls, and the queue after them. */
const EDITS = {
  add: {
    act: (phone: Phone) => phone.addEpisodeToQueue(1101, 0, 'addToEnd', 'reject', other),
    call: { method: 'POST', path: '/api/user/playlist/items' },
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

const EPISODE = { path: { episodeId: 'ep-1101' }, query: {} };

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
    await edit.act(phone);
    expect(getSeqs(phone)).toEqual(edit.queue);
    expect(getQueueFlags(phone.player.state)).toMatchObject({ queueError: false, queueLoading: false });
  });

  test('is no failure if only the answer is lost', async () => {
    const phone = await startReadyPhone(`${name}, answer lost`);
    await phone.app.rule({ ...edit.call, breakOff: true });
    await edit.act(phone);
    expect(getSeqs(phone)).toEqual(edit.queue);
  });
});

test('an edit is done before the next episode’s address is known', async () => {
  const phone = await startReadyPhone('address hangs');
  await phone.app.rule({ method: 'GET', path: '/api/audio/uploaded/url', hang: true });
  await phone.replaceEpisodeQueue([{ ...other, link: 'users/mira/recording.mp3' }]);
  expect(phone.player.state).toMatchObject({ preparing: { episodeSeq: 1101 }, queueEditing: false });
});

describe('an episode is queued with the place of its row, which may be older than that of', () => {
  const readPlace = async ({ app }: Phone) => {
    const { data } = await app.GET('/api/no-auth/episodes/{episodeId}/detail', { params: EPISODE });
    return data!.result!.playback?.time;
  };
  const hear = async (phone: Phone, time: number) => {
    const body = { seq: 1101, time, duration: 600, updatedAt: phone.clock.now() };
    await phone.app.PUT('/api/user/playlist/playing', { body });
    await phone.clock.advance(1000);
  };
  /** Episode 1101 is heard to 1:40 here, and then another one is paused. */
  const hearHere = async (phone: Phone) => {
    await phone.playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101' }));
    phone.audio.becomeReady(600);
    phone.audio.playTo(100);
    await phone.playEpisodeQueueItem(1102);
    phone.pause();
    await until(async () => (await readPlace(phone)) === 100);
    await phone.clock.advance(1000);
  };

  test.each([
    ['this phone', 30, 100, hearHere],
    [
      'another device that this phone has asked for',
      30,
      400,
      async (phone: Phone) => {
        await hearHere(phone);
        await hear(phone, 400);
        await phone.places.readEpisodePlace('ep-1101');
      },
    ],
    [
      'nobody: another device has gone on, and the row knows it',
      400,
      400,
      async (phone: Phone) => {
        await hearHere(phone);
        await hear(phone, 400);
      },
    ],
  ])('%s', async (name, rowTime, place, prepare) => {
    const phone = await startReadyPhone(`row of ${name}`);
    await prepare(phone);
    await phone.addEpisodeToQueue(1101, rowTime, 'addToEnd', 'reject', other);
    await until(() => phone.places.getEpisodePlace('ep-1101') === place);
    await until(async () => (await readPlace(phone)) === place);
  });
});
