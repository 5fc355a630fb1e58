import type { ExportRecord, ExportTask } from '@/core/client/records/exports';

export interface StoredTask {
  task: ExportTask;
  requestId?: string;
  /** Waits for the text of its episode. */
  waitsForEpisode?: boolean;
  isRead: boolean;
}

/** Finished exports and export tasks, newest first. */
export interface Outbox {
  tasks: StoredTask[];
  records: ExportRecord[];
}
