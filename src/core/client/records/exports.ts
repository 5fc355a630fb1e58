import {
  flag,
  kinds,
  nullable,
  number,
  numberId,
  nullish,
  oneOf,
  optional,
  record,
  text,
  textId,
  textOrNumber,
  type Shaped,
} from '../shapes';
import { languageValue } from './common';

export const exportRecord = record({
  itemType: oneOf(['episode', 'clip']),
  itemId: textId /* a clip id as decimal text */,
  target: oneOf(['notion', 'readwise', 'obsidian']),
  status: text /* "pending" = queued, else sent */,
  exportedAt: text,
  trigger: oneOf(['manual', 'auto', 'api'], 'manual'),
  externalUrl: optional(text),
  destination: optional(text) /* Notion database id */,
});
export type ExportRecord = Shaped<typeof exportRecord>;

export const exportTaskOptions = kinds('target', {
  notion: record({
    transcripts: flag,
    mindmap: flag,
    mixOutlines: flag,
    // Only with mode "now", as the next one.
    mixWithOriginLanguage: optional(flag),
    translation: nullish(languageValue),
  }),
  reader: record({
    mindmap: flag,
    mixOutlines: flag,
    shownotes: flag,
    location: oneOf(['new', 'later', 'archive']),
  }),
  obsidian: record({ exportType: oneOf(['document', 'mindmap']), mixOutlines: flag }),
});
export type ExportTaskOptions = Shaped<typeof exportTaskOptions>;

const exportTaskStatus = oneOf(
  [
    // Filter "active"
    'Starting',
    'Waiting',
    'Exporting',
    'PendingSync',
    // "completed"
    'Succeeded',
    'Cancelled',
    // "attention"
    'ExportFailed',
    'Partial',
    'ProcessFailed',
    'Expired',
    'Unknown',
  ],
  'ExportFailed',
);

export const exportTask = record({
  id: numberId /* also the paging cursor */,
  kind: oneOf(['episode', 'clip']),
  target: oneOf(['notion', 'reader', 'readwise', 'obsidian']),
  status: exportTaskStatus,
  episodeId: text /* Id */,
  episodeTitle: text,
  clip: optional(record({ id: numberId, title: nullable(text), time: nullable(number) /* s */ })), // clip tasks
  options: optional(exportTaskOptions), // episode tasks
  createdAt: textOrNumber,
  errorCode: nullable(text),
  externalUrl: nullable(text),
  canRetry: flag,
});
export type ExportTask = Shaped<typeof exportTask>;

export const clipBatchSendResult = record({
  successCount: number,
  unexportableClipCount: number,
  alreadyExportedCount: optional(number),
  url: optional(text),
});
export type ClipBatchSendResult = Shaped<typeof clipBatchSendResult>;
