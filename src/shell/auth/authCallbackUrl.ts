import { readLinkParam } from '@/core/links/readLinkParam';
import type { PageParams } from '@/navigation/usePageParams';

/** Only the query is read. No request goes to this host. */
const PLACEHOLDER = 'https://callback.invalid/';

/** Builds one address from the parameters of a sign-in link. Null if the link has no token, code or error. */
export function buildAuthCallbackUrl(params: PageParams): string | null {
  const names = ['token_hash', 'type', 'code', 'error_description'];
  const present = names.flatMap((name): [string, string][] => {
    const value = readLinkParam(params[name]);
    return value === null ? [] : [[name, value]];
  });
  const hasProof = present.some(([name]) => name !== 'type');
  return hasProof ? `${PLACEHOLDER}?${new URLSearchParams(present)}` : null;
}
