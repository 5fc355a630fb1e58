import { QueryClient } from '@tanstack/react-query';
import { RequestTimeoutError, ServiceUnreachableError } from './requestLimits';

const MAX_RETRIES = 2;

/** Reads are repeated where another attempt may help: not after a refusal, and not after a wait of minutes. */
export function shouldRetryQuery(earlierFailures: number, error: unknown): boolean {
  if (error instanceof RequestTimeoutError || error instanceof ServiceUnreachableError) return false;
  if (typeof error === 'object' && error !== null && 'status' in error) {
    const status = Number(error.status);
    if (status >= 400 && status <= 499) return false;
  }
  return earlierFailures < MAX_RETRIES;
}

export const createQueryClient = (): QueryClient =>
  new QueryClient({
    defaultOptions: {
      queries: {
        staleTime: 30_000,
        gcTime: 600_000,
        refetchOnReconnect: true,
        refetchOnWindowFocus: false,
        retry: shouldRetryQuery,
        // Otherwise a read without network neither fails nor ends: a placeholder for ever.
        networkMode: 'always',
      },
      mutations: { retry: false, networkMode: 'always' },
    },
  });
