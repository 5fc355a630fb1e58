import { useCallback } from 'react';
import { getAccountScope } from '@/core/accountChanges';
import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import type { Scope } from '@/core/scope';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useActionRunner } from '@/ui/tasks/useActionRunner';
import { refreshOpmlImport, showOpmlImport } from './activeOpmlImport';

export type OpmlActionKey =
  'file' | 'save' | 'confirm' | 'finish' | 'retry-failed' | 'read' | 'cancel' | `item:${OpmlImportItem['id']}`;

/** Waits for a reply and shows its import. */
export type ApplyReply = (reply: Promise<{ data: OpmlImport }>) => Promise<OpmlImport>;
export type OpmlAction = (apply: ApplyReply, account: Scope) => Promise<unknown>;

export type OpmlRunner = {
  /** The action that runs. Others are ignored meanwhile. */
  busyKey: OpmlActionKey | null;
  run: (key: OpmlActionKey, action: OpmlAction) => Promise<void>;
};

/** Runs what the listener does with an OPML import. Says when it failed, and then reads the import again. */
export function useOpmlRunner(): OpmlRunner {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const showFailure = useCallback(
    (_error: unknown, key: OpmlActionKey) => {
      alert({ title: t(key === 'file' ? 'opmlImport.startFailed' : 'opmlImport.updateFailed') });
      void refreshOpmlImport();
    },
    [alert, t],
  );
  const { busyKey, run: runAction } = useActionRunner<OpmlActionKey>(showFailure);

  const run = useCallback<OpmlRunner['run']>(
    (key, action) => {
      const account = getAccountScope();
      const apply: ApplyReply = async (reply) => {
        const { data: job } = await reply;
        await showOpmlImport(job);
        return job;
      };
      return runAction(key, () => account.wait(action(apply, account)));
    },
    [runAction],
  );
  return { busyKey, run };
}
