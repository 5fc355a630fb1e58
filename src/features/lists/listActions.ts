import { useMemo } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendDeletion, sendOnce } from '@/core/client/lostAnswers';
import type { UserList } from '@/core/client/records/lists';
import { dropRows } from '@/core/client/usePages';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { invalidateLists } from './invalidateLists';

/** Makes a list public, or private again. Gives its public id, which a private list doesn't have. */
export async function setListShared({ Id: id }: Pick<UserList, 'Id'>, shared: boolean): Promise<string | null> {
  const params = { path: { id } };
  const shareId = await sendOnce(
    async () => (await apiClient.PUT('/api/user/lists/{id}/share', { params, body: { shared } })).data,
    async () => {
      const found = (await apiClient.GET('/api/user/lists/{id}', { params })).data?.Shared ?? null;
      return (found !== null) === shared ? found : undefined;
    },
  );
  if (shared && !shareId) throw new Error('The service gave no link');
  const Shared = shared ? shareId : null;
  changeHeld('/api/user/lists/{id}', (list) => (list.Id === id ? { ...list, Shared } : list));
  return Shared;
}

export async function deleteList({ Id: id }: Pick<UserList, 'Id'>): Promise<void> {
  const params = { path: { id } };
  await sendDeletion(
    () => apiClient.DELETE('/api/user/lists/{id}', { params }),
    () => apiClient.GET('/api/user/lists/{id}', { params }),
  );
  dropRows('/api/user/lists/inf', ({ Id }) => Id === id);
  void invalidateLists();
}

export function useConfirmDeleteList(confirmLabel: string): () => Promise<boolean> {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useMemo(
    () => () =>
      confirm({
        title: t('lists.deleteTitle'),
        description: t('lists.deleteDescription'),
        confirmLabel,
        destructive: true,
      }),
    [confirm, confirmLabel, t],
  );
}
