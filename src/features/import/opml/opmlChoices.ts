import type { OpmlImport } from '@/core/client/records/imports';
import { applyOpmlItemDraft, getPendingOpmlUpdates, type OpmlDrafts } from './opmlDrafts';
import { isOpmlImportEditable, isOpmlItemSelectable } from './opmlImport';

/** An import with the listener's unsaved changes, and what the buttons depend on. */
export function getOpmlChoices(job: OpmlImport, drafts: OpmlDrafts | null) {
  const isEditable = isOpmlImportEditable(job.status);
  const ownDrafts = isEditable && drafts?.jobId === job.id ? drafts.items : null;
  const items = ownDrafts ? job.items.map((item) => applyOpmlItemDraft(item, ownDrafts.get(item.id))) : job.items;
  const selectable = items.filter(isOpmlItemSelectable);
  const selected = selectable.filter((item) => item.selected);
  return {
    isEditable,
    items,
    selectable,
    selected,
    /** Unlike the others, these may be public or private. */
    visibilityTargets: selected.filter((item) => !item.forcedPrivate),
    importCount: selected.filter(({ status }) => status === 'Valid').length,
    hasEdits: getPendingOpmlUpdates(job, drafts).length > 0,
  };
}

export type OpmlChoices = ReturnType<typeof getOpmlChoices>;
