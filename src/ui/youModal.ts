import { createContext, useContext } from 'react';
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

export type YouModalController = {
  push: (page: YouModalPage) => void;
  /** Goes back that many pages (1), and closes the modal when none would be left. */
  pop: (count?: number) => Promise<void>;
  /** Goes back from the page `id`, if it is still the top one. For a page that closes itself after a while. */
  leave: (id: string) => Promise<void>;
  /** Returns false if the top page may not be left. */
  close: () => Promise<boolean>;
  /** Closes the modal, then replaces the current route. */
  dismissAndReplace: (path: string) => Promise<void>;
};

export const YouModalContext = createContext<YouModalController | null>(null);

/** Null outside the modal. Pages then navigate by routes. */
export function useYouModal(): YouModalController | null {
  return useContext(YouModalContext);
}
