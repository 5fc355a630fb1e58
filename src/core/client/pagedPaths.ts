import type { Paths } from './paths';

type PageField = 'page' | 'pageSize' | 'hitsPerPage' | 'cursor';

type Given<Path extends keyof Paths, Part extends 'path' | 'query'> = Paths[Path] extends {
  get: { parameters: { [part in Part]?: infer Values } };
}
  ? NonNullable<Values>
  : never;

/** The paths that reply with one page of a list. */
export type PagedPath = {
  [Path in keyof Paths]: [keyof Given<Path, 'query'> & ('pageSize' | 'hitsPerPage')] extends [never] ? never : Path;
}[keyof Paths];

type Part<Name extends string, Values> =
  Partial<Values> extends Values ? { [name in Name]?: Values } : { [name in Name]: Values };

/** The query of a page, without the page number or cursor. */
export type PagedRequest<Path extends PagedPath> = Part<'path', Given<Path, 'path'>> &
  Part<'query', Omit<Given<Path, 'query'>, PageField>>;

export type PageOf<Path extends PagedPath> = Paths[Path] extends {
  get: { responses: { 200: { content: { 'application/json': infer Page } } } };
}
  ? Page
  : never;

/** A page is an array of rows, or an object with the rows in `result`. */
export type RowOf<Path extends PagedPath> = NonNullable<
  PageOf<Path> extends (infer Row)[] ? Row : PageOf<Path> extends { result: (infer Row)[] } ? Row : never
>;

/** Only for lists with a cursor. All other lists have numbered pages. */
export type CursorOption<Path extends PagedPath> = 'cursor' extends keyof Given<Path, 'query'>
  ? {
      cursor: {
        first: Given<Path, 'query'>['cursor'];
        after: (lastRow: RowOf<Path>) => Given<Path, 'query'>['cursor'];
      };
    }
  : { cursor?: undefined };
