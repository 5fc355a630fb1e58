/*
 * Answers download requests by turning an episode's record or the listener's clips into markdown,
 * subtitles, PDF, outlines or a mind map archive. The episode routes go through `getRecord`, which
 * looks the episode up for this listener and stops before any document is built if there is no
 * text. The clip export skips that step and works from `listener.clips` alone.
 */
import { getEpisode } from '../episodes/findEpisode';
import { createPdf } from '../files/pdf';
import type { Routes } from '../http/calls';
import { Failure, fileOf, textFile } from '../http/replies';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';
import { type DocumentOptions, getOutline, toMarkdown, toSubtitles } from './episodeDocument';
import { createXmind } from './xmind';

const BINARY = 'application/octet-stream';
const TEXT = 'text/plain; charset=utf-8';

type FileRequest = { world: World; listener: Listener; query: { episodeId: string } & DocumentOptions };
function getRecord({ world, listener, query }: Pick<FileRequest, 'world' | 'listener' | 'query'>) {
  const { record } = getEpisode(world, listener, query);
  if (!record.Transcribed) throw new Failure(409, { message: 'This episode has no text yet.' });
  return record;
}
const sendOutline = (request: FileRequest) =>
  textFile(BINARY, getOutline(getRecord(request), request.query.translation));

export const fileRoutes = {
  '/api/user/send/markdown': { get: (request) => textFile(TEXT, toMarkdown(getRecord(request), request.query)) },
  '/api/user/send/pdf': {
    // The PDF shows plain lines, so heading marks are cut off first: "## Intro" becomes "Intro".
    // Other markdown marks stay visible.
    get: (request) =>
      fileOf(
        'application/pdf',
        createPdf(toMarkdown(getRecord(request), request.query).replace(/^#+ /gm, '').split('\n')),
      ),
  },
  '/api/user/send/srt': { get: (request) => textFile(TEXT, toSubtitles(getRecord(request), request.query)) },
  '/api/user/send/obsidian': { get: (request) => textFile(BINARY, toMarkdown(getRecord(request), request.query)) },
  '/api/user/send/obsidian/mindmap': { get: sendOutline },
  '/api/user/send/logseq': { get: (request) => textFile(BINARY, toMarkdown(getRecord(request), request.query, '- ')) },
  '/api/user/send/logseq/mindmap': { get: sendOutline },
  '/api/episodes/{episodeId}/mindmap': {
    get: ({ world, listener, path, query }) => {
      // `path` is spread last, so its `episodeId` wins over one of the same name in the query.
      const record = getRecord({ world, listener, query: { ...query, ...path } });
      return fileOf(BINARY, createXmind(record.Title ?? 'Untitled episode', getOutline(record, query.translation)));
    },
  },
  '/api/user/clips/by-episode/export/markdown': {
    get: ({ listener, query }) => {
      // Clips whose content is null or only white space are left out, and an episode with nothing
      // else gets the 409 below.
      const clips = listener.clips.flatMap(({ record }) =>
        record.episodeId === query.episodeId && record.content?.trim() ? [record] : [],
      );
      if (clips.length === 0) throw new Failure(409, { message: 'There are no clips to export.' });
      const sections = clips.map(({ summary, content }) => `## ${summary?.title ?? 'Clip'}\n\n${content}\n`);
      // The check above guarantees a first clip, and all clips here share one episode, so its
      // title fits them all.
      return textFile(BINARY, [`# Clips of ${clips[0]!.episodeTitle}\n`, ...sections].join('\n'));
    },
  },
} satisfies Routes;
