import { getAudioAddress } from '../catalogue/episodeRecord';
import { getEpisode, mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { Failure, fileOf } from '../http/replies';
import { fixLink, playsThroughProxy } from './deadLinks';
import { createReferenceSample, hasReference } from './referenceSample';

const PROXY_LASTS = 3_600_000;

export const mediaRoutes = {
  '/api/episodes/{episodeId}/fix-link': {
    put: ({ world, listener, path }) => fixLink(getEpisode(world, listener, path), world.settings.mediaBase),
  },
  '/api/audio/uploaded/url': {
    get: ({ world, listener, query }) => {
      const episode = [...world.catalogue.episodes.values()].find(({ record }) => record.Link === query.path);
      if (!episode || !mayRead(listener, episode)) throw new Failure(404, { message: 'There is no such recording.' });
      const { mediaBase } = world.settings;
      return world.uploads.has(query.path)
        ? world.address(`${mediaBase}/media/uploads/${query.path}`)
        : getAudioAddress(mediaBase, episode.record.Seq);
    },
  },
  '/api/audio/stream-url': {
    post: ({ world, listener, origin, body }) => {
      const episode = getEpisode(world, listener, body);
      if (!playsThroughProxy(episode)) throw new Failure(404, { message: 'This recording cannot be reached.' });
      return {
        audioUrl: world.address(`${origin}/p/audio?seq=${episode.record.Seq}`),
        expiresAt: world.clock.now() + PROXY_LASTS,
      };
    },
  },
  '/api/audio/samples-v2': {
    get: ({ world, listener, query }) => {
      const episode = world.catalogue.episodes.get(query.id);
      if (!episode || !mayRead(listener, episode) || !hasReference(episode.record)) throw new Failure(404);
      return fileOf('application/octet-stream', createReferenceSample(episode.record));
    },
  },
  '/api/logs/v2': { post: () => undefined },
} satisfies Routes;
