import type {} from 'expo-router';

/** Every page that a screen may open, named as its file in `src/routes`. `routes.test.ts` compares them. */
export const PAGES = [
  '/',
  '/home',
  '/ask',
  '/library',
  '/search',
  '/upload',
  '/import',
  '/exports',
  '/trending',
  '/trending/podcasts',
  '/trending/latest',
  '/library/episodes',
  '/library/hidden',
  '/library/podcasts',
  '/library/clips',
  '/library/lists',
  '/downloads',
  '/downloads/[id]',
  '/episodes/[id]',
  '/episodes/[id]/chat',
  '/podcasts/[id]',
  '/clips/[id]',
  '/collections',
  '/collections/[id]',
  '/lists/[id]',
  '/lists/[id]/edit',
  '/lists/new',
  '/ask/[hash]',
  '/ask/history',
  '/ask/q',
  '/clip-review',
  '/sign-in',
  '/you',
  '/account',
  '/settings',
  '/settings/general',
  '/settings/notifications',
  '/settings/developer',
  '/settings/android-auto',
  '/connections',
  '/home-customize',
  '/help',
  '/about',
  '/diagnostics',
] as const;

type Page = (typeof PAGES)[number];
type Filled<Path extends string> = Path extends `${infer Before}[${string}]${infer After}`
  ? `${Before}${string}${Filled<After>}`
  : Path;
type Address = Filled<Page>;
type Value = string | number | null | undefined;

/** An address within the app. With values that may hold any character, take the form with `params`. */
export type AppHref = Address | `${Address}?${string}` | { pathname: Page; params?: Record<string, Value> };

/** For an address that came from outside. The router shows its own page for one that it doesn't know. */
export const toAppHref = (path: string) => path as AppHref;

declare module 'expo-router' {
  export namespace ExpoRouter {
    // The router then takes these addresses alone.
    export interface __routes {
      href: AppHref;
    }
  }
}
