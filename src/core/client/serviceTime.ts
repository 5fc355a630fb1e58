const DAY_MS = 24 * 60 * 60_000;

/** The latest time that a reply has named, and how far it was ahead of the phone's clock. */
let latest = { named: 0, lead: 0 };

/**
 * To be called with each reply. One that names an earlier time was long on its way, or comes from a cache. But if the
 * latest time is more than a day ahead of the phone, it may be wrong: then each smaller lead counts.
 */
export function noteServiceTime({ headers }: Pick<Response, 'headers'>, now = Date.now()): void {
  const named = Date.parse(headers.get('Date') ?? '');
  const lead = named - now;
  if (named >= latest.named || (latest.lead > DAY_MS && lead < latest.lead)) latest = { named, lead };
}

/** For times that the service compares between devices. A phone's clock may be wrong. */
export const getServiceTime = (now = Date.now()): number => now + latest.lead;
