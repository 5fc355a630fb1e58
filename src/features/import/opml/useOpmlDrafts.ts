import { notifyManager } from '@tanstack/react-query';
import { useCallback, useRef, useState } from 'react';
import type { OpmlItemUpdate } from '@/core/client/records/imports';
import { addOpmlEdits, withoutSavedDrafts, type OpmlDrafts } from './opmlDrafts';

/** The unsaved changes of the listener. `getLatest` is for code that has waited: more changes may have come. */
export function useOpmlDrafts() {
  const latest = useRef<OpmlDrafts | null>(null);
  const [drafts, setDrafts] = useState<OpmlDrafts | null>(null);

  const edit = useCallback((jobId: OpmlDrafts['jobId'], edits: readonly OpmlItemUpdate[]) => {
    latest.current = addOpmlEdits(latest.current, jobId, edits);
    setDrafts(latest.current);
  }, []);

  const forgetSaved = useCallback((saved: OpmlDrafts) => {
    if (!latest.current) return;
    latest.current = withoutSavedDrafts(latest.current, saved);
    // Screens get the saved import a moment later. Keep the drafts until then. Otherwise the old values would flash up.
    notifyManager.schedule(() => setDrafts(latest.current));
  }, []);

  const getLatest = useCallback(() => latest.current, []);
  return { drafts, edit, forgetSaved, getLatest };
}
