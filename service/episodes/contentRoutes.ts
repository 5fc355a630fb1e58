/*
 * Serves the text of an episode: its speakers, its transcript and its translations. Each route
 * first calls `getEpisode`, which throws a 404 if the listener can't see the episode. Text that
 * isn't ready is answered with null, not with an error.
 */
import type { EpisodeContent } from '@/core/client/records/episodes';
import { getTranslationState } from '../catalogue/translationRun';
import { type EpisodeText, getEpisodeText, translateEpisode } from '../content/episodeText';
import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';
import { getEpisode } from './findEpisode';

/**
 * Summary and lines travel as JSON strings inside the reply, so the reader has to parse them a
 * second time.
 */
const toContent = ({ summary, lines }: EpisodeText, version: string): EpisodeContent => ({
  summary: JSON.stringify(summary),
  text: JSON.stringify(lines),
  version,
});

export const contentRoutes = {
  '/api/no-auth/episodes/{episodeId}/speakers': {
    get: ({ world, listener, path }) => {
      // Called for its check; the result isn't needed, as the speakers are the same for all
      // episodes.
      getEpisode(world, listener, path);
      return { speakers: { 'Speaker 1': ['Ada Berg'], 'Speaker 2': ['Jonas Field'] } };
    },
  },
  '/api/no-auth/episodes/{episodeId}/transcripts': {
    get: ({ world, listener, path, query }) => {
      const { record, textVersion } = getEpisode(world, listener, path);
      if (!record.Transcribed) return null;
      // The detail route hands out this token as `transcriptToken`, so both places must build it
      // alike: episode 1102 needs 'tt-1102'. An episode without a transcript has returned null
      // before this check.
      if (query.token !== `tt-${record.Seq}`) throw new Failure(403, { message: 'This text is not open to you.' });
      return toContent(getEpisodeText(record), `v${textVersion}`);
    },
  },
  '/api/no-auth/episodes/{episodeId}/translations/{lang}': {
    get: ({ world, listener, path }) => {
      const { record, translations } = getEpisode(world, listener, path);
      const run = translations[path.lang];
      // The state depends on the clock, so the same request can give null now and the text later.
      // A language without a run stays undefined and also ends in null.
      const state = run && getTranslationState(run, world.clock.now());
      if (state?.status !== 'done') return null;
      return toContent(translateEpisode(record, path.lang), state.version ?? '');
    },
  },
} satisfies Routes;
