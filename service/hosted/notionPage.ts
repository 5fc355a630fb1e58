import { choicePage, json, type Pages } from '../http/pages';
import { APP_SCHEMES } from './returnAddress';

/** Stands in for Notion's own page. The state goes back exactly as it came, or the app refuses it. */
export const notionPages: Pages = {
  'get /local/notion': ({ world, url, origin }) => {
    const state = url.searchParams.get('state') ?? '';
    const variant = /^rn-(production|beta):/.exec(state)?.[1] as keyof typeof APP_SCHEMES | undefined;
    if (!variant) return json({ message: 'This state is not one of the app.' }, 400);
    // A page in a browser cannot open the app's scheme, so there it goes back to the page.
    const { returnOrigin, servesApp } = world.settings;
    const start = returnOrigin ?? (servesApp ? origin : null);
    const target = start ? `${start}/auth/callback/notion` : `${APP_SCHEMES[variant]}://auth/callback/notion`;
    const answer = new URLSearchParams({ code: `nt-${crypto.randomUUID()}`, state });
    return choicePage('Connect Notion', 'Sonivex would like to add pages to your workspace “Mira’s notes”.', [
      { label: 'Allow', href: `${target}?${answer}` },
      { label: 'Refuse', href: 'javascript:window.close()' },
    ]);
  },
};
