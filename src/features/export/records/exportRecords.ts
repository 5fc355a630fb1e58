import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { ExportRecord } from '@/core/client/records/exports';
import { isRecord, readStringProperty } from '@/core/content/readProperty';

/** The services that things are sent to. Where an option says "reader", Readwise is meant. */
export type ExportTarget = ExportRecord['target'];

/** After a send: what was exported is read again wherever it shows. */
export const invalidateExportRecords = (): Promise<void> =>
  readAgain(queryClient, getQueryKey('/api/user/export-records/episode'));

export function findExportRecord(
  records: readonly ExportRecord[] | undefined,
  itemType: ExportRecord['itemType'],
  itemId: string | number,
  target: ExportTarget,
): ExportRecord | null {
  const isWanted = (record: ExportRecord) =>
    record.itemType === itemType && record.itemId === String(itemId) && record.target === target;
  return records?.find(isWanted) ?? null;
}

/** Sending again to the same Notion database makes a second page there. Unknown databases count as the same. */
export const isSameNotionDestination = ({ destination }: ExportRecord, databaseId: string | null): boolean =>
  !destination || !databaseId || destination === databaseId;

export const countSentClips = (
  records: readonly ExportRecord[] | undefined,
  target: ExportTarget,
  clipIds: readonly number[],
): number => clipIds.filter((id) => findExportRecord(records, 'clip', id, target)).length;

/** The databases that a stored Notion configuration names, whatever its shape. */
export function readNotionDatabaseIds(configuration: unknown): { episode: string | null; clip: string | null } {
  return {
    episode: readStringProperty(configuration, 'databaseId'),
    clip: isRecord(configuration) ? readStringProperty(configuration.clipConfig, 'databaseId') : null,
  };
}
