import type { ImportResult } from '@/core/client/records/imports';
import { createEpisodeRecord } from '../catalogue/episodeRecord';
import { addPodcast } from '../discovery/addPodcast';
import type { Routes } from '../http/calls';
import { accept, refuse } from '../http/replies';
import { mark } from '../world/listeningState';

const IMPORT_HOST = 'import.example.com';
const forcePrivate = { code: 'force-private', message: 'This feed is for members, so it stays private.' };

/** "the-long-walk" becomes "The Long Walk". */
const toTitle = (slug = 'untitled') =>
  slug
    .replace(/\.\w+$/, '')
    .split('-')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

export const linkImportRoutes = {
  '/api/podcasts/import': {
    post: ({ world, listener, body: { url, extraInfo } }) => {
      const address = URL.canParse(url) ? new URL(url) : null;
      if (!address) return refuse('invalid-url');
      const [, kind, name] = address.pathname.split('/');
      if (address.host !== IMPORT_HOST) return refuse('unsupported-url');
      if (kind === 'error') return refuse(name ?? 'not-found');
      if (kind !== 'show' && kind !== 'episode' && kind !== 'members') return refuse('unsupported-url');

      const isPrivate = kind === 'members' || extraInfo.private;
      const title = toTitle(name);
      const podcast = addPodcast(world, { name: title, owner: title }, isPrivate ? listener.id : null);
      const notices = kind === 'members' && !extraInfo.private ? [forcePrivate] : [];
      const result: ImportResult = { type: 'podcast', seq: podcast.record.Seq, title, notices };
      if (kind !== 'episode') {
        listener.follows.set(podcast.record.Id, {
          id: world.createId(),
          isFavorite: false,
          isPrivate,
          isAutoHandle: false,
        });
        return accept(result);
      }
      const sample = { seq: podcast.record.Seq * 100 + 1, title, notes: `Brought in from ${address.host}.` };
      const record = createEpisodeRecord(sample, podcast.record, world.clock.now(), world.settings.mediaBase);
      world.catalogue.addEpisode({
        record: { ...record, Transcribed: false, Indexed: isPrivate ? -1 : 1 },
        podcast,
        ownerId: podcast.ownerId,
      });
      mark(listener.listening, record.Id, { isImported: true });
      return accept({ ...result, type: 'episode', seq: record.Seq });
    },
  },
} satisfies Routes;
