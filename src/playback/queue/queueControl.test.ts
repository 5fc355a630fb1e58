import { getLocalPreference } from '@/core/preferences/localPreferences';
import { ScopeEndedError } from '@/core/scope';
import { createTestEpisode } from '../player/testPlayer';
import { until } from '../../../test/until';
import { openPhones } from '../testPhones';
import { getEffectiveQueue, getQueueFlags, isQueueReady } from './queueView';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

/** The phone after its last playback was restored. Mira's queue is 1102, 1117, 1501. */
async function startReadyPhone(world: string, options?: Parameters<typeof startPhone>[1]): Promise<Phone> {
  const phone = await startPhone(world, options);
  await until(() => phone.player.state.current);
  return phone;
}

const getSeqs = ({ player }: Phone) => getEffectiveQueue(player.state)?.list.map(({ seq }) => seq);
const untilQueueIs = (phone: Phone, seqs: number[]) => until(() => getSeqs(phone)?.join() === seqs.join());
const getCurrentSeq = ({ player }: Phone) => player.state.current?.episodeSeq;
const isAtRest = ({ player }: Phone) => !player.state.queueEditing && !player.state.preparing;
const readService = async ({ app }: Phone) => (await app.GET('/api/user/playlist')).data!.list.map(({ seq }) => seq);
const readStored = ({ database }: Phone) => getLocalPreference(database, 'mira@example.com', 'playback.places');
const isHeard = async ({ app }: Phone, episodeId: string) => {
  const params = { path: { episodeId }, query: {} };
  const { data } = await app.GET('/api/no-auth/episodes/{episodeId}/detail', { params });
  return data?.result?.completed;
};

/** A connected car, until it leaves. */
function createTestCar() {
  let isConnected = true;
  let tell = () => {};
  return {
    isConnected: () => isConnected,
    subscribe: (listener: () => void) => {
      const tellEarlier = tell;
      tell = () => [tellEarlier, listener].forEach((one) => one());
      return () => {};
    },
    leave() {
      isConnected = false;
      tell();
    },
  };
}

/** Plays the current episode to its end. */
function playToEnd({ audio, play }: Phone): void {
  audio.becomeReady();
  play();
  audio.playTo(599);
  audio.finish();
}

describe.each([
  ['kept by the service', true],
  ['kept by this device', false],
])('a queue %s', (name, isSynced) => {
  const start = async (world: string, options?: Parameters<typeof startPhone>[1]) => {
    const phone = await startReadyPhone(`${name}: ${world}`, options);
    await phone.setQueueSyncEnabled(isSynced);
    return phone;
  };

  test('plays the next episode at the end of one, and marks that one as heard', async () => {
    const phone = await start('end');
    playToEnd(phone);
    await until(() => getCurrentSeq(phone) === 1117);
    phone.audio.becomeReady();
    expect(phone.player.state.status.playing).toBe(true);
    await until(() => isAtRest(phone) && getSeqs(phone)?.join() === '1117,1501');
    await until(() => isHeard(phone, 'ep-1102'));
  });

  test('takes a playing episode as its head, and gives a paused player its head', async () => {
    const phone = await start('play another');
    await phone.playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101', initialTime: 75 }));
    expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1101 }, status: { currentTime: 75 } });
    phone.pause();
    await untilQueueIs(phone, [1101, 1102, 1117, 1501]);
    expect(getCurrentSeq(phone)).toBe(1101);

    await phone.moveEpisodeQueueItem(1501, 0);
    await until(() => getCurrentSeq(phone) === 1501);
    expect(phone.player.state.wantsToPlay).toBe(false);
  });

  test('loads the next episode when its head is removed, and none when it is empty', async () => {
    const phone = await start('remove');
    phone.play();
    await phone.removeEpisodeQueueItem(1102);
    await until(() => getCurrentSeq(phone) === 1117);
    expect(phone.player.state.wantsToPlay).toBe(false);
    await phone.removeEpisodeQueueItem(1501);
    expect(getCurrentSeq(phone)).toBe(1117);
    await phone.removeEpisodeQueueItem(1117);
    expect(phone.player.state.current).toBeNull();
    expect(phone.audio.getSource()).toBeNull();
  });

  test('plays an episode at the place where it was left', async () => {
    const phone = await start('left for a download');
    const knowsPlace = (time: number) => getEffectiveQueue(phone.player.state)?.list[0]?.time === time;
    phone.audio.becomeReady();
    phone.play();
    phone.audio.playTo(300);
    phone.playItem(createTestEpisode(7, { id: 'offline-episode-e7', offline: true }));
    await until(() => knowsPlace(300));
    await phone.playEpisodeQueueItem(1102);
    expect(phone.player.state.status.currentTime).toBe(300);

    phone.audio.becomeReady();
    phone.audio.playTo(400);
    phone.appState.set('background');
    await until(async () => JSON.stringify(await readStored(phone)).includes('"time":400'));
    const restarted = await startReadyPhone(`${name}: left for a download`, { database: phone.database });
    expect(restarted.player.state).toMatchObject({ current: { episodeSeq: 1102 }, status: { currentTime: 400 } });
  });

  test('refuses an episode when it is full, or drops its last one', async () => {
    const phone = await start('full', { email: 'ines@example.com' });
    const before = getSeqs(phone)!;
    expect(before).toHaveLength(100);
    const other = createTestEpisode(3401, { episodeId: 'ep-3401' });
    expect(await phone.playOnlineEpisode(other)).toEqual({ status: 'overflow', overflowCount: 1 });
    expect(getCurrentSeq(phone)).toBe(before[0]);
    expect(await phone.playOnlineEpisode(other, 'dropTail')).toEqual({ status: 'success' });
    await untilQueueIs(phone, [3401, ...before.slice(0, -1)]);
  });
});

