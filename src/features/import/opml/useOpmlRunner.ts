import { useCallback } from 'react';
import { getAccountScope } from '@/core/accountChanges';
import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import type { Scope } from '@/core/scope';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { refreshOpmlImport, showOpmlImport } from './activeOpmlImport';

export type OpmlActionKey =
  'file' | 'save' | 'confirm' | 'finish' | 'retry-failed' | 'read' | 'cancel' | `item:${OpmlImportItem['id']}`;

/** Waits for a reply and shows its import. */
export type ApplyReply = (reply: Promise<{ data: OpmlImport }>) => Promise<OpmlImport>;
export type OpmlAction = (apply: ApplyReply, account: Scope) => Promise<unknown>;

export type OpmlRunner = {
  /** The action that runs. Others are ignored meanwhile. */
  busyKey: OpmlActionKey | null;
  run: (key: OpmlActionKey, action: OpmlAction, ask?: () => Promise<boolean>) => void;
};

/** Runs what the listener does with an OPML import. Says when it failed, and then reads the import again. */
export function useOpmlRunner(): OpmlRunner {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { act, running } = useAct<OpmlActionKey>({ onlyOne: true });

  const run = useCallback<OpmlRunner['run']>(
    (key, action, ask) => {
      const account = getAccountScope();
      const apply: ApplyReply = async (reply) => {
        const { data: job } = await reply;
        await showOpmlImport(job);
        return job;
      };
      const tell = () => {
        alert({ title: t(key === 'file' ? 'opmlImport.startFailed' : 'opmlImport.updateFailed') });
        void refreshOpmlImport();
      };
      act(key, () => account.wait(action(apply, account)), { ask, tell });
    },
    [act, alert, t],
  );
  return { busyKey: running[0] ?? null, run };
}
