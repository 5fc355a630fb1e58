import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { apiClient } from '@/core/client/apiClient';
import { expectSuccess } from '@/core/client/expectSuccess';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, queryKeys } from '@/core/client/queryKeys';
import type { UserList } from '@/core/client/records/lists';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

const listItems = {
  Clips: queryKeys.listClipsInf,
  Episodes: queryKeys.listEpisodesInf,
  Podcasts: getQueryKey('/api/user/lists/{id}/podcasts/inf'),
};

const invalidate = async (...keys: (readonly string[])[]) => {
  await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
};

/** After a list was created or deleted. */
export const invalidateLists = () => invalidate(queryKeys.listsAll, queryKeys.listsInf);

/** After a list was changed. With `type`, its items have changed too. */
export const invalidateList = (type?: UserList['Type']) =>
  invalidate(
    queryKeys.listsAll,
    queryKeys.listsInf,
    getQueryKey('/api/user/lists/{id}'),
    ...(type ? [listItems[type]] : []),
  );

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