test('an episode that should play becomes the head while it is still buffering', async () => {
  const phone = await startReadyPhone('stall');
  phone.playItem(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  phone.audio.becomeReady();
  phone.audio.show({ isBuffering: true });
  await until(() => getSeqs(phone)?.[0] === 1101);
  expect(getCurrentSeq(phone)).toBe(1101);
  expect(await readService(phone)).toEqual([1101, 1102, 1117, 1501]);
});

test('with two phones, the paused one follows the queue and the playing one goes on', async () => {
  const [kitchen, walk] = [await startReadyPhone('two phones'), await startReadyPhone('two phones')];
  await walk.playEpisodeQueueItem(1501);
  await untilQueueIs(walk, [1501, 1102, 1117]);
  await kitchen.refreshEpisodeQueue();
  await until(() => getCurrentSeq(kitchen) === 1501);
  expect(kitchen.player.state.wantsToPlay).toBe(false);

  await kitchen.playEpisodeQueueItem(1117);
  await untilQueueIs(kitchen, [1117, 1501, 1102]);
  await walk.refreshEpisodeQueue();
  await until(() => isAtRest(walk) && getSeqs(walk)?.[0] === 1501);
  expect(getCurrentSeq(walk)).toBe(1501);
  expect(walk.player.state.wantsToPlay).toBe(true);
});

test('an episode that ended without network is not played again', async () => {
  const phone = await startReadyPhone('bad network');
  phone.network.isOnline = false;
  playToEnd(phone);
  await until(() => getCurrentSeq(phone) === 1117 && isAtRest(phone));
  phone.pause();
  expect(getCurrentSeq(phone)).toBe(1117);

  phone.network.isOnline = true;
  playToEnd(phone);
  await until(() => getCurrentSeq(phone) === 1501 && isAtRest(phone));
  await until(async () => (await readService(phone)).join() === '1501');
});

test('an episode from further back that was heard without network is removed from the queue', async () => {
  const phone = await startReadyPhone('heard without network');
  await phone.removeEpisodeQueueItem(1501); // a video
  phone.network.isOnline = false;
  await phone.playEpisodeQueueItem(1117);
  playToEnd(phone);
  await until(() => getCurrentSeq(phone) === 1102);
  phone.network.isOnline = true;
  await until(async () => (await readService(phone)).join() === '1102');
});

test('of two episodes tapped in a row, the second plays', async () => {
  const phone = await startReadyPhone('two taps');
  await phone.app.rule({ method: 'POST', path: '/api/user/playlist/items', delayMs: 150 });
  const taps = [1101, 1501].map((seq) => phone.playOnlineEpisode(createTestEpisode(seq, { episodeId: `ep-${seq}` })));
  await Promise.all(taps);
  await until(() => isAtRest(phone) && getSeqs(phone)?.[0] === getCurrentSeq(phone));
  expect(getCurrentSeq(phone)).toBe(1501);
});

test('an episode that is chosen again and paused stays, though the service still moves the one in between', async () => {
  const phone = await startReadyPhone('back again');
  await phone.app.rule({ method: 'PUT', path: '/api/user/playlist/items', delayMs: 100 });
  await phone.playEpisodeQueueItem(1117);
  await phone.playEpisodeQueueItem(1102);
  phone.pause();
  await untilQueueIs(phone, [1102, 1117, 1501]);
  await until(async () => (await readService(phone)).join() === '1117,1102,1501');
  await until(async () => (await readService(phone)).join() === '1102,1117,1501');
  expect(getCurrentSeq(phone)).toBe(1102);
});

test('a video at the head is loaded once the car that refuses it has gone', async () => {
  const atHome = await startReadyPhone('a drive');
  for (const seq of [1102, 1117]) await atHome.removeEpisodeQueueItem(seq);
  const car = createTestCar();
  const phone = await startPhone('a drive', { car });
  await until(() => getSeqs(phone)?.join() === '1501' && phone.player.state.restoredScope);
  expect(phone.player.state.current).toBeNull();
  car.leave();
  await until(() => getCurrentSeq(phone) === 1501);
});

test('when an episode ends while another one is loading, that one plays next', async () => {
  const phone = await startReadyPhone('end during a tap');
  await phone.app.rule({ method: 'POST', path: '/api/user/playlist/items', delayMs: 100 });
  phone.audio.becomeReady();
  phone.play();
  const tap = phone.playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  phone.audio.finish();
  await tap;
  expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1101 }, wantsToPlay: true });
  await until(() => isAtRest(phone) && getSeqs(phone)?.[0] === 1101);
  playToEnd(phone);
  await until(() => getCurrentSeq(phone) === 1117);
  await until(async () => (await readService(phone)).join() === '1117,1501');
});

