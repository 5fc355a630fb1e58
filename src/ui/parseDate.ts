const ISO = /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.(\d{1,3})\d*)?)?\s?(Z|[+-]\d\d(?::?\d\d)?)?)?$/i;
const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const DAY_MONTH_YEAR = new RegExp(`^(\\d{1,2}) (${MONTHS.join('|')}) (\\d{4})$`);

/**
 * Reads ISO 8601: a date alone is midnight UTC, a time without an offset is the device's own. Written out because
 * Android's script engine and browsers read different texts as dates.
 */
export function parseIsoDate(text: string): Date | null {
  const match = ISO.exec(text);
  if (!match) return null;
  const [year, month, day, hour, minute, second] = match.slice(1, 7).map((part) => Number(part ?? 0));
  const millisecond = Number((match[7] ?? '').padEnd(3, '0'));
  const fields = [year!, month! - 1, day!, hour!, minute!, second!, millisecond] as const;
  const utc = new Date(Date.UTC(...fields));
  const isRealTime = utc.getUTCMonth() === month! - 1 && utc.getUTCDate() === day && minute! < 60 && second! < 60;
  if (!isRealTime) return null;
  if (match[4] === undefined) return utc;
  return match[8] === undefined ? new Date(...fields) : new Date(utc.getTime() - parseOffset(match[8]));
}

function parseOffset(zone: string): number {
  if (zone.toUpperCase() === 'Z') return 0;
  const minutes = Number(zone.slice(1, 3)) * 60 + Number(zone.slice(3).replace(':', ''));
  return (zone.startsWith('-') ? -minutes : minutes) * 60_000;
}

/** Reads "5 Mar 2024", as some feeds write a day, as midnight UTC. A day past the month's end counts on into the next. */
export function parseDayMonthYear(text: string): Date | null {
  const match = DAY_MONTH_YEAR.exec(text);
  return match && new Date(Date.UTC(Number(match[3]), MONTHS.indexOf(match[2]!), Number(match[1])));
}
