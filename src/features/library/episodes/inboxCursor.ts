import type { EpisodeRecord } from '@/core/client/records/episodes';
import { parseDayMonthYear, parseIsoDate } from '@/ui/parseDate';

/** How the service is told where the inbox goes on. Null ends it: a row without a date names no place. */
export function getInboxCursor({ PublishTime, Seq }: Pick<EpisodeRecord, 'PublishTime' | 'Seq'>): string | null {
  const date = parseIsoDate(PublishTime) ?? parseDayMonthYear(PublishTime);
  return date && `${date.toISOString()}|${Seq}`;
}
