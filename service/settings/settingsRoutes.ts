/*
 * Serves settings, the announcement and release details from the state of the world that each call
 * belongs to.
 */
import type { Routes } from '../http/calls';
import { accept, Failure, refuse } from '../http/replies';

export const settingsRoutes = {
  '/api/no-auth/config': {
    // Works signed out too: without a listener, the settings are an empty object.
    get: ({ world, listener }) => ({
      platform: world.platform.platform,
      user: { settings: listener?.account.settings ?? {} },
    }),
  },
  '/api/user/config': {
    // Merges at the top level only. Settings that the body leaves out stay, but a nested object is
    // replaced whole.
    put: ({ listener, body }) => {
      Object.assign(listener.account.settings, body.settings);
    },
  },
  '/api/no-auth/announcement': {
    get: ({ world, query }) => {
      const { platform, announcementDetail } = world.platform;
      return String(platform.announcement?.id) === query.id ? accept(announcementDetail) : refuse('not-found');
    },
  },
  '/api/no-auth/version': { get: ({ world }) => ({ time: world.clock.now() }) },
  '/api/no-auth/version/apk': {
    get: ({ world, query }) => {
      const { release } = world.platform;
      if (!release || query.channel !== 'stable') throw new Failure(404);
      return release;
    },
  },
} satisfies Routes;
