import { readLinkParam } from '@/core/links/appLinks';
import type { PageParams } from '@/navigation/usePageParams';

/** Only its query is read; nothing ever asks this host for anything. */
const PLACEHOLDER = 'https://callback.invalid/';

/** A sign-in link as one address, put together from what the router read of it. Null when it proves nothing. */
export function buildAuthCallbackUrl(params: PageParams): string | null {
  const names = ['token_hash', 'type', 'code', 'error_description'];
  const present = names.flatMap((name): [string, string][] => {
    const value = readLinkParam(params[name]);
    return value === null ? [] : [[name, value]];
  });
  const hasProof = present.some(([name]) => name !== 'type');
  return hasProof ? `${PLACEHOLDER}?${new URLSearchParams(present)}` : null;
}
