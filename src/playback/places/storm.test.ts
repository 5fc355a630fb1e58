import { createRandom, getSeeds } from '../../../test/random';
import { until } from '../../../test/until';
import { runInOrder } from '@/core/database/transaction';
import { createHandMovedPhone, type HandMovedPhone } from '../engine/handMovedPhone';
import { createTestEpisode, type TestOptions } from '../player/testPlayer';
import { noDownloads } from '../player/PlayerHost';
import { getEffectiveQueue } from '../queue/queueView';
import { openPhones } from '../testPhones';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

const SEQS = [1102, 1117, 1104, 1101];
const VIDEO = 1501;
const LENGTH = 600;
const idOf = (seq: number) => `ep-${seq}`;
/** An episode that was heard to the end starts at 0. */
const goesOnAt = (time = 0) => (time === LENGTH ? 0 : Math.trunc(time));

/** The actions of two listeners who share a phone, and the places where they left each episode. */
async function openStorm(world: string, random: () => number, openAudio: TestOptions['openAudio']) {
  const upTo = (limit: number) => Math.floor(random() * limit);
  const mira = { email: 'mira@example.com', places: new Map<number, number>() };
  const theo = { email: 'theo@example.com', places: new Map<number, number>() };
  let { email, places } = mira;
  const log: string[] = [];
  let phone = await start();
  let service = phone.app;
  await phone.removeEpisodeQueueItem(VIDEO);

  async function start(stopped?: Phone) {
    const kept = stopped && { clock: stopped.clock, database: stopped.database };
    const started = await startPhone(world, { ...kept, downloads: noDownloads, email, openAudio });
    await until(() => started.player.state.current);
    return started;
  }

  /** `loss` is the number of seconds that may be lost. */
  function expectClose(seq: number, time: number, loss: number): void {
    const heard = places.get(seq);
    if (heard === undefined || Math.abs(time - goesOnAt(heard)) <= loss) return;
    throw new Error(`${seq} was left at ${heard} and goes on at ${time} after\n${log.slice(-24).join('\n')}`);
  }

  const getSeq = () => phone.player.state.current!.episodeSeq!;
  const getTime = () => phone.player.state.status.currentTime;
  const remember = () => places.set(getSeq(), getTime());
  const load = () => {
    if (!phone.player.state.engine.isLoaded) phone.audio.becomeReady(LENGTH);
  };
  /** The started episode must play at the place where it was left. */
  const expectPlace = (seq: number) => {
    load();
    expectClose(seq, getTime(), 0);
    remember();
  };

  /** Waits until the service has every place. */
  async function untilServiceKnows(): Promise<void> {
    await service.send('DELETE', '/local/rule');
    phone.network.isOnline = true;
    phone.pause();
    for (const [seq, time] of places) {
      const params = { path: { episodeId: idOf(seq) }, query: {} };
      await until(async () => {
        await phone.clock.advance(10_000);
        const { data } = await service.GET('/api/no-auth/episodes/{episodeId}/detail', { params });
        return goesOnAt(data?.result?.playback?.time) === goesOnAt(time);
      });
    }
  }

  async function die(): Promise<void> {
    phone.network.isOnline = true;
    await phone.clock.advance(0);
    await runInOrder(phone.database, async () => {}); // waits for running writes
    phone.stop();
    await until(() => phone.countOpenRequests() === 0); // a phone starts more slowly than they arrive
  }
  async function restart(): Promise<void> {
    phone = await start(phone);
    service = phone.app;
  }

  const actions = {
    async listen() {
      phone.play();
      for (let seconds = 1 + upTo(40); seconds > 0 && getTime() < LENGTH - 20; seconds--) {
        await phone.clock.advance(1000);
        phone.audio.playTo(getTime() + 1);
      }
      remember();
    },
    async pause() {
      phone.pause();
      await phone.clock.advance(upTo(4000));
    },
    async seek() {
      await phone.seekTo(upTo(400));
      remember();
    },
    async listenToTheEnd() {
      const seq = getSeq();
      if (phone.player.state.current!.offline || getEffectiveQueue(phone.player.state)!.list.length < 2) return;
      phone.play();
      phone.audio.playTo(LENGTH - 1);
      phone.audio.finish();
      places.set(seq, LENGTH);
      await until(() => getSeq() !== seq);
      expectPlace(getSeq());
    },
    async tapQueueEntry() {
      const queue = getEffectiveQueue(phone.player.state)!.list;
      const { seq } = queue[upTo(queue.length)]!;
      await phone.playEpisodeQueueItem(seq);
      expectPlace(seq);
    },
    /** A row whose list was read long ago: its place is out of date. */
    async tapOldRow() {
      const seq = SEQS[upTo(SEQS.length)]!;
      const initialTime = await phone.places.readEpisodePlace(idOf(seq), { time: 0 });
      await phone.playOnlineEpisode(createTestEpisode(seq, { episodeId: idOf(seq), initialTime }));
      expectPlace(seq);
    },
    async playDownload() {
      const seq = SEQS[upTo(SEQS.length)]!;
      const download = { id: `offline-episode-${idOf(seq)}`, episodeId: idOf(seq), offline: true };
      const initialTime = await phone.places.readEpisodePlace(idOf(seq));
      phone.playItem(createTestEpisode(seq, { ...download, initialTime }));
      expectPlace(seq);
    },
    async loseNetwork() {
      phone.network.isOnline = false;
    },
    async findNetwork() {
      phone.network.isOnline = true;
    },
    async disturbService() {
      const path = '/api/user/playlist/playing';
      await service.rule({ method: 'PUT', path, times: 2, ...(upTo(2) ? { status: 503 } : { delayMs: 30 }) });
    },
    async goOnElsewhere() {
      await untilServiceKnows();
      const { seq } = getEffectiveQueue(phone.player.state)!.list[0]!;
      const time = 1 + upTo(400); // 0 may also mean that a finished episode is over
      const body = { seq, time, duration: LENGTH, updatedAt: phone.clock.now() };
      await service.PUT('/api/user/playlist/playing', { body });
      await phone.clock.advance(1000);
      phone.appState.set('background');
      phone.appState.set('active');
      await until(() => Math.trunc(phone.places.getEpisodePlace(idOf(seq))) === time);
      places.set(seq, time);
    },
    /** Lock screen, headset, a call, or an empty buffer. */
    async useFromOutside() {
      if (!openAudio) return;
      const { outside } = phone.audio as unknown as HandMovedPhone;
      const time = upTo(400);
      const act = upTo(5);
      outside((media3) => {
        if (act === 0) media3.pressPlay();
        else if (act === 1) media3.pause();
        else if (act === 2) media3.seekTo(time);
        else if (act === 3) media3.suppress(true);
        else if (media3.state === 'ready') media3.stall();
      });
      if (act === 2 && getTime() !== time) throw new Error(`At ${getTime()} instead of ${time}`);
      remember();
      outside((media3) => {
        media3.suppress(false);
        if (media3.state === 'buffering') media3.recover();
      });
    },
    /** The audio's host fails, perhaps while the buffer is being filled after a move. Recovery loads it again. */
    async failAudio() {
      if (!openAudio || !phone.network.isOnline) return;
      const { outside } = phone.audio as unknown as HandMovedPhone;
      const seq = getSeq();
      const { wantsToPlay } = phone.player.state;
      const time = upTo(2) ? upTo(400) : getTime();
      outside((media3) => {
        if (time !== getTime()) media3.seekTo(time);
        media3.fail('Source error');
      });
      let failed = 0;
      await until(async () => {
        await phone.clock.advance(10);
        load();
        const { engine, preparing, status } = phone.player.state;
        // Each way is tried once. Then the listener has to press play.
        failed = status.error !== null && preparing === null ? failed + 1 : 0;
        if (failed === 20) phone.play();
        return engine.isLoaded;
      });
      if (!wantsToPlay) phone.pause();
      if (getSeq() !== seq || Math.abs(getTime() - time) > 0.5 || phone.player.state.wantsToPlay !== wantsToPlay)
        throw new Error(
          `${seq} failed at ${time} (${wantsToPlay}) and goes on at ${getTime()} after\n${log.slice(-24).join('\n')}`,
        );
      remember();
    },
    async handOver() {
      phone.network.isOnline = true;
      await phone.clock.advance(1000); // signing in takes a moment
      ({ email, places } = email === mira.email ? theo : mira);
      service = await phone.signIn(email, async (theirs) => {
        if (places.size > 0 || email === mira.email) return;
        await theirs.PUT('/api/user/playlist', { body: { items: SEQS, version: phone.clock.now() } });
      });
      await until(() => phone.player.state.current);
      expectPlace(getSeq());
    },
    /** This phone dies while it plays. Another device goes on, and this one may play again at once. */
    async dieAndGoOnElsewhere() {
      await actions.listen();
      const seq = getSeq();
      await die();
      await service.send('DELETE', '/local/rule');
      const time = 1 + upTo(400);
      await phone.clock.advance(1000);
      await service.PUT('/api/user/playlist/playing', {
        body: { seq, time, duration: LENGTH, updatedAt: phone.clock.now() },
      });
      await phone.clock.advance(1000);
      await restart();
      places.set(seq, time);
      if (getSeq() === seq && upTo(2)) phone.play();
      load();
      await until(async () => {
        await phone.clock.advance(10);
        return Math.trunc(await phone.places.readEpisodePlace(idOf(seq))) === time;
      }).catch(() => expectClose(seq, phone.places.getEpisodePlace(idOf(seq)), 0));
      if (getSeq() === seq) expectPlace(seq);
    },
    async kill() {
      await die();
      await restart();
      for (const seq of places.keys()) {
        const time = await phone.places.readEpisodePlace(idOf(seq));
        expectClose(seq, time, 5);
        places.set(seq, time);
      }
    },
  };

  return {
    async finish() {
      await untilServiceKnows();
      await actions.handOver();
      await untilServiceKnows();
    },
    async act() {
      const names = Object.keys(actions) as (keyof typeof actions)[];
      const name = names[upTo(names.length)]!;
      load();
      await until(() => phone.player.state.pendingSeek === null);
      log.push(name);
      await actions[name]();
      log.push(`  ${getSeq()} at ${getTime()}`);
    },
  };
}

test.each(getSeeds(8))('storm %i: the place of every episode is the last one heard', async (seed) => {
  const openAudio = seed % 2 ? undefined : createHandMovedPhone;
  const storm = await openStorm(`storm ${seed}`, createRandom(seed * 7919), openAudio);
  for (let round = 0; round < 60; round++) await storm.act();
  await storm.finish();
});
