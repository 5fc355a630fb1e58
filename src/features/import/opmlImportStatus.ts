import type { OpmlImportSummary } from '@/core/client/records/imports';

export type OpmlImportStatus = OpmlImportSummary['status'];

/** The service works on the import, and its counts change. */
export const isOpmlImportPolling = (status: OpmlImportStatus): boolean =>
  status === 'Validating' || status === 'Importing' || status === 'Cancelling';

/** The import has come to its end. Its result stays until the listener has seen it. */
export const isOpmlImportTerminal = (status: OpmlImportStatus): boolean =>
  !isOpmlImportPolling(status) && status !== 'Ready';
