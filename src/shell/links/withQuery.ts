import type { PageParams } from '@/navigation/usePageParams';

/** Adds parameters to a path. A name may have several values; the router would join them into one. */
export function withQuery<Path extends string>(path: Path, params: PageParams): Path | `${Path}?${string}` {
  const pairs = Object.entries(params).flatMap(([name, value]) =>
    [value ?? []].flat().map((single): [string, string] => [name, single]),
  );
  return pairs.length > 0 ? `${path}?${new URLSearchParams(pairs)}` : path;
}
