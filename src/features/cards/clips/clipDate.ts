import { formatEpisodeDateWithYear } from '@/ui/dates';

/** The day a clip was made. A text that is not a date is shown unchanged. */
export function formatClipDate(date: string, locale: string): string {
  return formatEpisodeDateWithYear(date, locale) ?? date;
}
