import { createContext, useContext, useEffect } from 'react';
import type { SelectOption } from '@/ui/controls/OptionChoiceGroup';

/** A page of the You modal, the sheet that stacks the account and settings pages. */
export type YouModalPage =
  | {
      kind:
        | 'you'
        | 'account'
        | 'settings'
        | 'settings-general'
        | 'settings-notifications'
        | 'settings-developer'
        | 'settings-android-auto'
        | 'help'
        | 'diagnostics'
        | 'home-customize'
        | 'about'
        | 'connections';
    }
  | { kind: 'feedback'; url: string }
  | { kind: 'developer-token-create'; onCreated: () => void }
  | {
      kind: 'option-picker';
      title: string;
      options: readonly SelectOption[];
      value: string;
      onChange: (value: string) => void;
    };

/** Asks before the user loses something, such as unsaved work or a token that was not copied yet. */
export type YouModalLeaveGuard = {
  canLeave: () => Promise<boolean>;
  /** False while the modal must not be swiped away. */
  dismissible: boolean;
};

export type YouModalController = {
  push: (page: YouModalPage) => void;
  /** Goes back that many pages (1), and closes the modal when none would be left. */
  pop: (count?: number) => Promise<void>;
  /** Returns false if the top page's guard refused. */
  close: () => Promise<boolean>;
  /** Closes the modal, then replaces the current route. */
  dismissAndReplace: (path: string) => Promise<void>;
  setLeaveGuard: (entryId: string, guard: YouModalLeaveGuard | null) => void;
};

export const YouModalContext = createContext<YouModalController | null>(null);
export const YouModalEntryIdContext = createContext<string | null>(null);

/** Null outside the modal. Pages then navigate by routes. */
export function useYouModal(): YouModalController | null {
  return useContext(YouModalContext);
}

/** Guards the modal page that the component is on. Pass null while there is nothing to lose. */
export function useYouModalLeaveGuard(guard: YouModalLeaveGuard | null) {
  const modal = useYouModal();
  const entryId = useContext(YouModalEntryIdContext);
  useEffect(() => {
    if (!modal || entryId === null || !guard) return;
    modal.setLeaveGuard(entryId, guard);
    return () => modal.setLeaveGuard(entryId, null);
  }, [modal, entryId, guard]);
}
