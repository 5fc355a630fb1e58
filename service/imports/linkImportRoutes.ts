/*
 * Imports a single podcast or episode from an address. The address alone decides the outcome: its
 * host and path select an error, the kind of import, the title and whether it must be private. A
 * show ends up among the listener's follows, while an episode goes into the catalogue and is
 * marked as imported. Refusals come back in an envelope and not as a thrown failure.
 */
import type { ImportResult } from '@/core/client/records/imports';
import { createEpisodeRecord } from '../catalogue/episodeRecord';
import { addPodcast } from '../discovery/addPodcast';
import type { Routes } from '../http/calls';
import { accept, refuse } from '../http/replies';
import { mark } from '../world/listeningState';
import { followImported, getErrorOf, getTitleOf, isForMembers } from './importedFeed';

const IMPORT_HOST = 'import.example.com';
/** The service reads the address first. */
const READING = 500;
/** The reply waits until the podcast has its first episodes. */
const FETCHING = 2100;
const forcePrivate = { code: 'force-private', message: 'This feed is for members, so it stays private.' };

export const linkImportRoutes = {
  '/api/podcasts/import': {
    post: async ({ world, listener, body: { url, extraInfo } }) => {
      const address = URL.canParse(url) ? new URL(url) : null;
      if (!address) return refuse('invalid-url');
      await world.pause(READING);
      const kind = address.pathname.split('/')[1] ?? '';
      // This must come before the check of the kind. "/error/not-found" has the kind "error",
      // which isn't in the list below, so its own code would be lost to "unsupported-url".
      const error = address.host === IMPORT_HOST ? getErrorOf(url) : 'unsupported-url';
      if (error) return refuse(error);
      if (!['show', 'episode', 'members'].includes(kind)) return refuse('unsupported-url');

      const isPrivate = isForMembers(url) || extraInfo.private;
      const title = getTitleOf(url);
      // The notice is for a listener who didn't ask for a private import but gets one because of
      // the address.
      const notices = isPrivate && !extraInfo.private ? [forcePrivate] : [];
      if (kind !== 'episode') {
        const { record } = followImported(world, listener, title, { isPrivate });
        await world.pause(FETCHING);
        return accept<ImportResult>({ type: 'podcast', seq: record.Seq, title, notices });
      }
      const podcast = addPodcast(world, { name: title, owner: title }, isPrivate ? listener.id : null);
      // The number is derived from the new podcast's: a podcast with Seq 12 gives the episode
      // 1201.
      const sample = { seq: podcast.record.Seq * 100 + 1, title, notes: `Brought in from ${address.host}.` };
      const record = createEpisodeRecord(sample, podcast.record, world.clock.now(), world.settings.mediaBase);
      world.catalogue.addEpisode({
        record: { ...record, Transcribed: false, Indexed: isPrivate ? -1 : 1 },
        podcast,
        ownerId: podcast.ownerId,
      });
      mark(listener.listening, record.Id, { isImported: true });
      return accept<ImportResult>({ type: 'episode', seq: record.Seq, title, notices });
    },
  },
} satisfies Routes;
