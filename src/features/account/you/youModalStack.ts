import { createStore } from 'zustand/vanilla';
import type { YouModalController, YouModalLeaveGuard, YouModalPage } from '@/ui/youModal';

export type YouModalEntry = { id: string; page: YouModalPage };

type YouModalState = {
  /** The last one shows. There is always one. */
  entries: readonly YouModalEntry[];
  /** Left the stack and may still be sliding out. */
  archived: readonly YouModalEntry[];
  guards: ReadonlyMap<string, YouModalLeaveGuard>;
  /** Makes ids that no entry had before. */
  count: number;
};

type YouModalOptions = {
  /** Closes the sheet. `then` takes the place of going back a route. */
  closeSheet: (then?: () => void) => void;
  replaceRoute: (path: string) => void;
};

/** The pages of one opening of the You modal, and what they can do with it. */
export function createYouModalStack(initialPage: YouModalPage, { closeSheet, replaceRoute }: YouModalOptions) {
  const store = createStore<YouModalState>(() => ({
    entries: [{ id: initialPage.kind, page: initialPage }],
    archived: [],
    guards: new Map(),
    count: 0,
  }));
  const { getState, setState } = store;

  const createEntry = (page: YouModalPage): YouModalEntry => {
    const count = getState().count + 1;
    setState({ count });
    return { id: `${page.kind}-${count}`, page };
  };

  /** Only the shown page is asked, whatever lies below it. */
  const mayLeave = async (): Promise<boolean> => {
    const { entries, guards } = getState();
    return (await guards.get(entries.at(-1)!.id)?.canLeave()) ?? true;
  };

  const controller: YouModalController = {
    push(page) {
      const { entries } = getState();
      // A second tap may come before the new page covers the button.
      if (page.kind !== 'option-picker' && entries.at(-1)!.page.kind === page.kind) return;
      setState({ archived: [], entries: [...entries, createEntry(page)] });
    },
    replaceTop(page) {
      const { entries } = getState();
      setState({ archived: entries.slice(-1), entries: [...entries.slice(0, -1), createEntry(page)] });
    },
    async pop(count = 1) {
      const { entries } = getState();
      // Of two quick taps, the second must not take another page.
      if (!(await mayLeave()) || getState().entries !== entries) return;
      const { archived } = getState();
      if (entries.length <= count) closeSheet();
      else setState({ archived: [...archived, ...entries.slice(-count)], entries: entries.slice(0, -count) });
    },
    async close() {
      const closes = await mayLeave();
      if (closes) closeSheet();
      return closes;
    },
    async dismissAndReplace(path) {
      if (await mayLeave()) closeSheet(() => replaceRoute(path));
    },
    setLeaveGuard(entryId, guard) {
      const guards = new Map(getState().guards);
      if (guard) guards.set(entryId, guard);
      else guards.delete(entryId);
      setState({ guards });
    },
  };
  return { controller, store };
}
