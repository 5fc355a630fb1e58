/** Why a detail page can't show its record. */
export type DetailAccessFailure =
  | { kind: 'redirect'; redirectSeq: number }
  | { kind: 'private-denied' }
  | { kind: 'copyright-denied' }
  | { kind: 'out-of-limitation' }
  | { kind: 'not-found'; message: string | null };

type Reply = { errorCode?: unknown; errorMessage?: unknown; result?: unknown };

/** Reads a reply that came without the record it was asked for. */
export function parseDetailAccessFailure(reply: Reply | null | undefined, requestedId: string): DetailAccessFailure {
  const { errorCode, errorMessage, result } = reply ?? {};
  switch (errorCode) {
    case 'private-denied':
    case 'copyright-denied':
    case 'out-of-limitation':
      return { kind: errorCode };
    case 'redirect': {
      const redirectSeq = readRedirectSeq(result);
      // A redirect to the page itself would never end.
      return redirectSeq === null || String(redirectSeq) === requestedId
        ? { kind: 'not-found', message: null }
        : { kind: 'redirect', redirectSeq };
    }
    default:
      return { kind: 'not-found', message: isText(errorMessage) ? errorMessage : null };
  }
}

function readRedirectSeq(result: unknown): number | null {
  const seq = typeof result === 'object' && result !== null && 'redirectSeq' in result ? result.redirectSeq : null;
  return Number.isSafeInteger(seq) && (seq as number) > 0 ? (seq as number) : null;
}

const isText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';
