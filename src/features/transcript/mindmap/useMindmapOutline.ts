import { useMemo, useState } from 'react';
import {
  getInitialMindmapCollapsedIndexes,
  getInitialMindmapGraphCollapsedIndexes,
  getMindmapBranchIndexes,
  getMindmapDisplayEntries,
  parseMindmapEntries,
  type MindmapEntry,
} from '@/core/content/mindmap';
import type { MindmapViewMode } from '@/ui/layout/mindmapView';

/** A mind map and which of its branches are folded. An entry is known by its place in `entries`. */
export type MindmapOutline = {
  entries: MindmapEntry[];
  collapsedIndexes: ReadonlySet<number>;
  /** True after `toggle`: its rows are animated. */
  animateRows: boolean;
  canCollapseAll: boolean;
  canExpandAll: boolean;
  hasBranches: boolean;
  toggle: (index: number) => void;
  expandAll: () => void;
  collapseAll: () => void;
};

type Folds = { branches: ReadonlySet<number>; collapsed: ReadonlySet<number>; animate: boolean };

/** The fold state of one view. Tree and graph start with different branches folded, so each has its own. */
export function useMindmapOutline(markdown: string, mode: MindmapViewMode = 'tree'): MindmapOutline {
  const { entries, branches } = useMemo(() => {
    const entries = getMindmapDisplayEntries(parseMindmapEntries(markdown));
    return { entries, branches: getMindmapBranchIndexes(entries) };
  }, [markdown]);

  const begin = (): Folds => {
    const getCollapsed = mode === 'tree' ? getInitialMindmapCollapsedIndexes : getInitialMindmapGraphCollapsedIndexes;
    return { branches, collapsed: getCollapsed(entries), animate: false };
  };
  const [stored, setFolds] = useState(begin);
  // The text has changed, and the stored indexes belong to the old one.
  const folds = stored.branches === branches ? stored : begin();
  if (folds !== stored) setFolds(folds);

  const [operations] = useState(() => ({
    toggle: (index: number) =>
      setFolds(({ branches, collapsed }) => {
        const next = new Set(collapsed);
        if (!next.delete(index)) next.add(index);
        return { branches, collapsed: next, animate: true };
      }),
    expandAll: () => setFolds(({ branches }) => ({ branches, collapsed: new Set(), animate: false })),
    collapseAll: () => setFolds(({ branches }) => ({ branches, collapsed: branches, animate: false })),
  }));

  const { collapsed, animate } = folds;
  return useMemo(
    () => ({
      ...operations,
      entries,
      collapsedIndexes: collapsed,
      animateRows: animate,
      canCollapseAll: collapsed.size < branches.size,
      canExpandAll: collapsed.size > 0,
      hasBranches: branches.size > 0,
    }),
    [animate, branches, collapsed, entries, operations],
  );
}
