/*
 * Lists an episode's translations and starts new ones. Only the runs are stored, by language.
 * Their status is worked out from the world's clock at each request, so a `get` after a `post`
 * shows how far the run has come.
 */
import type { TranslationStatusMap } from '@/core/client/records/episodes';
import { getTranslationState } from '../catalogue/translationRun';
import { getEpisode } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';

export const translationRoutes = {
  '/api/no-auth/episodes/{episodeId}/translations': {
    get: ({ world, listener, path }) => {
      const { translations } = getEpisode(world, listener, path);
      const states = Object.entries(translations).map(([language, run]) => [
        language,
        getTranslationState(run, world.clock.now()),
      ]);
      return Object.fromEntries(states) as TranslationStatusMap;
    },
  },
  '/api/episodes/{episodeId}/translations/{lang}': {
    post: ({ world, listener, path }) => {
      const { record, translations } = getEpisode(world, listener, path);
      if (!record.Transcribed) throw new Failure(409, { message: 'This episode has no text yet.' });
      const known = translations[path.lang];
      // Repeating the call does no harm: a run that hasn't failed is kept with its start time.
      // Only a failed one is replaced.
      if (known && getTranslationState(known, world.clock.now()).status !== 'failed') return;
      translations[path.lang] = { startedAt: world.clock.now(), elapsed: 0 };
    },
  },
} satisfies Routes;
