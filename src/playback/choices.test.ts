import { createRandom, getSeeds } from '../../test/random';
import { until } from '../../test/until';
import { createHandMovedPhone } from './engine/handMovedPhone';
import { subscribeEpisodeAudioLoadFailed, subscribeEpisodeAudioLoadTimeout } from './failureChannels';
import { createTestClip, createTestEpisode } from './player/testPlayer';
import { getEffectiveQueue } from './queue/queueView';
import { openPhones } from './testPhones';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

/** They share the phone, but no episode and no clip. So everything that one of them gets from the other can be seen. */
const MIRA = { email: 'mira@example.com', seqs: [1101, 1102, 1104, 1117], clips: [301, 304, 307] };
const THEO = { email: 'theo@example.com', seqs: [1201, 1202, 1203, 1204], clips: [] };
const ignoreFailure = () => {};

/** What a listener can do. An action that chooses something to hear returns its id. */
function getActions(phone: Phone, { clips, seqs }: { clips: number[]; seqs: number[] }, random: () => number) {
  const { audio, parked, places, player } = phone;
  const pick = <Item>(items: Item[]): Item => items[Math.floor(random() * items.length)]!;

  return {
    tapRow() {
      const seq = pick(seqs);
      // Only the service knows where an uploaded episode's audio is.
      const uri = seq === 1104 ? 'users/mira/1.mp3' : 'https://audio.example.com/1.mp3';
      const choice = player.beginChoice();
      const play = async () => {
        const initialTime = await choice.wait(places.readEpisodePlace(`ep-${seq}`));
        const item = createTestEpisode(seq, { episodeId: `ep-${seq}`, initialTime, uri });
        await phone.playOnlineEpisode(item, 'reject', choice);
      };
      player.prepare(choice, { owner: 'episode', episodeSeq: seq }, play).catch(ignoreFailure);
      return `episode-${seq}`;
    },
    tapQueueEntry() {
      const list = getEffectiveQueue(player.state)?.list ?? [];
      if (list.length === 0) return null;
      const { seq } = pick(list);
      phone.playEpisodeQueueItem(seq).catch(ignoreFailure);
      return `episode-${seq}`;
    },
    playDownload() {
      const [seq] = seqs as [number];
      const id = `offline-episode-ep-${seq}`;
      phone.playItem(createTestEpisode(seq, { id, episodeId: `ep-${seq}`, offline: true }));
      return id;
    },
    playSharedClip() {
      phone.playItem(createTestClip(0, { id: 'shared-clip-x', clipId: null }));
      return 'shared-clip-x';
    },
    startReview() {
      if (clips.length === 0) return null;
      const selectedClipId = pick(clips);
      const request = { sourceType: 'episode', sourceId: 'ep-1101', autoplayNext: true, selectedClipId } as const;
      phone.startClipReview(request).catch(ignoreFailure);
      return `clip-${selectedClipId}`;
    },
    chooseClip() {
      const { clipReview } = player.state;
      const clipIds = clips.filter((id) => clipReview?.clipIds.includes(id));
      if (!clipReview || clipIds.length === 0) return null;
      const clipId = pick(clipIds);
      phone.selectClipReviewItem(clipReview.clipIds.indexOf(clipId)).catch(ignoreFailure);
      return `clip-${clipId}`;
    },
    closeReview: () => void phone.endClipReview().catch(ignoreFailure),
    resumeEpisode: () => void parked.resumeParkedEpisode().catch(ignoreFailure),
    goOn: () => phone.next(),
    pause: () => phone.pause(),
    deleteClip: () => void (clips.length > 0 && phone.dropReviewedClip(pick(clips))),
    loseAudio() {
      if (audio.getSource()) audio.fail('Source error');
    },
    /** The app loads what has failed again. */
    regainNetwork: () => void (phone.network.isOnline = true),
    listenToTheEnd() {
      if (audio.getSource()) audio.becomeReady();
      if (audio.getReport().isPlaying) audio.finish();
    },
  };
}

