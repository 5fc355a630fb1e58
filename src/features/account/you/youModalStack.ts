import { createStore } from 'zustand/vanilla';
import type { YouModalController, YouModalPage } from '@/ui/youModal';

export type YouModalEntry = { id: string; page: YouModalPage };

type YouModalState = {
  /** The last one shows. There is always one. */
  entries: readonly YouModalEntry[];
  /** Pages that left the stack and may still slide out. */
  archived: readonly YouModalEntry[];
  /** Makes ids that no entry had before. */
  count: number;
};

type YouModalOptions = {
  /** Closes the sheet. `then` takes the place of going back a route. */
  closeSheet: (then?: () => void) => void;
  replaceRoute: (path: string) => void;
  /** Asks for the unsaved work of a page. */
  mayLeavePage: (id: string) => Promise<boolean>;
};

/** The pages of one opening of the You modal, and what they can do with it. */
export function createYouModalStack(
  initialPage: YouModalPage,
  { closeSheet, replaceRoute, mayLeavePage }: YouModalOptions,
) {
  const store = createStore<YouModalState>(() => ({
    entries: [{ id: initialPage.kind, page: initialPage }],
    archived: [],
    count: 0,
  }));
  const { getState, setState } = store;

  const createEntry = (page: YouModalPage): YouModalEntry => {
    const count = getState().count + 1;
    setState({ count });
    return { id: `${page.kind}-${count}`, page };
  };

  /**
   * Moves if the shown page agrees, whatever lies below it. If another page shows by then, that one is asked too.
   * Returns false if one refused.
   */
  const leave = async (move: () => void): Promise<boolean> => {
    const shown = getState().entries.at(-1)!;
    if (!(await mayLeavePage(shown.id))) return false;
    if (getState().entries.at(-1) !== shown) return leave(move);
    move();
    return true;
  };

  const controller: YouModalController = {
    push(page) {
      const { entries } = getState();
      // A second tap may come before the new page covers the button.
      if (page.kind !== 'option-picker' && entries.at(-1)!.page.kind === page.kind) return;
      setState({ archived: [], entries: [...entries, createEntry(page)] });
    },
    async pop(count = 1) {
      const isWholeStack = getState().entries.length <= count;
      await leave(() => {
        const { archived, entries } = getState();
        if (isWholeStack) closeSheet();
        // Of two quick taps on the second page, the second one must not close the sheet.
        else if (entries.length > count)
          setState({ archived: [...archived, ...entries.slice(-count)], entries: entries.slice(0, -count) });
      });
    },
    async leave(id) {
      if (getState().entries.at(-1)!.id === id) await controller.pop();
    },
    close: () => leave(closeSheet),
    async dismissAndReplace(path) {
      await leave(() => closeSheet(() => replaceRoute(path)));
    },
  };
  return { controller, store };
}
