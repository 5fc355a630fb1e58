/*
 * Turns the map of route templates into a function that finds the handler for a method and a path.
 * The templates are sorted and compiled to regular expressions once, when the table is made. A
 * call then walks this list until a pattern matches and also has the method.
 */
import type { Method, Path, Routes } from './calls';

type AnyHandler = (request: never) => unknown;
export interface MatchedCall {
  template: string;
  values: Record<string, string | number>;
  handle: AnyHandler;
}

/** Most ids are numbers. Those of episodes, podcasts and shared links are texts. */
const isNumeric = (name: string, template: string) =>
  !template.startsWith('/api/no-auth/') && ['id', 'itemId', 'seq', 'taskId'].includes(name);

const readValues = (template: string, groups: Record<string, string> = {}) =>
  Object.fromEntries(
    Object.entries(groups).map(([name, text]) => {
      // Decoding comes after matching, so an encoded slash (%2F) stays inside its value and
      // doesn't split the path.
      const value = decodeURIComponent(text);
      return [name, isNumeric(name, template) ? Number(value) : value];
    }),
  );

/** Finds the call for an address. */
export function createRouteTable(routes: Routes) {
  // "~" sorts after all letters, so "lists/all" is tried before "lists/{id}".
  const rank = (template: string) => template.replaceAll('{', '~');
  const table = (Object.keys(routes) as Path[])
    .sort((a, b) => (rank(a) < rank(b) ? -1 : 1))
    .map((template) => ({
      template,
      pattern: new RegExp(`^${template.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`),
      handlers: new Map(Object.entries(routes[template] as object as Record<Method, AnyHandler>)),
    }));

  return (method: string, pathname: string): MatchedCall | null => {
    for (const { template, pattern, handlers } of table) {
      const match = pattern.exec(pathname);
      // A pattern that matches but lacks this method doesn't end the search, so a later template
      // can still answer.
      const handle = match && handlers.get(method);
      if (handle) return { template, handle, values: readValues(template, match.groups) };
    }
    return null;
  };
}
