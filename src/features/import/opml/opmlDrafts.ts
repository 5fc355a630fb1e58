import type { OpmlImport, OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import { isOpmlImportEditable } from './opmlImport';

/** What the listener changed about a feed and did not save yet. */
export type OpmlItemDraft = Omit<OpmlItemUpdate, 'id'>;

/** Drafts belong to one import. Another one starts without. */
export type OpmlDrafts = {
  jobId: OpmlImport['id'];
  items: ReadonlyMap<OpmlImportItem['id'], OpmlItemDraft>;
};

const draftFields = ['selected', 'notificationEnabled', 'requestedVisibility'] as const;

/** The feed as the listener left it. The same object if nothing applies. */
export function applyOpmlItemDraft(item: OpmlImportItem, draft: OpmlItemDraft | undefined): OpmlImportItem {
  if (!draft || item.existingFollow) return item;
  const known = editedItems.get(draft);
  if (known?.item === item) return known.edited;
  const edited = {
    ...item,
    ...draft,
    requestedVisibility: (!item.forcedPrivate && draft.requestedVisibility) || item.requestedVisibility,
    selected: item.status !== 'Invalid' && (draft.selected ?? item.selected),
  };
  editedItems.set(draft, { item, edited });
  return edited;
}

/** The results by their drafts. While neither feed nor draft changes, its row gets the same object and isn't drawn anew. */
const editedItems = new WeakMap<OpmlItemDraft, { item: OpmlImportItem; edited: OpmlImportItem }>();

/** Adds changes to the drafts of an import. */
export function addOpmlEdits(
  drafts: OpmlDrafts | null,
  jobId: OpmlDrafts['jobId'],
  edits: readonly OpmlItemUpdate[],
): OpmlDrafts {
  const items = new Map(drafts?.jobId === jobId ? drafts.items : []);
  for (const { id, ...edit } of edits) items.set(id, { ...items.get(id), ...edit });
  return { jobId, items };
}

/** What must be sent to save the drafts: only values that differ from those of the service. */
export function getPendingOpmlUpdates(job: OpmlImport, drafts: OpmlDrafts | null): OpmlItemUpdate[] {
  if (drafts?.jobId !== job.id || !isOpmlImportEditable(job.status)) return [];
  return job.items.flatMap((item) => {
    const edited = applyOpmlItemDraft(item, drafts.items.get(item.id));
    const changes = draftFields.filter((field) => edited[field] !== item[field]);
    return changes.length > 0
      ? [{ id: item.id, ...Object.fromEntries(changes.map((field) => [field, edited[field]])) }]
      : [];
  });
}

/** The drafts without those that were saved. Values that were changed again in the meantime stay. */
export function withoutSavedDrafts(drafts: OpmlDrafts, saved: OpmlDrafts): OpmlDrafts {
  const items = new Map<OpmlImportItem['id'], OpmlItemDraft>();
  for (const [id, draft] of drafts.items) {
    const left = draftFields.filter((field) => field in draft && draft[field] !== saved.items.get(id)?.[field]);
    if (left.length > 0) items.set(id, Object.fromEntries(left.map((field) => [field, draft[field]])));
  }
  return { ...drafts, items };
}
