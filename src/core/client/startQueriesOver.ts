import type { QueryClient } from '@tanstack/react-query';

/**
 * Forgets what the service told one account. Reads that a screen shows begin again, as whoever is signed in by then;
 * `clear()` of the library would leave the old data on the screens.
 */
export function startQueriesOver(client: QueryClient): void {
  const queries = client.getQueryCache();
  for (const query of queries.getAll()) {
    if (query.getObserversCount() > 0) query.reset();
    else queries.remove(query);
  }
  client.getMutationCache().clear();
  // Screens hear of the new account first, and switch off reads that only the old one could make.
  setTimeout(() => void client.refetchQueries({ type: 'active' }));
}