test('an entry that is tapped twice is moved and loaded once', async () => {
  const phone = await startReadyPhone('double tap');
  phone.audio.takeCommands();
  await Promise.all([phone.playEpisodeQueueItem(1117), phone.playEpisodeQueueItem(1117)]);
  await phone.playEpisodeQueueItem(1117);
  expect(phone.audio.takeCommands().filter((command) => command.startsWith('load'))).toHaveLength(1);
  await untilQueueIs(phone, [1117, 1102, 1501]);
  const { requests } = await (await phone.app.send('GET', '/local/requests')).json();
  const moves = requests.filter(({ path }: { path: string }) => path === '/api/user/playlist/items');
  expect(moves).toMatchObject([{ method: 'PUT', body: { order: { location: 0, seq: 1117 } } }]);
});

test('a place that is chosen while a queue entry loads is where it starts', async () => {
  const phone = await startReadyPhone('seek during a start');
  await phone.playEpisodeQueueItem(1117);
  await phone.seekTo(100);
  await phone.seekBy(30);
  expect(phone.player.state.status).toMatchObject({ currentTime: 130, loading: true });
  phone.audio.becomeReady();
  expect(phone.player.state.status).toMatchObject({ currentTime: 130, playing: true });
});

test('an entry plays without the queue’s service, and becomes the head when the service is back', async () => {
  const phone = await startReadyPhone('entry without a queue');
  phone.network.isOnline = false;
  await phone.playEpisodeQueueItem(1117);
  phone.audio.becomeReady();
  expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1117 }, status: { playing: true } });
  phone.pause();
  phone.network.isOnline = true;
  await untilQueueIs(phone, [1117, 1102, 1501]);
  expect(getCurrentSeq(phone)).toBe(1117);
});

