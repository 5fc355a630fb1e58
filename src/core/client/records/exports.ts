import {
  flag,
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

/** What was chosen for a task. Each target has its own choices. */
const exportTaskOptions = record({
  target: text,
  transcripts: optional(flag),
  mixOutlines: optional(flag),
  mixWithOriginLanguage: optional(flag),
  translation: nullish(text) /* mostly a LanguageValue; none = the episode's own language */,
  exportType: optional(text) /* "mindmap", else a document */,
  location: optional(oneOf(['new', 'later', 'archive'])) /* in Reader; none = "new" */,
});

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
  kind: oneOf(['episode', 'clip'], 'episode'),
  target: text /* "notion", "reader", "readwise" or "obsidian" */,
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
