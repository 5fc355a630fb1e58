import { createRandom } from '../../test/random';
import { getSeeds } from '../../test/seeds';
import { until } from '../../test/until';
import { createHandMovedPhone } from './engine/handMovedPhone';
import { createTestClip, createTestEpisode } from './player/testPlayer';
import { getEffectiveQueue } from './queue/queueView';
import { openPhones } from './testPhones';

const startPhone = openPhones();
type Phone = Awaited<ReturnType<typeof startPhone>>;

const SEQS = [1101, 1102, 1104, 1117];
const CLIPS = [301, 304, 307];
const ignoreFailure = () => {};

/** What a listener can do. An action that chooses something to hear returns its id. */
function getActions(phone: Phone, random: () => number) {
  const { audio, parked, places, player } = phone;
  const pick = <Item>(items: Item[]): Item => items[Math.floor(random() * items.length)]!;

  return {
    tapRow() {
      const seq = pick(SEQS);
      // Only the service knows where an uploaded episode's audio is.
      const uri = seq === 1104 ? 'users/mira/1.mp3' : 'https://audio.example.com/1.mp3';
      const choice = player.beginChoice();
      const play = async (initialTime: number) => {
        const item = createTestEpisode(seq, { episodeId: `ep-${seq}`, initialTime, uri });
        await phone.playOnlineEpisode(item, 'reject', choice);
      };
      choice
        .wait(places.readEpisodePlace(`ep-${seq}`))
        .then(play)
        .catch(ignoreFailure);
      return `episode-${seq}`;
    },
    tapQueueEntry() {
      const { list } = getEffectiveQueue(player.state)!;
      if (list.length === 0) return null;
      const { seq } = pick(list);
      phone.playEpisodeQueueItem(seq).catch(ignoreFailure);
      return `episode-${seq}`;
    },
    playDownload() {
      const id = 'offline-episode-ep-1104';
      phone.playItem(createTestEpisode(1104, { id, episodeId: 'ep-1104', offline: true }));
      return id;
    },
    playSharedClip() {
      phone.playItem(createTestClip(0, { id: 'shared-clip-x', clipId: null }));
      return 'shared-clip-x';
    },
    startReview() {
      const selectedClipId = pick(CLIPS);
      const request = { sourceType: 'episode', sourceId: 'ep-1101', autoplayNext: true, selectedClipId } as const;
      phone.startClipReview(request).catch(ignoreFailure);
      return `clip-${selectedClipId}`;
    },
    chooseClip() {
      const { clipReview } = player.state;
      const clipIds = CLIPS.filter((id) => clipReview?.clipIds.includes(id));
      if (!clipReview || clipIds.length === 0) return null;
      const clipId = pick(clipIds);
      phone.selectClipReviewItem(clipReview.clipIds.indexOf(clipId)).catch(ignoreFailure);
      return `clip-${clipId}`;
    },
    closeReview: () => void phone.endClipReview().catch(ignoreFailure),
    resumeEpisode: () => void parked.resumeParkedEpisode().catch(ignoreFailure),
    goOn: () => phone.next(),
    pause: () => phone.pause(),
    deleteClip: () => void phone.dropReviewedClip(pick(CLIPS)),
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

test.each(getSeeds(6))('changes of mind %i: the last choice plays, however late the replies', async (seed) => {
  const random = createRandom(seed * 7919);
  const network = createSlowNetwork();
  const openAudio = seed % 2 ? undefined : createHandMovedPhone;
  const phone = await startPhone(`changes of mind ${seed}`, { holdReply: network.holdReply, openAudio });
  const { player } = phone;
  await until(() => player.state.current);
  await phone.removeEpisodeQueueItem(1501); // a video
  const reply = { body: '"https://audio.example.com/1.mp3"', type: 'application/json', times: 1000 };
  await phone.app.rule({ method: 'GET', path: '/api/audio/uploaded/url', ...reply });
  const actions = getActions(phone, random);
  const names = Object.keys(actions) as (keyof typeof actions)[];

  for (let round = 0; round < 80; round++) {
    const log: string[] = [];
    let chosen: string | null | void = null;
    network.slowDown();
    for (let step = 0; step < 6 || !chosen; step++) {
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
  }
});
