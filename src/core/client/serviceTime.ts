/** How far the service's clock is ahead of the phone's. Null before the first reply. */
let lead: number | null = null;

/**
 * To be called with each reply: it names the time at which it left the service. It may have come late or from a cache,
 * so the latest of these times counts.
 */
export function noteServiceTime({ headers }: Pick<Response, 'headers'>, now = Date.now()): void {
  const named = Date.parse(headers.get('Date') ?? '');
  if (!Number.isNaN(named)) lead = Math.max(lead ?? -Infinity, named - now);
}

/** The time for what the service compares between devices. People set their phone's clock as they like. */
export const getServiceTime = (now = Date.now()): number => now + (lead ?? 0);
