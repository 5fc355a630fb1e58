import type { QueryKey, QueryObserverOptions } from '@tanstack/react-query';
import { queryClient } from './queryClient';
import { getQueryKey, type ReadPath } from './queryKeys';
import type { GivenPaths } from './typedClient';

type ReplyOf<Path extends ReadPath> = GivenPaths[Path] extends {
  get: { responses: { 200: { content: { 'application/json': infer Reply } } } };
}
  ? Reply
  : never;
type RowsOf<Reply> = Extract<Reply, readonly unknown[]>;

const plainReads = (path: ReadPath) => ({
  queryKey: getQueryKey(path),
  predicate: ({ queryKey }: { queryKey: QueryKey }) => queryKey.at(-1) !== 'pages',
});

/** What the app holds of a read, without asking for it. */
export const getHeld = <Data, Key extends QueryKey>(read: QueryObserverOptions<Data, Error, Data, Data, Key>) =>
  queryClient.getQueryData<Data>(read.queryKey!);

/** All that the app has read of a list, whatever the parameters. Undefined if it has read nothing. */
export function getHeldRows<Path extends ReadPath>(path: Path): RowsOf<ReplyOf<Path>> | undefined {
  const replies = queryClient.getQueriesData(plainReads(path)).flatMap(([, reply]) => (reply ? [reply] : []));
  return replies.length ? (replies.flat() as RowsOf<ReplyOf<Path>>) : undefined;
}

/**
 * Shows at once what a write has changed in a reply that the app holds. If that can't be read again, the old state would
 * return without a word. Lists that come in pages aren't touched.
 */
export function changeHeld<Path extends ReadPath>(
  path: Path,
  change: (reply: NonNullable<ReplyOf<Path>>) => ReplyOf<Path>,
): void {
  queryClient.setQueriesData<ReplyOf<Path>>(plainReads(path), (reply) => reply && change(reply));
}
