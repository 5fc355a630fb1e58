/*
 * Handles the recordings that a listener uploads. The app first asks for an upload address, which
 * is tied to a storage path by a random key. When the recording has arrived there, a second call
 * turns it into an episode without a podcast and starts its processing. Deleting the episode
 * removes the stored recording too, and a recording can also be deleted by its path alone.
 */
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { byPublishTime } from '../catalogue/catalogue';
import { getCoverAddress, toShowNotes } from '../catalogue/episodeRecord';
import { getRunState } from '../catalogue/processingRun';
import type { Routes } from '../http/calls';
import { holdsText, pageOf } from '../http/paging';
import { accept, Failure, refuse } from '../http/replies';
import { startRun } from '../processing/startRun';
import { getPlayback } from '../world/listeningState';

const FIRST_NEW_SEQ = 7101;
const VOICE_COVER = 70;

/** The listener's own recordings. */
export const uploadRoutes = {
  '/api/user/upload-audios': {
    // Filters and sorts before the page is cut, so pages stay full and in order. An episode
    // without a run counts as done if it has a transcript, and otherwise its Queue is null.
    get: ({ world, listener, query }) =>
      pageOf(
        [...world.catalogue.episodes.values()]
          .filter(({ record, ownerId }) => record.Source === 'Upload' && ownerId === listener.id)
          .filter(({ record }) => holdsText(query.name, record.Title))
          .sort(byPublishTime),
        query,
      ).map(({ record, run }) => ({
        ...record,
        Queue:
          getRunState(run, world.clock.now())?.queue ?? (record.Transcribed ? { Status: 'done', Progress: 100 } : null),
        Playback: getPlayback(listener.listening, record.Id),
      })),
    post: ({ world, listener, body: { episode: upload } }) => {
      // An episode must not exist without its audio, as processing starts right below.
      if (!world.uploads.has(upload.audioUrl))
        throw new Failure(409, { message: 'The recording has not arrived yet.' });
      let seq = FIRST_NEW_SEQ;
      // Takes the first free number: if 7101 and 7102 are in use, the episode gets 7103 and the id
      // "ep-7103".
      while (world.catalogue.findBySeq(seq)) seq++;
      const cover = getCoverAddress(world.settings.mediaBase, VOICE_COVER);
      const record: EpisodeRecord = {
        Id: `ep-${seq}`,
        Seq: seq,
        Title: upload.title,
        Description: upload.description ? toShowNotes(upload.description) : null,
        PublishTime: world.isoTime(),
        Duration: upload.duration,
        Link: upload.audioUrl,
        LinkType: upload.audioType,
        EpImg: null,
        Img: cover,
        PodName: upload.authors || (listener.account.profile.UserName ?? ''),
        PodSeq: null,
        Transcribed: false,
        Indexed: -1,
        SampleDuration: null,
        Size: upload.audioSize,
        Source: 'Upload',
      };
      startRun(world, world.catalogue.addEpisode({ record, podcast: null, ownerId: listener.id }));
    },
    delete: ({ world, listener, query }) => {
      const episode = world.catalogue.episodes.get(query.episodeId);
      // A missing episode and one of another listener give the same answer, so the reply doesn't
      // reveal that a foreign one exists.
      if (episode?.ownerId !== listener.id || episode.record.Source !== 'Upload') return refuse('not-found');
      world.catalogue.removeEpisode(episode);
      if (episode.record.Link) world.uploads.delete(episode.record.Link);
      return accept();
    },
  },
  '/api/user/upload-audios/audio': {
    get: ({ world, listener, origin, query }) => {
      // "memo.m4a" gives ".m4a". A name without an ending, or with one of more than five
      // characters, gives a path without an ending.
      const ending = /\.\w{1,5}$/.exec(query.fileName)?.[0] ?? '';
      const storagePath = `users/${listener.id}/${crypto.randomUUID()}${ending}`;
      const key = crypto.randomUUID();
      world.uploadKeys.set(key, { storagePath, type: query.contentType });
      return { uploadUrl: world.address(`${origin}/uploads/${key}`), storagePath };
    },
    delete: ({ world, listener, query }) => {
      // The slash at the end matters: without it, the prefix for an id of 1 would also match the
      // paths of listener 12.
      if (!query.path.startsWith(`users/${listener.id}/`)) throw new Failure(403);
      world.uploads.delete(query.path);
    },
  },
} satisfies Routes;
