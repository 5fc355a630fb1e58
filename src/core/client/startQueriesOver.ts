import type { QueryClient } from '@tanstack/react-query';

/**
 * Drops the cached replies of one account. Reads that a screen shows start again, for the account that is signed in
 * then. The library's own `clear()` would leave the old data on the screens.
 */
export function startQueriesOver(client: QueryClient): void {
  const queries = client.getQueryCache();
  for (const query of queries.getAll()) {
    if (query.getObserversCount() > 0) query.reset();
    else queries.remove(query);
  }
  client.getMutationCache().clear();
  // The screens first switch off reads that only the old account may make.
  setTimeout(() => void client.refetchQueries({ type: 'active' }));
}
