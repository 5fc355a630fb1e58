import { useMemo } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { expectSuccess } from '@/core/client/expectSuccess';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

const setShared = async ({ Id: id }: Pick<UserList, 'Id'>, shared: boolean) =>
  (await apiClient.PUT('/api/user/lists/{id}/share', { params: { path: { id } }, body: { shared } })).data;

/** Gives the list's public id. */
export async function shareList(list: Pick<UserList, 'Id'>): Promise<string> {
  const shareId = await setShared(list, true);
  if (typeof shareId !== 'string' || shareId === '') throw new Error('The service gave no link');
  return shareId;
}

export async function stopSharingList(list: Pick<UserList, 'Id'>): Promise<void> {
  expectSuccess(await setShared(list, false));
}

export async function deleteList({ Id: id }: Pick<UserList, 'Id'>): Promise<void> {
  expectSuccess((await apiClient.DELETE('/api/user/lists/{id}', { params: { path: { id } } })).data);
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
