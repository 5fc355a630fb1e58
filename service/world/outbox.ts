import type { ExportRecord, ExportTask } from '@/core/client/records/exports';

export interface StoredTask {
  task: ExportTask;
  requestId?: string;
  /** Waits until the text of its episode has come. */
  waitsForEpisode?: boolean;
  isRead: boolean;
}

/** What a listener sent elsewhere, and what is still on its way. Newest first. */
export interface Outbox {
  tasks: StoredTask[];
  records: ExportRecord[];
}
