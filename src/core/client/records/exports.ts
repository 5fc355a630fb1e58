import type { LanguageValue } from './common';

export type ExportRecord = {
  itemType: 'episode' | 'clip';
  itemId: string /* a clip id as decimal text */;
  target: 'notion' | 'readwise' | 'obsidian';
  status: string /* "pending" = queued, else sent */;
  exportedAt: string;
  trigger: 'manual' | 'auto' | 'api';
  externalUrl?: string;
  destination?: string; /* Notion database id */
};
export type ExportTaskOptions =
  | {
      target: 'notion';
      transcripts: boolean;
      mindmap: boolean;
      mixOutlines: boolean;
      mixWithOriginLanguage?: boolean;
      translation?: LanguageValue | null;
    } // last two with mode "now"
  | {
      target: 'reader';
      mindmap: boolean;
      mixOutlines: boolean;
      shownotes: boolean;
      location: 'new' | 'later' | 'archive';
    }
  | { target: 'obsidian'; exportType: 'document' | 'mindmap'; mixOutlines: boolean };
export type ExportTask = {
  id: number /* also the paging cursor */;
  kind: 'episode' | 'clip';
  target: 'notion' | 'reader' | 'readwise' | 'obsidian';
  status:
    | 'Starting'
    | 'Waiting'
    | 'Exporting'
    | 'PendingSync' // filter "active"
    | 'Succeeded'
    | 'Cancelled' // "completed"
    | 'ExportFailed'
    | 'Partial'
    | 'ProcessFailed'
    | 'Expired'
    | 'Unknown'; // "attention"
  episodeId: string /* Id */;
  episodeTitle: string;
  clip?: { id: number; title: string | null; time: number | null /* s */ }; // clip tasks
  options?: ExportTaskOptions; // episode tasks
  createdAt: string | number;
  errorCode: string | null;
  externalUrl: string | null;
  canRetry: boolean;
};
export type ClipBatchSendResult = {
  successCount: number;
  unexportableClipCount: number;
  alreadyExportedCount?: number;
  url?: string;
};
