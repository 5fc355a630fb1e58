import type { StoreApi } from 'zustand/vanilla';
import {
  withoutMenus,
  type ReaderPanel,
  type ReaderState,
  type SelectionAnchor,
  type SelectionTarget,
  type TranscriptSelection,
} from './readerState';

/** Opens and closes menus and sheets, and the mode in which a tap adjusts the timing. */
export function createReaderMenus({ getState, setState }: StoreApi<ReaderState>) {
  return {
    dismissMenus: () => setState(withoutMenus),
    openPanel: (panel: ReaderPanel) => setState({ panel, selection: null }),
    closePanel: () => setState({ panel: null }),

    select: (target: SelectionTarget, anchor: SelectionAnchor | null) =>
      setState((state) => ({ ...withoutMenus(state), located: null, selection: { ...target, anchor } })),
    /** Ends the selection, unless another one has taken its place. */
    deselect(selection: TranscriptSelection) {
      if (getState().selection === selection) setState({ selection: null });
    },

    startAdjusting: () => setState({ isAdjusting: true, located: null, panel: null, selection: null }),
    stopAdjusting: () => setState({ isAdjusting: false }),
  };
}
