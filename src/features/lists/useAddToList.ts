import { apiClient } from '@/core/client/apiClient';
import { sendChange, sendOnce } from '@/core/client/lostAnswers';
import { explainedAs, readRefusal } from '@/core/client/refusal';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import type { AddToListTarget } from './addToListTargets';
import { invalidateList } from './invalidateLists';

/** Several episodes at once, and what a list made for them would be called. */
type AddToListBatch = { seqs: number[]; name: string; description: string };

export type AddToListItem = { type: UserList['Type']; itemId?: string | number; batch?: AddToListBatch };

/** Puts the item into a list and gives what to tell the listener. */
export function useAddToList({ type, itemId, batch }: AddToListItem) {
  const { t } = useTranslation();

  const addOne = async (list: AddToListTarget): Promise<string> => {
    const { Id, Name } = list;
    try {
      await sendChange(
        () => sendItem(type, Id, itemId),
        async () => (await countNew(list)) > 0,
      );
      return t('lists.addedToList', { name: Name });
    } catch (error) {
      if (readRefusal(error)?.code !== 'already-exists') return explainedAs(t('lists.addFailed'))(error);
      return t('lists.alreadyInList', { name: Name });
    }
  };

  const addBatch = async (list: AddToListTarget, { seqs }: AddToListBatch): Promise<string> => {
    const request = { params: { path: { id: list.Id } }, body: { items: seqs } };
    const result = await sendOnce(
      async () => (await apiClient.POST('/api/user/lists/{id}/episodes/batch', request)).data,
      async () => {
        const savedCount = await countNew(list);
        return savedCount > 0
          ? { existingCount: seqs.length - savedCount, listName: list.Name, savedCount }
          : undefined;
      },
    ).catch(explainedAs(t('lists.addFailed')));
    const { existingCount: existing, listName: name, savedCount: count } = result;
    if (count === 0) return t('collection.alreadyAllInList', { name });
    if (existing === 1) return t('collection.savedToListWithOneExisting', { count, existing, name });
    if (existing > 0) return t('collection.savedToListWithExisting', { count, existing, name });
    return t('collection.savedToList', { count, name });
  };

  return async (list: AddToListTarget): Promise<string> => {
    const told = await (batch ? addBatch(list, batch) : addOne(list));
    await invalidateList(type);
    return told;
  };
}

/** After a lost answer: how many items the list has more than it had when it was chosen. */
async function countNew({ Count, Id }: AddToListTarget): Promise<number> {
  const { data: list } = await apiClient.GET('/api/user/lists/{id}', { params: { path: { id: Id } } });
  return list ? list.Count - Count : 0;
}

function sendItem(type: UserList['Type'], id: number, itemId: string | number | undefined): Promise<unknown> {
  const params = { path: { id } };
  switch (type) {
    case 'Episodes': {
      const body = { episodeId: String(itemId) };
      return apiClient.POST('/api/user/lists/{id}/episodes', { body, params });
    }
    case 'Podcasts': {
      const body = { podcastId: String(itemId) };
      return apiClient.POST('/api/user/lists/{id}/podcasts', { body, params });
    }
    case 'Clips': {
      const body = { clipId: Number(itemId) };
      return apiClient.POST('/api/user/lists/{id}/clips', { body, params });
    }
  }
}
