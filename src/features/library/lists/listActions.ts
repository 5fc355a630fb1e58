import { useMemo } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { isGone, sendChange } from '@/core/client/lostAnswers';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

const setShared = async ({ Id: id }: Pick<UserList, 'Id'>, shared: boolean) =>
  (await apiClient.PUT('/api/user/lists/{id}/share', { params: { path: { id } }, body: { shared } })).data;

/** Gives the list's public id. */
export async function shareList(list: Pick<UserList, 'Id'>): Promise<string> {
  const shareId = await setShared(list, true);
  if (!shareId) throw new Error('The service gave no link');
  return shareId;
}

export async function stopSharingList(list: Pick<UserList, 'Id'>): Promise<void> {
  await setShared(list, false);
}

export async function deleteList({ Id: id }: Pick<UserList, 'Id'>): Promise<void> {
  const params = { path: { id } };
  await sendChange(
    () => apiClient.DELETE('/api/user/lists/{id}', { params }),
    () => isGone(apiClient.GET('/api/user/lists/{id}', { params })),
  );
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
