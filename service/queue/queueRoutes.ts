/*
 * Answers the calls that read and change a listener's queue. The queue itself holds only episode
 * numbers and a version; reading it joins each number with the catalogue record and the stored
 * listening position. The handlers work out a new order, partly with the functions of upNext, and
 * pass it to setQueue, the one place here that writes the numbers and the version. Positions are
 * stored apart from the queue, so a progress report leaves the version alone.
 */
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import type { Episode } from '../catalogue/catalogue';
import { getSeconds } from '../content/episodeText';
import { getEpisodeBySeq, mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import type { Listener } from '../world/listener';
import { getMarks, type ListeningState } from '../world/listeningState';
import { addMany, addOne, advance, type Added, QUEUE_CAPACITY } from '../world/upNext';
import type { World } from '../world/world';
import { setPosition, setTime } from './playingPosition';

/**
 * Missing text becomes an empty string, while an unknown duration or size stays null. The cover
 * uses || and not ??, so an empty EpImg falls back to Img as well.
 */
export function toQueueItem({ record }: Episode, listening: ListeningState): EpisodeQueueItem {
  const { isCompleted } = getMarks(listening, record.Id);
  const position = listening.positions.get(record.Id);
  return {
    id: record.Id,
    seq: record.Seq,
    title: record.Title ?? '',
    podName: record.PodName,
    podCover: record.EpImg || record.Img,
    link: record.Link ?? '',
    linkType: record.LinkType,
    time: position?.time ?? 0,
    duration: record.Duration === null ? null : getSeconds(record),
    expectDuration: record.SampleDuration ?? null,
    expectTotalBytes: record.Size ?? null,
    transcribed: record.Transcribed === true,
    completed: isCompleted,
    isVBR: record.IsVBR ?? false,
  };
}

/** If members and order stay the same, the version stays too. The player reacts to each new version. */
function setQueue({ queue }: Listener, seqs: number[]) {
  // The lengths must be compared too: [1, 2] matches the start of [1, 2, 3] at every index, and
  // removing the tail would otherwise go unnoticed.
  if (seqs.length === queue.seqs.length && seqs.every((seq, index) => seq === queue.seqs[index])) return;
  queue.seqs = seqs;
  queue.version += 1;
}

/**
 * On overflow the queue stays untouched, and the reply carries the number of episodes that are too
 * many.
 */
function apply(listener: Listener, added: Added) {
  if ('overflow' in added) return { overflow: true, overflowCount: added.overflow };
  setQueue(listener, added.seqs);
  return { overflow: false };
}

/**
 * Keeps the first of several equal numbers and the given order, and drops episodes that are
 * unknown or that the listener may not read.
 */
const keepKnown = (world: World, listener: Listener, seqs: number[]) =>
  [...new Set(seqs)].filter((seq) => {
    const episode = world.catalogue.findBySeq(seq);
    return episode !== undefined && mayRead(listener, episode);
  });

export const queueRoutes = {
  '/api/user/playlist': {
    get: ({ world, listener: { queue, listening } }) => ({
      list: queue.seqs.flatMap((seq) => {
        // A queued number without a catalogue entry is left out of the reply but stays in the
        // queue.
        const episode = world.catalogue.findBySeq(seq);
        return episode ? [toQueueItem(episode, listening)] : [];
      }),
      version: queue.version,
    }),
    put: ({ world, listener, body }) =>
      setQueue(listener, keepKnown(world, listener, body.items).slice(0, QUEUE_CAPACITY)),
    delete: ({ listener }) => setQueue(listener, []),
  },
  '/api/user/playlist/items': {
    post: ({ world, listener, body: { action, item, overflowStrategy } }) => {
      const episode = getEpisodeBySeq(world, listener, item.seq);
      const reply = apply(listener, addOne(listener.queue.seqs, item.seq, action, overflowStrategy === 'dropTail'));
      // A refused episode must not change the stored position, so the time is set only after the
      // queue has accepted it.
      if (!reply.overflow) setTime(listener, episode, item.time);
      return reply;
    },
    put: ({ listener, body: { order } }) => {
      const { seqs } = listener.queue;
      if (!seqs.includes(order.seq)) return;
      const rest = seqs.filter((seq) => seq !== order.seq);
      // The place counts in the queue without the moved episode. In [1, 2, 3], moving 1 to
      // location 9 gives rest [2, 3] and place 2, hence [2, 3, 1]. A negative location means the
      // head.
      const place = Math.min(Math.max(0, order.location), rest.length);
      setQueue(listener, [...rest.slice(0, place), order.seq, ...rest.slice(place)]);
    },
    delete: ({ listener, query }) =>
      setQueue(
        listener,
        listener.queue.seqs.filter((seq) => seq !== query.seq),
      ),
  },
  '/api/user/playlist/collection': {
    post: ({ world, listener, body: { action, items, overflowStrategy } }) =>
      apply(
        listener,
        addMany(listener.queue.seqs, keepKnown(world, listener, items), action, overflowStrategy === 'dropTail'),
      ),
  },
  '/api/user/playlist/advance': {
    post: ({ listener, body }) => setQueue(listener, advance(listener.queue.seqs, body.playedSeqs)),
  },
  '/api/user/playlist/playing': {
    put: ({ world, listener, body }) => setPosition(listener, getEpisodeBySeq(world, listener, body.seq), body),
  },
} satisfies Routes;
