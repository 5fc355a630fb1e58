import { apiClient } from '@/core/client/apiClient';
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

  const addOne = async ({ Id, Name }: AddToListTarget): Promise<string> => {
    try {
      await sendItem(type, Id, itemId);
      return t('lists.addedToList', { name: Name });
    } catch (error) {
      if (readRefusal(error)?.code !== 'already-exists') return explainedAs(t('lists.addFailed'))(error);
      return t('lists.alreadyInList', { name: Name });
    }
  };

  const addBatch = async ({ Id }: AddToListTarget, { seqs }: AddToListBatch): Promise<string> => {
    const { data } = await apiClient
      .POST('/api/user/lists/{id}/episodes/batch', { params: { path: { id: Id } }, body: { items: seqs } })
      .catch(explainedAs(t('lists.addFailed')));
    const { existingCount: existing, listName: name, savedCount: count } = data;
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
