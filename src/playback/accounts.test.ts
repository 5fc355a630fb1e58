import { until } from '../../test/until';
import { createTestEpisode } from './player/testPlayer';
import { getEffectiveQueue } from './queue/queueView';
import { openPhones } from './testPhones';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

/** What Mira does while the service doesn't answer. Then Theo signs in on her phone. */
const ACTIONS: Record<string, (phone: Phone) => unknown> = {
  'presses next': (phone) => phone.next(),
  pauses: (phone) => {
    phone.pause();
    return phone.clock.advance(3000);
  },
  'reads her queue again': (phone) => phone.refreshEpisodeQueue(),
  'removes an episode': (phone) => phone.removeEpisodeQueueItem(1102),
  'empties her queue': (phone) => phone.clearEpisodeQueue(),
  'plays another episode': (phone) => phone.playOnlineEpisode(createTestEpisode(1117, { episodeId: 'ep-1117' })),
  'hears episodes to their end': async (phone) => {
    for (let ends = 0; ends < 3; ends++) {
      phone.play();
      phone.audio.becomeReady(600);
      phone.audio.playTo(599);
      phone.audio.finish();
      await phone.clock.advance(0);
    }
  },
};

test.each(Object.entries(ACTIONS))(
  'if Mira %s, nothing changes for Theo, who signs in meanwhile',
  async (name, act) => {
    let waiting: (() => void)[] | null = null;
    const holdReply = async () => {
      if (waiting) await new Promise<void>((resolve) => waiting!.push(resolve));
    };
    const phone = await startPhone(`accounts: ${name}`, { holdReply });
    const { clock, player } = phone;
    await until(() => player.state.current);
    phone.play();
    phone.audio.becomeReady(600);
    phone.audio.playTo(100);
    const seqs = getEffectiveQueue(player.state)!.list.map(({ seq }) => seq);

    waiting = [];
    void Promise.resolve(act(phone)).catch(() => {});
    await until(() => waiting!.length > 0);
    const theo = await phone.signIn('theo@example.com', (his) =>
      his.PUT('/api/user/playlist', { body: { items: seqs, version: clock.now() } }),
    );
    const readQueue = async () => (await theo.GET('/api/user/playlist')).data!.list;
    const before = await readQueue();

    waiting.forEach((reply) => reply());
    waiting = null;
    for (let second = 0; second < 30; second++) await clock.advance(1000);
    await until(() => getEffectiveQueue(player.state)?.list.length === seqs.length);
    expect(await readQueue()).toEqual(before);
    expect(seqs.filter((seq) => phone.places.getEpisodePlace(`ep-${seq}`) > 0)).toEqual([]);
  },
);
