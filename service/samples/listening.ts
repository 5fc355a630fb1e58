/*
 * Fills a listener's follows, play history, marks and queue. The three functions write straight
 * into the listener's state and don't use the queue routes, so the version of the queue doesn't
 * change. Episodes and podcasts are named by number and turned into ids such as ep-1117 and
 * pod-11, which must match the ids in the catalogue.
 */
import { getSeconds } from '../content/episodeText';
import type { Listener } from '../world/listener';
import { type EpisodeMarks, mark } from '../world/listeningState';
import { QUEUE_CAPACITY } from '../world/upNext';
import type { World } from '../world/world';

const PRIVATE_SHOW = 16;
const FAVOURITE_SHOW = 11;

/** Oldest follow first: twenty podcasts with field recordings, then the shows with speakers. */
export function fillFollows(listener: Listener) {
  // Podcasts 50 down to 31, then 16, 15, 12 and 11, so the favourite gets the highest id, 24. A
  // Map keeps the order in which its entries were added.
  const shows = [...Array.from({ length: 20 }, (_, index) => 50 - index), PRIVATE_SHOW, 15, 12, FAVOURITE_SHOW];
  shows.forEach((seq, index) =>
    listener.follows.set(`pod-${seq}`, {
      id: index + 1,
      isFavorite: seq === FAVOURITE_SHOW,
      isPrivate: seq === PRIVATE_SHOW,
      isAutoHandle: seq === FAVOURITE_SHOW,
    }),
  );
}

/** Last played first: the number of the episode, and how much was heard in %. */
const played: [seq: number, share: number][] = [
  [1117, 35],
  [1112, 50],
  [1113, 97],
  [1127, 12],
  [1206, 64],
  [1301, 88],
  [1409, 22],
  [1138, 100],
  [1203, 99],
  [1133, 41],
  [1414, 7],
  [1803, 30],
  [1131, 100],
  [1202, 55],
  [1308, 73],
  [1128, 18],
  [1406, 100],
  [1130, 62],
  [1209, 9],
  [1302, 47],
  [1139, 81],
  [1144, 26],
  [1801, 14],
  [1307, 100],
];
const MISSING_ROW = 9;
const COMPLETED_FROM = 97;

export function fillListening(world: World, { listening, queue }: Listener) {
  const set = (seqs: number[], change: Partial<EpisodeMarks>) => {
    // Marks from last to first, so the first number in the list is the one marked last. The copy
    // keeps reverse from changing the caller's array.
    for (const seq of [...seqs].reverse()) mark(listening, `ep-${seq}`, change);
  };
  for (const [seq, share] of [...played].reverse()) {
    const record = world.catalogue.findBySeq(seq)!.record;
    const duration = getSeconds(record);
    // With updatedAt 0, the first real report is never older than the sample and replaces it.
    listening.positions.set(record.Id, { time: Math.round((duration * share) / 100), duration, updatedAt: 0 });
    // 1113 with 97 % counts as completed, 1301 with 88 % doesn't.
    mark(listening, record.Id, { isSeen: true, isCompleted: share >= COMPLETED_FROM });
  }
  listening.history = played.map(([seq]) => `ep-${seq}`);
  // A history entry can be null. This one goes in as the tenth, between 1203 and 1133, and makes
  // 25 entries out of 24.
  listening.history.splice(MISSING_ROW, 0, null);

  set([1112, 1301, 1127, 1414, 1206, 1503], { isFavorite: true });
  set([1107, 1125, 1103, 1124, 1501], { isProcessed: true });
  set([1505, 1304], { isImported: true });
  set([1122], { isHidden: true });
  queue.seqs = [1102, 1117, 1501];
}

/** Fills the queue completely. */
export function fillLongQueue(world: World, { queue }: Listener) {
  // Takes only episodes that have no owner and do have a link, in catalogue order, and stops at
  // the capacity.
  queue.seqs = [...world.catalogue.episodes.values()]
    .filter(({ record, ownerId }) => ownerId === null && record.Link !== null)
    .slice(0, QUEUE_CAPACITY)
    .map(({ record }) => record.Seq);
}
