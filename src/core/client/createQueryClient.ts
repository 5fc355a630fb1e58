import { QueryClient } from '@tanstack/react-query';
import { RefusalError } from './refusal';
import { RequestTimeoutError, ServiceUnreachableError } from './requestLimits';

const MAX_RETRIES = 2;

/** Reads are repeated if another attempt may help: not after a refusal, and not after a time limit. */
export function shouldRetryQuery(earlierFailures: number, error: unknown): boolean {
  if ([RefusalError, RequestTimeoutError, ServiceUnreachableError].some((kind) => error instanceof kind)) return false;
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
        // By default a read without network neither fails nor ends, and its placeholder would stay for ever.
        networkMode: 'always',
      },
      mutations: { retry: false, networkMode: 'always' },
    },
  });
