import { RefusalError } from '@/core/client/refusal';

/** Why a detail page can't show its record. */
export type DetailAccessFailure =
  | { kind: 'redirect'; redirectSeq: number }
  | { kind: 'private-denied' }
  | { kind: 'copyright-denied' }
  | { kind: 'out-of-limitation' }
  | { kind: 'not-found'; message: string | null };

/** Why the service refused the page `requestedId`. Null for other failures: another attempt may help. */
export function readDetailAccessFailure(error: unknown, requestedId: string): DetailAccessFailure | null {
  if (!(error instanceof RefusalError)) return null;
  const { code, result, text } = error;
  switch (code) {
    case 'private-denied':
    case 'copyright-denied':
    case 'out-of-limitation':
      return { kind: code };
    case 'redirect': {
      const redirectSeq = readRedirectSeq(result);
      // A redirect to the page itself would never end.
      return redirectSeq === null || String(redirectSeq) === requestedId
        ? { kind: 'not-found', message: null }
        : { kind: 'redirect', redirectSeq };
    }
    default:
      return { kind: 'not-found', message: text };
  }
}

/** The record has moved or was taken down. After every other failure, an open page may still be read. */
export const endsOpenPage = (failure: DetailAccessFailure | null): boolean =>
  failure?.kind === 'redirect' || failure?.kind === 'copyright-denied';

function readRedirectSeq(result: unknown): number | null {
  const seq = typeof result === 'object' && result !== null && 'redirectSeq' in result ? result.redirectSeq : null;
  return Number.isSafeInteger(seq) && (seq as number) > 0 ? (seq as number) : null;
}
