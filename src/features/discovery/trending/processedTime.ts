import type { TFunction } from 'i18next';
import { formatEpisodeDate } from '@/ui/dates';
import { parseIsoDate } from '@/ui/parseDate';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** How long ago an episode was processed, such as "5m ago". After 24 hours, the date. */
export function formatProcessedTime(
  time: string | null | undefined,
  locale: string,
  t: TFunction,
  now = Date.now(),
): string | null {
  const age = now - (parseIsoDate(time ?? '')?.getTime() ?? Infinity);
  if (age < 0 || age >= 24 * HOUR) return formatEpisodeDate(time, locale);
  if (age < MINUTE) return t('trending.justNow');
  if (age < HOUR) return t('trending.minutesAgo', { count: Math.floor(age / MINUTE) });
  return t('trending.hoursAgo', { count: Math.floor(age / HOUR) });
}
