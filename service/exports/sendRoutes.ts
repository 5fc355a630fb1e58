/*
 * Adds export records for clips and whole episodes, and lists the records that belong to an
 * episode. Each sender is created for one target, so the route decides the destination and the
 * request can't change it. The senders ask `refuseExport` first, then look up and check the item,
 * and call `addRecord` only when nothing was refused. What they add is meant to be found again in
 * `listener.outbox.records`, which the batch call and the listing read.
 */
import type { ExportRecord } from '@/core/client/records/exports';
import type { ReplyEnvelope } from '@/core/client/records/common';
import type { ConnectionProvider } from '@/core/client/records/connections';
import { getClip } from '../clips/readClip';
import { refuseExport } from '../connections/refuseExport';
import { mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { accept, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';
import { addRecord } from './addRecord';

type Sender = { world: World; listener: Listener };
/**
 * Both conditions count: a clip that is "done" but has null or blank content is not ready.
 */
const isReady = ({ status, content }: { status: string; content: string | null }) =>
  status === 'done' && !!content?.trim();

const sendClip =
  (target: ConnectionProvider) =>
  ({ world, listener, path }: Sender & { path: { id: number } }): ReplyEnvelope<string> => {
    // The target is checked before the clip, so a listener who can't export gets that answer even
    // for an unknown id.
    const refusal = refuseExport(listener, target);
    if (refusal) return refusal;
    const clip = getClip(listener, path.id);
    if (!clip) return refuse('clip-not-found');
    if (!isReady(clip.record)) return refuse('clip-not-ready');
    return accept(addRecord(world, listener, { itemType: 'clip', itemId: String(path.id), target, trigger: 'manual' }));
  };

type Batch = Sender & { body: { episodeId: string; options: { onlyUnsent: boolean } } };
const sendClipsOfEpisode =
  (target: ConnectionProvider) =>
  ({ world, listener, body: { episodeId, options } }: Batch) => {
    const refusal = refuseExport(listener, target);
    if (refusal) return refusal;
    // `own`, `ready` and `due` each narrow the one before, so the counts in the reply are plain
    // differences. With 5 clips, 4 of them ready and 1 of those already sent, `onlyUnsent` gives 3
    // successes, 1 unexportable and 1 already exported.
    const own = listener.clips.filter(({ record }) => record.episodeId === episodeId);
    const ready = own.filter(({ record }) => isReady(record));
    if (ready.length === 0) return refuse('no-ready-clips');
    // Records for other targets don't count: a clip sent to Notion is still unsent for Readwise.
    // The ids in the records are texts, so the numeric clip id is converted before the lookup.
    const sent = new Set(
      listener.outbox.records.filter((record) => record.target === target).map(({ itemId }) => itemId),
    );
    // Without `onlyUnsent`, ready clips are sent again even if they have a record, and
    // `alreadyExportedCount` is 0.
    const due = ready.filter(({ record }) => !options.onlyUnsent || !sent.has(String(record.id)));
    if (due.length === 0) return refuse('no-unsent-clips');
    const addresses = due.map(({ record }) =>
      addRecord(world, listener, { itemType: 'clip', itemId: String(record.id), target, trigger: 'manual' }),
    );
    // A batch has one link at most, that of its first clip. For Obsidian there is none.
    return accept({
      successCount: due.length,
      unexportableClipCount: own.length - ready.length,
      alreadyExportedCount: ready.length - due.length,
      url: target === 'obsidian' ? undefined : addresses[0],
    });
  };

const sendEpisode =
  (target: ConnectionProvider) =>
  ({ world, listener, body }: Sender & { body: { episodeId: string } }): ReplyEnvelope<string> => {
    const refusal = refuseExport(listener, target);
    if (refusal) return refusal;
    const episode = world.catalogue.episodes.get(body.episodeId);
    // An unknown episode and one that the listener may not read get the same answer, so the reply
    // doesn't tell which ids exist.
    if (!episode || !mayRead(listener, episode)) return refuse('forbidden');
    if (!episode.record.Transcribed) return refuse('not-transcribed');
    return accept(
      addRecord(world, listener, { itemType: 'episode', itemId: body.episodeId, target, trigger: 'manual' }),
    );
  };

export const sendRoutes = {
  '/api/user/export-records/episode': {
    get: ({ listener, query: { episodeId } }) => {
      const clipIds = new Set(
        listener.clips.flatMap(({ record }) => (record.episodeId === episodeId ? [String(record.id)] : [])),
      );
      // Clip records don't name their episode here, so they are matched through the listener's
      // present clips. A record whose clip is no longer among them is not listed.
      const belongs = ({ itemType, itemId }: ExportRecord) =>
        itemType === 'episode' ? itemId === episodeId : clipIds.has(itemId);
      const records = listener.outbox.records.filter(belongs);
      return {
        episode: records.filter(({ itemType }) => itemType === 'episode'),
        clips: records.filter(({ itemType }) => itemType === 'clip'),
      };
    },
  },
  '/api/user/clips/{id}/send/readwise': { post: sendClip('readwise') },
  '/api/user/clips/{id}/send/notion': { post: sendClip('notion') },
  '/api/user/clips/{id}/send/obsidian': { post: sendClip('obsidian') },
  '/api/user/clips/by-episode/send/readwise': { post: sendClipsOfEpisode('readwise') },
  '/api/user/clips/by-episode/send/notion': { post: sendClipsOfEpisode('notion') },
  '/api/user/clips/by-episode/send/obsidian': { post: sendClipsOfEpisode('obsidian') },
  '/api/user/send/readwise': { post: sendEpisode('readwise') },
  '/api/user/send/obsidian/queue': { post: sendEpisode('obsidian') },
  '/api/user/send/readwise/highlight': {
    post: ({ listener, body: { highlight } }) =>
      refuseExport(listener, 'readwise') ?? accept(`https://readwise.example.com/highlights/${highlight.episodeSeq}`),
  },
} satisfies Routes;
