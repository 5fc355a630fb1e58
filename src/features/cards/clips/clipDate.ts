import { formatEpisodeDateWithYear } from '@/ui/dates';

/** The day a clip was made; what is no date stays as it is written. */
export function formatClipDate(date: string, locale: string): string {
  return formatEpisodeDateWithYear(date, locale) ?? date;
}
