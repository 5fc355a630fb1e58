import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';

type OpmlImportStatus = OpmlImport['status'];

/** The service works on the import, and its counts change. */
export const isOpmlImportPolling = (status: OpmlImportStatus): boolean =>
  status === 'Validating' || status === 'Importing' || status === 'Cancelling';

/** The import has come to its end. Its result stays until the listener has seen it. */
export const isOpmlImportTerminal = (status: OpmlImportStatus): boolean =>
  !isOpmlImportPolling(status) && status !== 'Ready';

/** The listener may still choose feeds and change their settings. */
export const isOpmlImportEditable = (status: OpmlImportStatus): boolean =>
  status === 'Validating' || status === 'Ready';

type OpmlImportProgress = { phase: 'validated' | 'reviewed' | 'processed'; done: number; total: number };

export function getOpmlImportProgress(job: OpmlImport): OpmlImportProgress {
  const { status, selectedCount, validatedCount, totalCount } = job;
  if (isOpmlImportEditable(status)) return { phase: 'validated', done: validatedCount, total: totalCount };
  if (isOpmlImportTerminal(status) && selectedCount === 0) {
    return { phase: 'reviewed', done: validatedCount, total: totalCount };
  }
  const done = job.succeededCount + job.alreadyFollowingCount + job.failedCount + job.cancelledCount;
  return { phase: 'processed', done, total: selectedCount };
}

const resultStatuses = {
  Imported: ['Imported'],
  AlreadyFollowing: ['AlreadyFollowing', 'NotificationUpdated'],
  Failed: ['Failed', 'Invalid'],
  Cancelled: ['Cancelled'],
} satisfies Record<string, OpmlImportItem['status'][]>;

export type OpmlResultFilter = 'All' | keyof typeof resultStatuses;
export const opmlResultFilters: readonly OpmlResultFilter[] = [
  'All',
  'Imported',
  'AlreadyFollowing',
  'Failed',
  'Cancelled',
];

export const matchesOpmlResultFilter = ({ status }: OpmlImportItem, filter: OpmlResultFilter): boolean =>
  filter === 'All' || (resultStatuses[filter] as OpmlImportItem['status'][]).includes(status);

export const isOpmlItemSelectable = ({ status, existingFollow }: OpmlImportItem): boolean =>
  status !== 'Invalid' && !existingFollow;

/** For these the service decides who may see the podcast. For all others the listener's wish counts. */
export const getOpmlItemVisibility = (item: OpmlImportItem): OpmlImportItem['requestedVisibility'] =>
  ((item.forcedPrivate || item.existingFollow) && item.effectiveVisibility) || item.requestedVisibility;

export const getOpmlItemTitle = ({ podcastTitle, outlineTitle, feedUrlDisplay }: OpmlImportItem): string =>
  podcastTitle ?? outlineTitle ?? feedUrlDisplay;
