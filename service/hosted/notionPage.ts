import { getNativeAppScheme } from '@/core/links/appLinks';
import { choicePage, json, type Pages } from '../http/pages';

/** Replaces Notion's page. It returns `state` unchanged, or the app would refuse the reply. */
export const notionPages: Pages = {
  'get /local/notion': ({ world, url, origin }) => {
    const state = url.searchParams.get('state') ?? '';
    const variant = /^rn-(production|beta):/.exec(state)?.[1] as 'production' | 'beta' | undefined;
    if (!variant) return json({ message: 'This state is not one of the app.' }, 400);
    // A browser can't open the app's URL scheme. There it returns to the app's page.
    const { returnOrigin, servesApp } = world.settings;
    const start = returnOrigin ?? (servesApp ? origin : null);
    const target = start ? `${start}/auth/callback/notion` : `${getNativeAppScheme(variant)}://auth/callback/notion`;
    const answer = new URLSearchParams({ code: `nt-${crypto.randomUUID()}`, state });
    return choicePage('Connect Notion', 'Sonivex would like to add pages to your workspace “Mira’s notes”.', [
      { label: 'Allow', href: `${target}?${answer}` },
      { label: 'Refuse', href: 'javascript:window.close()' },
    ]);
  },
};