test('if an entry’s address can’t be found, the playing episode goes on', async () => {
  const phone = await startReadyPhone('entry without an address');
  const queue = getEffectiveQueue(phone.player.state)!;
  const list = queue.list.map((entry) => (entry.seq === 1117 ? { ...entry, link: 'users/gone.mp3' } : entry));
  phone.player.change('queue', { serverQueue: { data: { ...queue, list }, failed: false } });
  phone.audio.becomeReady();
  phone.play();
  await expect(phone.playEpisodeQueueItem(1117)).rejects.toThrow('Could not resolve uploaded audio');
  expect(phone.player.state).toMatchObject({ current: { episodeSeq: 1102 }, status: { playing: true } });
});

test('an edit right after the start waits until it is known who keeps the queue', async () => {
  const phone = await startPhone('early edit');
  expect(isQueueReady(phone.player.state)).toBe(false);
  await phone.addEpisodeToQueue(1101, 0, 'addToEnd');
  expect(await readService(phone)).toEqual([1102, 1117, 1501, 1101]);
});

test('an edit that waits is not made for the next account', async () => {
  const phone = await startPhone('early edit, then another account');
  const [edit, place] = [phone.addEpisodeToQueue(1101, 0, 'addToEnd'), phone.places.readEpisodePlace('ep-1101')];
  const ends = [edit, place].map((act) => expect(act).rejects.toThrow(ScopeEndedError));
  const theo = await phone.signIn('theo@example.com');
  await Promise.all(ends);
  await until(() => isAtRest(phone) && getSeqs(phone));
  expect((await theo.GET('/api/user/playlist')).data!.list.map(({ seq }) => seq)).not.toContain(1101);
});

test('a refused edit tells the reason', async () => {
  const phone = await startReadyPhone('refusals');
  await phone.app.rule({ method: 'DELETE', path: '/api/user/playlist', status: 500 });
  await expect(phone.clearEpisodeQueue()).rejects.toThrow('Could not update episode queue');
  await phone.setQueueSyncEnabled(false);
  await expect(phone.addEpisodeToQueue(1101, 0, 'addToEnd')).rejects.toThrow('unavailable for the local queue');
  await expect(phone.addEpisodeCollectionToQueue([1101])).rejects.toThrow('no locally playable episodes');
  expect(getQueueFlags(phone.player.state).queueBusy).toBe(false);
});

test('switching sync off copies the service’s queue, and switching it on brings that queue back', async () => {
  const phone = await startReadyPhone('sync');
  await phone.setQueueSyncEnabled(false);
  await phone.moveEpisodeQueueItem(1501, 1);
  expect(getSeqs(phone)).toEqual([1102, 1501, 1117]);
  expect(await readService(phone)).toEqual([1102, 1117, 1501]);

  const restarted = await startReadyPhone('sync', { database: phone.database });
  expect(getSeqs(restarted)).toEqual([1102, 1501, 1117]);
  await restarted.setQueueSyncEnabled(true);
  expect(getSeqs(restarted)).toEqual([1102, 1117, 1501]);
});

test('the place of an episode that is heard again is not replaced by the 0 that the service sends for it', async () => {
  const phone = await startReadyPhone('heard again');
  phone.audio.becomeReady();
  await phone.seekTo(100);
  await phone.clock.advance(2000);
  await until(async () => (await phone.app.GET('/api/user/playlist')).data!.list[0]!.time === 100);
  await phone.clock.advance(0);
  const { data } = await phone.app.GET('/api/user/playlist');
  const list = data!.list.map((entry) => ({ ...entry, completed: true, time: 0 }));
  await phone.app.rule({ method: 'GET', path: '/api/user/playlist', body: { ...data!, list } });
  await phone.refreshEpisodeQueue();
  expect(getEffectiveQueue(phone.player.state)!.list[0]).toMatchObject({ completed: true, time: 100 });
  expect(phone.player.state.status.currentTime).toBe(100);
});
