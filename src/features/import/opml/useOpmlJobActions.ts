import { apiClient } from '@/core/client/apiClient';
import { sendOnce } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { dismissOpmlImport, findActiveImport, showOpmlImport } from './activeOpmlImport';
import { getPendingOpmlUpdates } from './opmlDrafts';
import type { useOpmlDrafts } from './useOpmlDrafts';
import type { ApplyReply, OpmlRunner } from './useOpmlRunner';

type Drafts = Pick<ReturnType<typeof useOpmlDrafts>, 'getLatest' | 'forgetSaved'>;

/** What the listener can do with an import: each action sends its request and shows the import of the reply. */
export function useOpmlJobActions(job: OpmlImport, { run }: OpmlRunner, drafts: Drafts) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const params = { path: { id: job.id } };

  const findConfirmed = async () => {
    const found = await findActiveImport();
    return found && found.data.id === job.id && found.data.status !== 'Ready' ? found : undefined;
  };

  const confirmCancelling = () =>
    confirm({
      title: t('opmlImport.cancelConfirmTitle'),
      description: t('opmlImport.cancelConfirmDescription'),
      confirmLabel: t('opmlImport.actions.cancel'),
      destructive: true,
    });

  const dismiss = async () => {
    await dismissOpmlImport(job);
    await showOpmlImport(null);
    void queryClient.invalidateQueries({ queryKey: queryKeys.podcastsInf });
  };

  return {
    save: () => run('save', (apply) => saveOnce(job, drafts, apply)),
    importSelected: () =>
      run('confirm', async (apply) => {
        await saveAll(job, drafts, apply);
        await apply(
          sendOnce(() => apiClient.POST('/api/podcasts/import/opml/{id}/confirm', { params }), findConfirmed),
        );
      }),
    finish: () =>
      run('finish', async (apply) => {
        await saveAll(job, drafts, apply);
        await apply(apiClient.POST('/api/podcasts/import/opml/{id}/finish', { params }));
      }),
    retryFailed: () =>
      run('retry-failed', (apply) => apply(apiClient.POST('/api/podcasts/import/opml/{id}/retry', { params }))),
    retryItem: (itemId: OpmlImportItem['id']) =>
      run(`item:${itemId}`, (apply) =>
        apply(
          apiClient.POST('/api/podcasts/import/opml/{id}/items/{itemId}/retry', {
            params: { path: { id: job.id, itemId } },
          }),
        ),
      ),
    dismiss: () => run('read', dismiss),
    cancel: () =>
      run(
        'cancel',
        (apply) => apply(apiClient.POST('/api/podcasts/import/opml/{id}/cancel', { params })),
        confirmCancelling,
      ),
  };
}

/** Sends the drafts. Gives the saved import, or null if there was nothing to save. */
async function saveOnce(job: OpmlImport, { getLatest, forgetSaved }: Drafts, apply: ApplyReply) {
  const drafts = getLatest();
  const updates = getPendingOpmlUpdates(job, drafts);
  if (!drafts || updates.length === 0) return null;
  const saved = await apply(
    apiClient.PUT('/api/podcasts/import/opml/{id}/items', { params: { path: { id: job.id } }, body: { updates } }),
  );
  forgetSaved(drafts);
  return saved;
}

/** Saves until nothing is left: the listener may change more while a request is under way. */
async function saveAll(job: OpmlImport, drafts: Drafts, apply: ApplyReply): Promise<void> {
  for (let latest: OpmlImport | null = job; latest;) latest = await saveOnce(latest, drafts, apply);
}
