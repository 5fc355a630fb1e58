import type { PodcastDetail, PodcastEpisodeItem } from '@/core/client/records/podcasts';
import type { ReplyEnvelope } from '@/core/client/records/common';
import { type Episode, getPublishTime, type Podcast } from '../catalogue/catalogue';
import { getRunState } from '../catalogue/processingRun';
import { mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { holdsText, pageOf } from '../http/paging';
import { accept, Failure, refuse } from '../http/replies';
import type { Follow } from '../world/follow';
import type { Listener } from '../world/listener';
import { getMarks, getPlayback } from '../world/listeningState';
import type { World } from '../world/world';
import { fetchEarlierEpisodes, fetchNewEpisode } from './feedUpdates';

const redirectTo = (seq: number) => refuse('redirect', undefined, { redirectSeq: seq });
/** Numbers without a podcast. Each page fails in another way. */
const closedPodcasts: Record<string, ReplyEnvelope<PodcastDetail>> = {
  91: redirectTo(11),
  92: refuse('private-denied'),
  93: refuse('copyright-denied'),
  95: refuse('withdrawn', 'This podcast was withdrawn by its publisher.'),
  96: redirectTo(96),
};
/** This one is refused twice. Then it opens "Paper and Ink". */
const LIMITED = '94';
const OPENS_AS = 'pod-14';

const findPodcast = (world: World, id: string) => world.catalogue.podcasts.get(/^\d+$/.test(id) ? `pod-${id}` : id);

function getPodcast(world: World, listener: Listener | null, { podId }: { podId: string }): Podcast {
  const podcast = world.catalogue.podcasts.get(podId);
  if (!podcast || !mayRead(listener, podcast)) throw new Failure(404, { message: 'There is no such podcast.' });
  return podcast;
}

function createDetail(world: World, listener: Listener | null, { record }: Podcast): PodcastDetail {
  const follow = listener?.follows.get(record.Id);
  const episodes = world.catalogue.getEpisodesOf(record.Id);
  return {
    podcast: record,
    seq: record.Seq,
    followInfo: follow
      ? { IsPrivate: follow.isPrivate, IsFavorite: follow.isFavorite, IsAutoHandle: follow.isAutoHandle }
      : null,
    episodeCounts: {
      total: episodes.length,
      ready: episodes.filter(({ record: { Transcribed } }) => Transcribed).length,
    },
  };
}

function toItem(world: World, listener: Listener | null, { record, run }: Episode): PodcastEpisodeItem {
  const state = getRunState(run, world.clock.now())?.queue;
  const marks = listener && getMarks(listener.listening, record.Id);
  return {
    id: record.Id,
    seq: record.Seq,
    title: record.Title,
    description: record.Description,
    date: record.PublishTime || 'Unknown',
    duration: record.Duration,
    src: record.Link,
    cover: record.Img,
    epCover: record.EpImg,
    linkType: record.LinkType ?? '',
    isPrivate: record.Indexed === -1,
    transcribed: record.Transcribed === true,
    podcastTitle: record.PodName,
    language: record.Language ?? null,
    sampleDuration: record.SampleDuration ?? undefined,
    isVBR: record.IsVBR ?? undefined,
    userSpec: marks && {
      completed: marks.isCompleted,
      seen: marks.isSeen,
      starred: marks.isFavorite,
      status: state?.Status,
      progress: state?.Progress ?? undefined,
      playback: getPlayback(listener.listening, record.Id),
    },
  };
}

const changeFollow = (listener: Listener, { podId }: { podId: string }, change: Partial<Follow>) => {
  const follow = listener.follows.get(podId);
  if (!follow) throw new Failure(409, { message: 'Follow this podcast first.' });
  Object.assign(follow, change);
};

export const podcastRoutes = {
  '/api/no-auth/podcasts/{podId}/detail': {
    get: ({ world, listener, path: { podId } }) => {
      const closed = closedPodcasts[podId];
      if (closed) return closed;
      const isLimited = podId === LIMITED && world.countReads(podId) <= 2;
      if (isLimited) return refuse('out-of-limitation');
      const podcast = findPodcast(world, podId === LIMITED ? OPENS_AS : podId);
      if (!podcast) return refuse('not-found');
      return mayRead(listener, podcast) ? accept(createDetail(world, listener, podcast)) : refuse('private-denied');
    },
  },
  '/api/no-auth/podcasts/{podId}/episodes/inf': {
    get: ({ world, listener, path, query }) => {
      const { record } = getPodcast(world, listener, path);
      const fitting = world.catalogue
        .getEpisodesOf(record.Id)
        .filter((episode) => query.type === 'All' || episode.record.Transcribed)
        .filter((episode) => holdsText(query.name, episode.record.Title));
      if (query.sort === 'Oldest') fitting.reverse();
      return pageOf(fitting, query).map((episode) => toItem(world, listener, episode));
    },
  },
  '/api/user/podcasts/inf': {
    get: ({ world, listener, query }) => {
      const rows = [...listener.follows].reverse().flatMap(([podcastId, follow]) => {
        const podcast = world.catalogue.podcasts.get(podcastId);
        const belongs =
          query.type === 'All' ||
          (query.type === 'Starred' && follow.isFavorite) ||
          (query.type === 'Private' && follow.isPrivate);
        return podcast && belongs && holdsText(query.name, podcast.record.Name) ? [{ podcast, follow }] : [];
      });
      if (query.sort === 'Update') {
        const newest = ({ podcast }: (typeof rows)[number]) =>
          Math.max(0, ...world.catalogue.getEpisodesOf(podcast.record.Id).slice(0, 1).map(getPublishTime));
        rows.sort((a, b) => newest(b) - newest(a));
      }
      return pageOf(rows, query).map(({ podcast: { record }, follow }) => ({
        Id: follow.id,
        PodId: record.Id,
        IsFavorite: follow.isFavorite,
        IsPrivate: follow.isPrivate,
        Podcast: record,
      }));
    },
  },
  '/api/user/podcasts/{podId}/follow': {
    post: ({ world, listener, path }) => {
      const { record, ownerId } = getPodcast(world, listener, path);
      if (listener.follows.has(record.Id)) return;
      const isPrivate = ownerId !== null;
      listener.follows.set(record.Id, { id: world.createId(), isFavorite: false, isPrivate, isAutoHandle: false });
    },
    delete: ({ listener, path }) => (listener.follows.delete(path.podId) ? accept() : refuse('not-following')),
  },
  '/api/user/podcasts/{podId}/star': {
    put: ({ listener, path, body }) => changeFollow(listener, path, { isFavorite: body.isFavorite }),
  },
  '/api/user/podcasts/{podId}/notification': {
    put: ({ listener, path, body }) => changeFollow(listener, path, { isAutoHandle: body.isAutoHandle }),
  },
  '/api/podcasts/{podId}/episodes/sync': {
    post: ({ world, listener, path }) => fetchNewEpisode(world, getPodcast(world, listener, path)),
  },
  '/api/podcasts/{podId}/episodes/sync-history': {
    post: ({ world, listener, path }) => fetchEarlierEpisodes(world, getPodcast(world, listener, path)),
  },
} satisfies Routes;