/** While the network is slow, replies wait. The test lets them through one by one, in any order. */
function createSlowNetwork() {
  const waiting: (() => void)[] = [];
  let isSlow = false;
  return {
    holdReply: async () => {
      if (isSlow) await new Promise<void>((resolve) => void waiting.push(resolve));
    },
    slowDown: () => void (isSlow = true),
    letThrough: (which: number) => waiting.splice(Math.floor(which * waiting.length), 1)[0]?.(),
    speedUp() {
      isSlow = false;
      waiting.splice(0).forEach((reply) => reply());
    },
  };
}

/** What one listener has of the other: in their requests, their queue, the player and its notices. */
function watchForStrangers(phone: Phone) {
  const found: string[] = [];
  const getListener = () => (phone.player.state.account.userId === MIRA.email ? MIRA : THEO);
  const look = (where: string, what: unknown, { email } = getListener()) => {
    const [stranger] =
      JSON.stringify(what ?? null).match(email === MIRA.email ? /\b12\d\d\b/ : /\b11\d\d\b|clip-[\dp]/) ?? [];
    if (stranger) found.push(`${where} of ${email}: ${JSON.stringify(what)}`);
  };
  const stops = [
    subscribeEpisodeAudioLoadFailed((failure) => look('notice', failure)),
    subscribeEpisodeAudioLoadTimeout((failure) => look('notice', failure)),
  ];
  return {
    look() {
      const { current, playedSeqs } = phone.player.state;
      look('player', [current?.id, getEffectiveQueue(phone.player.state)?.list.map(({ seq }) => seq), playedSeqs]);
    },
    async finish() {
      stops.forEach((stop) => stop());
      const log = await (await phone.app.send('GET', '/local/requests')).json();
      for (const { user, ...request } of log.requests as { user: string }[]) {
        const listener = [MIRA, THEO].find(({ email }) => email === user);
        if (listener) look('request', request, listener);
      }
      return found;
    },
  };
}

/** In the last two, an account ended between two reports of its places, and the next account sent the second one. */
const seeds = [...getSeeds(6), 536, 7025];

test.each(seeds)('changes of mind %i: the last choice plays, however late the replies', async (seed) => {
  const random = createRandom(seed * 7919);
  const network = createSlowNetwork();
  const openAudio = seed % 2 ? undefined : createHandMovedPhone;
  const phone = await startPhone(`changes of mind ${seed}`, { holdReply: network.holdReply, openAudio });
  const { player } = phone;
  await until(() => player.state.current);
  await phone.removeEpisodeQueueItem(1501); // a video
  const reply = { body: '"https://audio.example.com/1.mp3"', type: 'application/json', times: 1000 };
  await phone.app.rule({ method: 'GET', path: '/api/audio/uploaded/url', ...reply });
  let listener: typeof MIRA = MIRA;
  const strangers = watchForStrangers(phone);

  async function handOver(): Promise<void> {
    listener = listener === MIRA ? THEO : MIRA;
    await phone.signIn(listener.email, (theirs) =>
      theirs.PUT('/api/user/playlist', { body: { items: listener.seqs, version: phone.clock.now() } }),
    );
  }

  for (let round = 0; round < 80; round++) {
    const log: string[] = [];
    let chosen: string | null | void = null;
    network.slowDown();
    for (let step = 0; step < 6 || !chosen; step++) {
      if (random() < 0.05) {
        await handOver();
        log.push(listener.email);
      }
      const actions = getActions(phone, listener, random);
      const names = Object.keys(actions) as (keyof typeof actions)[];
      const name = names[Math.floor(random() * names.length)]!;
      chosen = actions[name]();
      log.push(`${name} ${chosen ?? ''}`);
      for (let replies = Math.floor(random() * 4); replies > 0; replies--) {
        await phone.clock.advance(0);
        network.letThrough(random());
      }
    }
    network.speedUp();
    const hasSettled = async () => {
      await phone.clock.advance(100);
      const { clipReviewBusy, current, preparing, queueEditing, wantsToPlay } = player.state;
      const isBusy = clipReviewBusy || preparing !== null || queueEditing;
      return current?.id === chosen && wantsToPlay && !isBusy;
    };
    await until(hasSettled).catch(() => {
      throw new Error(`${player.state.current?.id} instead of ${chosen} after\n${log.join('\n')}`);
    });
    strangers.look();
  }
  expect(await strangers.finish()).toEqual([]);
});
